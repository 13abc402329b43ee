// A sword that breaks loses his colours, and then turns to light.
uniform float _Gray = 0.0;
uniform float _White = 0.0;

vec4 shade(vec2 uv, vec4 color)
{
    vec4 c = picture(uv) * color;
    vec3 gray = mix(c.rgb, vec3(brightness(c)), _Gray);
    return vec4(mix(gray, vec3(c.a), _White), c.a);
}
