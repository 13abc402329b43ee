// Softens a picture, and lets it waver as if seen through water.
uniform float _Factor = 0.0;  // how far the softening reaches, in pixels of the picture
uniform float _BumpAmt = 0.0; // how far it wavers

vec4 shade(vec2 uv, vec4 color)
{
    const int RING = 8;
    vec2 pixel = 1.0 / pictureSize;
    vec2 at = uv + sin(uv.yx * 40.0) * pixel * _BumpAmt * 0.1;
    vec4 sum = picture(at) * 2.0;
    for (int i = 0; i < RING; ++i) {
        float angle = float(i) * 6.2831853 / float(RING);
        vec2 direction = vec2(cos(angle), sin(angle)) * pixel * _Factor;
        sum += picture(at + direction) + picture(at + direction * 0.5) * 1.5;
    }
    return sum / (2.0 + 2.5 * float(RING)) * color;
}
