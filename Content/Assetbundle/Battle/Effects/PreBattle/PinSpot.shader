// Dark, but for a round hole. Places and sizes are parts of the screen's width.
uniform vec4 _HolePos = vec4(0.5, 0.5, 0.0, 0.0);
uniform float _HoleSize = 0.0;
uniform float _BlurThick = 0.005;
uniform float _Strength = 1.0; // of the dark
uniform float _ScreenRate = 0.5634; // height by width

vec4 shade(vec2 uv, vec4 color)
{
    float away = length((screen - _HolePos.xy) * vec2(1.0, _ScreenRate));
    return color * _Strength * smoothstep(_HoleSize, _HoleSize + _BlurThick, away);
}
