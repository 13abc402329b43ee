// A face with a frame in a colour of its own: what is white in the picture is the face, what is black the frame.
uniform vec4 _FrameColor = vec4(0.0, 0.0, 0.0, 1.0);

vec4 shade(vec2 uv, vec4 color)
{
    vec4 c = picture(uv);
    float face = brightness(c);
    return color * face + vec4(_FrameColor.rgb * _FrameColor.a, _FrameColor.a) * (c.a - face) * color.a;
}
