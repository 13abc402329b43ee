uniform vec4 _ModulateColor = vec4(1.0, 1.0, 1.0, 1.0);

vec4 shade(vec2 uv, vec4 color)
{
    return picture(uv) * color * vec4(_ModulateColor.rgb * _ModulateColor.a, _ModulateColor.a);
}
