// Only what lies below the mask's picture shows, as much as that is opaque.
uniform sampler2D _MaskTex;
uniform mat4 _MaskMatrix; // from the world to the mask's picture, 0 to 1

vec4 shade(vec2 uv, vec4 color)
{
    vec2 at = (_MaskMatrix * vec4(world, 1.0)).xy;
    bool isInside = all(greaterThanEqual(at, vec2(0.0))) && all(lessThanEqual(at, vec2(1.0)));
    return isInside ? picture(uv) * color * texture(_MaskTex, at).a : vec4(0.0);
}
