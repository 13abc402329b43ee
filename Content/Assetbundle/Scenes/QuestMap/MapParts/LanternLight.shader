// Darkness, but for the light of a lantern. Lengths are parts of the screen's height.
uniform vec4 _HorsePos = vec4(0.9, 0.5, 0.0, 0.0);
uniform float _MaskArea = 0.3; // the light's radius
uniform float _Blur = 0.08;
uniform float _Aspect = 1.775;       // of the screen
uniform float _AspectControl = 1.0; // less on a screen that is higher than usual

vec4 shade(vec2 uv, vec4 color)
{
    float away = length(screen * vec2(_Aspect, 1.0) - _HorsePos.xy);
    return color * smoothstep(0.0, _Blur, away - _MaskArea * _AspectControl);
}
