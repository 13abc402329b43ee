// The colour is added to the picture, where it would otherwise tint it.
vec4 shade(vec2 uv, vec4 color)
{
    vec4 c = picture(uv);
    return vec4(min(c.rgb + color.rgb * c.a, vec3(c.a)), c.a);
}
