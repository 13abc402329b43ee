// Adds the colour to the picture.
vec4 shade(vec2 uv, vec4 color)
{
    vec4 c = picture(uv) * color.a;
    return vec4(min(c.rgb + color.rgb * c.a, c.a), c.a);
}
