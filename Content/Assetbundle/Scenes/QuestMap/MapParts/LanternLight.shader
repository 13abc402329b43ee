// Darkness, but for the light of a lantern; or what only that light shows. Lengths are parts of the screen's height.
uniform vec4 _HorsePos = vec4(0.9, 0.5, 0.0, 0.0);
uniform float _MaskArea = 0.3; // the light's radius
uniform float _Blur = 0.08;
uniform float _Aspect = 1.775;       // of the screen
uniform float _AspectControl = 1.0; // less on a screen that is higher than usual
uniform float _Inside = 0.0;        // 1: seen in the light alone, else in the dark alone

vec4 shade(vec2 uv, vec4 color)
{
    float away = length(screen * vec2(_Aspect, 1.0) - _HorsePos.xy);
    float dark = smoothstep(0.0, _Blur, away - _MaskArea * _AspectControl);
    return picture(uv) * color * mix(dark, 1.0 - dark, _Inside);
}
