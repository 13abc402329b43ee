/*
 * Builds, links and keeps the GLSL programs that shapes are drawn with. Get looks one up by
 * variant and shader text; on a miss the constructor assembles the fragment text, links it with
 * the one shared vertex text and stores the uniform locations. Texture units are fixed there too:
 * pictures first, then a shader's own samplers. A shader with mistakes stays in the map with the
 * name 0, so it is logged once and not at every lookup.
 */
#include "Engine/Graphics/Program.h"

#include <epoxy/gl.h>

#include "Engine/Core/Log.h"
#include "Engine/Graphics/GraphicsDevice.h"

namespace Engine {

namespace {

constexpr std::string_view VERTEX_TEXT = R"(#version 300 es
layout(location = 0) in vec3 a_position;
layout(location = 1) in vec2 a_uv;
layout(location = 2) in vec4 a_color;
layout(location = 3) in vec4 a_style;
uniform mat4 u_view;
out vec2 v_uv;
out vec4 v_color;
out vec3 v_world;
flat out int v_picture;
flat out vec2 v_style;
void main()
{
    gl_Position = u_view * vec4(a_position, 1.0);
    v_uv = a_uv;
    v_color = a_color;
    v_world = a_position;
    v_picture = int(a_style.x * 8.0 + 0.5);
    v_style = vec2(a_style.y, a_style.z > 0.0 ? 1.0 / a_style.z : 0.0);
}
)";

constexpr std::string_view FRAGMENT_START = R"(#version 300 es
precision highp float;
precision highp int;
in vec2 v_uv;
in vec4 v_color;
flat in int v_picture;
flat in vec2 v_style;
out vec4 o_color;
)";

// A glyph is where its distance field lies above an edge.
constexpr std::string_view PICTURE_TEXT = R"(
vec4 picture(vec2 uv)
{
    vec4 c = sampled(uv);
    return v_style.y > 0.0 ? vec4(clamp((c.a - v_style.x) * v_style.y, 0.0, 1.0)) : c;
}
float brightness(vec4 c) { return dot(c.rgb, vec3(0.299, 0.587, 0.114)); }
)";

// The #line must stay last: the driver then counts lines from the start of the shader's own text,
// and its messages point there.
constexpr std::string_view MATERIAL_TEXT = R"(
in vec3 v_world;
uniform float u_time;
uniform vec2 u_targetSize;
#define world v_world
#define time u_time
#define screen (gl_FragCoord.xy / u_targetSize)
#define pictureSize vec2(textureSize(u_pictures[0], 0))
#line 1
)";

constexpr std::string_view PLAIN_TEXT = R"(
vec4 shade(vec2 uv, vec4 color) { return picture(uv) * color; }
)";

// What a variant that does less than the plain shader makes of a pixel; empty for the others.
std::string_view shortcutOf(Program::Variant inVariant)
{
    switch (inVariant) {
    case Program::Variant::Color:
        return "v_color";
    case Program::Variant::Picture:
        return "texture(u_pictures[0], v_uv) * v_color";
    case Program::Variant::Pixels:
        return "texelFetch(u_pictures[0], ivec2(v_uv * vec2(textureSize(u_pictures[0], 0))), 0) * v_color";
    default:
        return {};
    }
}

// A variant with a shortcut gets a main of a single assignment, and inShader is ignored. Otherwise
// the text is put together in the order GLSL needs, each function before its use: sampled,
// picture, shade, main.
std::string fragmentText(const Shader* inShader, Program::Variant inVariant)
{
    if (const std::string_view color = shortcutOf(inVariant); !color.empty())
        return Format("{}uniform sampler2D u_pictures[1];\nvoid main() {{ o_color = {}; }}\n", FRAGMENT_START, color);
    const int pictures = inShader ? 1 : Program::PictureCount();
    std::string text(FRAGMENT_START);
    text += Format("uniform sampler2D u_pictures[{}];\nvec4 sampled(vec2 uv)\n{{\n", pictures);
    // A chain of comparisons, since GLSL ES 3.00 allows only constant indices into an array of
    // samplers. Slot 0 is what remains at the end.
    for (int i = 1; i < pictures; ++i)
        text += Format("    if (v_picture == {}) return texture(u_pictures[{}], uv);\n", i, i);
    text += "    return texture(u_pictures[0], uv);\n}\n";
    text += PICTURE_TEXT;
    text += inShader ? MATERIAL_TEXT : PLAIN_TEXT;
    if (inShader)
        text += inShader->Text();
    text += "\nvoid main()\n{\n    o_color = shade(v_uv, v_color);\n";
    // A discarded pixel writes nothing, not even to the stencil. Of alpha in bytes, 0 to 2 fall
    // below 0.01 and 3 does not.
    if (inVariant == Program::Variant::Mask)
        text += "    if (o_color.a < 0.01) discard;\n";
    return text + "}\n";
}

