// A speaker seen through a bad connection: some blocks are always faint, and in a glitch rows slip sideways.
uniform float _Random = 0.0;
uniform float _AspectRatio = 1.0;
uniform float _WeakNoiseRatio = 0.0;
uniform int _HeightSplitCount = 16;
uniform int _IsShow = 0;
uniform float _Threshold = 0.0; // the part of the rows that slips
uniform float _GlitchRandom = 0.0; // how far

float chance(vec2 inCell) { return fract(sin(dot(inCell, vec2(12.9898, 78.233)) + _Random * 91.0) * 43758.5453); }

vec4 shade(vec2 uv, vec4 color)
{
    vec2 cell = floor(uv * vec2(_AspectRatio, 1.0) * float(_HeightSplitCount));
    if (_IsShow == 1 && chance(vec2(0.0, cell.y)) < _Threshold)
        uv.x += _GlitchRandom * (chance(vec2(1.0, cell.y)) - 0.5);
    float scan = 0.94 + 0.06 * sin(screen.y * 700.0);
    return picture(uv) * color * scan * (chance(cell) < _WeakNoiseRatio ? 0.88 : 1.0);
}
