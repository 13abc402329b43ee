uniform float _Gray = 0.0; // from coloured to grey

vec4 shade(vec2 uv, vec4 color)
{
    vec4 c = picture(uv) * color;
    return vec4(mix(c.rgb, vec3(brightness(c)), _Gray), c.a);
}
