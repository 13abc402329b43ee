#pragma once

#include "Engine/Core/Object.h"

namespace Engine {

// A named way to colour what is drawn. Its text is one function in the shading language of OpenGL ES 3, after the
// parameters that materials set:
//
//     uniform float _Gray = 0.0;
//     vec4 shade(vec2 uv, vec4 color) { vec4 c = picture(uv) * color; return mix(c, vec4(vec3(brightness(c)), c.a),
//     _Gray); }
//
// Colours are multiplied by their alpha. Besides `picture` and `brightness` there are `world` (the place in the
// world), `screen` (the place on the screen, 0 to 1), `pictureSize` (in pixels) and `time` (seconds).
class Shader final : public Object {
public:
    struct Parameter {
        std::string name;
        std::string type; // "float", "int", "vec2", "vec3", "vec4", "mat4" or "sampler2D"
        std::array<float, 16> initial {};
        int count = 1; // of a list of floats, "uniform float _Lights[8]": at most 16
    };

    // Shaders are found by their names while they live, and those built into the program always. A later one hides
    // an earlier one of the same name.
    Shader(std::string inName, std::string inText);
    static Shader* Find(std::string_view inName);

    const std::string& Text() const { return m_text; }
    const std::vector<Parameter>& Parameters() const { return m_parameters; }
    const Parameter* FindParameter(std::string_view inName) const;

private:
    void onDestroyed() override;

    std::string m_text;
    std::vector<Parameter> m_parameters;
};

}
