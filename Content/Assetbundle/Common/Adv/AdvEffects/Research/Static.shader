// Noise, in cells of this size on the screen.
uniform vec2 _Cell = vec2(0.04, 0.04);

vec4 shade(vec2 uv, vec4 color)
{
    float chance = fract(sin(dot(floor(screen / _Cell), vec2(12.9898, 78.233)) + floor(fract(time) * 20.0)) * 43758.5453);
    return color * chance * chance;
}
