// Threads that hang behind the speakers, each with a light running down it. The middle of the screen stays calm.
uniform float _Lines[8]; // where they hang, from 0 to 1
uniform float _LineColors[8];
uniform float _Lights[8]; // how high each light is
uniform float _BlurPowers[8];
uniform float _LineBlur = 0.001;
uniform float _LightPower = 1.0;
uniform float _LightThinness = 10.0;
uniform float _Blur = 0.02;
uniform float _MaskRadius = 0.3;

vec4 shade(vec2 uv, vec4 color)
{
    float sum = 0.0;
    for (int i = 0; i < 8; ++i) {
        float away = abs(screen.x - _Lines[i]);
        float light = _LightPower * max(1.0 - abs(screen.y - _Lights[i]) * _LightThinness, 0.0);
        sum += (1.0 + light) * (_LineColors[i] * max(1.0 - away / _LineBlur, 0.0) + _BlurPowers[i] * max(1.0 - away / _Blur, 0.0));
    }
    return color * min(sum, 1.0) * smoothstep(0.0, _MaskRadius, distance(screen, vec2(0.5)));
}
