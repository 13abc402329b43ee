// Shows a picture in one colour's tone, within a rectangle of the world only.
uniform vec4 _Color = vec4(1.0, 1.0, 1.0, 1.0);
uniform vec4 _Rect; // left, right, bottom, top

vec4 shade(vec2 uv, vec4 color)
{
    bool isInside = world.x >= _Rect.x && world.x <= _Rect.y && world.y >= _Rect.z && world.y <= _Rect.w;
    return isInside ? picture(uv) * vec4(_Color.rgb * _Color.a, _Color.a) : vec4(0.0);
}
