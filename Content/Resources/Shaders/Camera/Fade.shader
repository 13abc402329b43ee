uniform vec4 _Color = vec4(0.0, 0.0, 0.0, 0.0); // its alpha tells how much it covers

vec4 shade(vec2 uv, vec4 color)
{
    return mix(picture(uv) * color, vec4(_Color.rgb, 1.0), _Color.a);
}
