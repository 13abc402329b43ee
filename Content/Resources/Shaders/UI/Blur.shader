// Softens a picture, and lets it waver as if seen through water.
uniform float _Factor = 0.0;  // how far the softening reaches, in pixels of the picture
uniform float _BumpAmt = 0.0; // how far it wavers

vec4 shade(vec2 uv, vec4 color)
{
    // On a spiral, so that no two lie in line: on rings, each thin line would be there again for every place.
    const int PLACES = 40;
    const float GOLDEN_ANGLE = 2.3999632;
    vec2 pixel = 1.0 / pictureSize;
    vec2 at = uv + sin(uv.yx * 40.0) * pixel * _BumpAmt * 0.1;
    vec4 sum = vec4(0.0);
    float weights = 0.0;
    for (int i = 0; i < PLACES; ++i) {
        float radius = sqrt((float(i) + 0.5) / float(PLACES));
        float angle = float(i) * GOLDEN_ANGLE;
        float weight = 1.2 - radius;
        sum += picture(at + vec2(cos(angle), sin(angle)) * radius * pixel * _Factor) * weight;
        weights += weight;
    }
    return sum / weights * color;
}