// Doesn't ask whether it went well: a shader that failed to compile can't be linked, and
// mistakesIn asks for that. The length is passed because a string_view need not end with a zero.
uint32_t compile(GLenum inKind, std::string_view inText)
{
    const uint32_t shader = glCreateShader(inKind);
    const char* text = inText.data();
    const int length = int(inText.size());
    glShaderSource(shader, 1, &text, &length);
    glCompileShader(shader);
    return shader;
}

// Empty when all went well.
std::string mistakesIn(uint32_t inProgram, uint32_t inFragment)
{
    int isLinked = 0;
    glGetProgramiv(inProgram, GL_LINK_STATUS, &isLinked);
    if (isLinked)
        return {};
    std::array<char, 2000> text {};
    glGetShaderInfoLog(inFragment, int(text.size()), nullptr, text.data());
    if (!text[0])
        glGetProgramInfoLog(inProgram, int(text.size()), nullptr, text.data());
    return text.data();
}

}

int Program::PictureCount() { return GraphicsDevice::IsSoftware() ? 1 : MAX_PICTURES; }

const Program& Program::Get(const Shader* inShader, Variant inVariant)
{
    // By text, so that a shader that was loaded anew needs no second program.
    using Programs = std::unordered_map<std::string, std::unique_ptr<Program>>;
    // Never destroyed, and each program has its own allocation, so the references that Get returns
    // stay valid while the maps grow.
    static auto* s_programs = new std::map<Variant, Programs>;
    static const std::string PLAIN;
    auto& program = (*s_programs)[inVariant][inShader ? inShader->Text() : PLAIN];
    if (!program)
        program.reset(new Program(inShader, inVariant));
    // Calls itself at most once: the plain program either has a name or its constructor throws.
    return program->m_name ? *program : Get(nullptr, inVariant);
}

Program::Program(const Shader* inShader, Variant inVariant) : m_name(glCreateProgram())
{
    const uint32_t vertex = compile(GL_VERTEX_SHADER, VERTEX_TEXT);
    const uint32_t fragment = compile(GL_FRAGMENT_SHADER, fragmentText(inShader, inVariant));
    glAttachShader(m_name, vertex);
    glAttachShader(m_name, fragment);
    glLinkProgram(m_name);
    const std::string mistakes = mistakesIn(m_name, fragment);
    // Both are still attached, so this only marks them, and the driver frees them together with
    // the program.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    if (!mistakes.empty()) {
        if (!inShader)
            throw std::runtime_error("The graphics driver refuses the plain shader: " + mistakes);
        Log::Error(Format("The shader {} has mistakes: {}", inShader->Name(), mistakes));
        glDeleteProgram(std::exchange(m_name, 0));
        return;
    }

    // glUniform1i works on the current program, so this comes before the units are set. A uniform
    // that the text doesn't use has the location -1, and setting that does nothing.
    glUseProgram(m_name);
    m_view = glGetUniformLocation(m_name, "u_view");
    m_time = glGetUniformLocation(m_name, "u_time");
    m_targetSize = glGetUniformLocation(m_name, "u_targetSize");
    const int pictures = inShader ? 1 : PictureCount();
    for (int i = 0; i < pictures; ++i)
        glUniform1i(glGetUniformLocation(m_name, Format("u_pictures[{}]", i).c_str()), i);
    if (!inShader)
        return;
    // With a shader there is one picture in unit 0, so its samplers get 1, 2 and so on in the
    // order of the parameters. Whoever binds the textures must count the same way.
    int unit = pictures;
    for (const Shader::Parameter& parameter : inShader->Parameters()) {
        m_parameters.push_back(glGetUniformLocation(m_name, parameter.name.c_str()));
        if (parameter.type == "sampler2D")
            glUniform1i(m_parameters.back(), unit++);
    }
}

void Program::Use() const { glUseProgram(m_name); }

}
