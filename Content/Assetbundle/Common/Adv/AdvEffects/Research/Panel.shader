// A frame of the survey opening. It opens from its middle to both sides, and its rows tremble.
uniform vec4 _RectRatio = vec4(0.0, 1.0, 1.0, 0.0); // its left, right, top and bottom edge on the screen
uniform float _FillRatio = 1.0;
uniform float _GlitchRandom = 0.0;
// A hole in it, whose edges are measured against the screen's size with width and height exchanged.
uniform vec4 _MaskRectRatio = vec4(0.0, 0.0, 0.0, 0.0);
uniform vec4 _ScreenReferenceResolution = vec4(1136.0, 640.0, 0.0, 0.0);

vec4 shade(vec2 uv, vec4 color)
{
    float across = abs(screen.x - (_RectRatio.x + _RectRatio.y) * 0.5) / (_RectRatio.y - _RectRatio.x) * 2.0;
    vec2 turned = (screen - 0.5) * _ScreenReferenceResolution.xy / _ScreenReferenceResolution.yx + 0.5;
    bool isHole = turned.x > _MaskRectRatio.x && turned.x < _MaskRectRatio.y && turned.y < _MaskRectRatio.z && turned.y > _MaskRectRatio.w;
    float row = fract(sin(floor(screen.y * 90.0) + _GlitchRandom * 913.0) * 4375.5);
    return isHole || across > _FillRatio + 0.01 ? vec4(0.0) : picture(uv) * color * (1.0 - row * _GlitchRandom * 4.0);
}
