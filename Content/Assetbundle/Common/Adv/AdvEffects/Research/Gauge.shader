// A gauge of the survey opening: faint where it is still empty.
uniform vec4 _RectRatio = vec4(0.0, 0.0, 0.0, 0.0); // its edges on the screen; without them its own picture is the measure
uniform float _FillRatio = 0.0;
uniform int _FillMethod = 1; // 1 sideways, else upwards
uniform int _FillOrigin = 2; // 2 from the left or the bottom, else from the other end

vec4 shade(vec2 uv, vec4 color)
{
    vec2 place = _RectRatio.y > _RectRatio.x ? (screen - _RectRatio.xw) / (_RectRatio.yz - _RectRatio.xw) : uv;
    float along = _FillMethod == 1 ? place.x : place.y;
    return picture(uv) * color * ((_FillOrigin == 2 ? along : 1.0 - along) <= _FillRatio ? 1.0 : 0.2);
}
