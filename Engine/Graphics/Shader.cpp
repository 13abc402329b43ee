/*
 * Splits a shader's text into plain shading language and a table of parameters with their initial
 * values, and keeps a list of living shaders. The constructor does the splitting and enters the
 * shader at the end of the list; its destruction takes it out. Find searches that list first and
 * turns to the resources only when no living shader has the name.
 */
#include "Engine/Graphics/Shader.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Numbers.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"

namespace Engine {

namespace {

Static<std::vector<Ref<Shader>>> s_shaders;

bool isSpace(char inCharacter) { return inCharacter == ' ' || inCharacter == '\t' || inCharacter == '\n'; }

std::string_view takeWord(std::string_view& ioText)
{
    while (!ioText.empty() && isSpace(ioText.front()))
        ioText.remove_prefix(1);
    // The character that ends the word stays in the text. Without one, find_first_of gives npos,
    // which the minimum turns into the rest of the text.
    const size_t length = std::min(ioText.find_first_of(" \t\n=;"), ioText.size());
    const std::string_view word = ioText.substr(0, length);
    ioText.remove_prefix(length);
    return word;
}

// All numbers of "0.5" or "vec4(1.0, 0.5, 0.0, 1.0)".
std::array<float, 16> numbersIn(std::string_view inText)
{
    std::array<float, 16> numbers {};
    // Otherwise the 4 of "vec4" would count as the first number. What the text doesn't give stays
    // 0, and numbers after the sixteenth are ignored.
    if (const size_t bracket = inText.find('('); bracket != std::string_view::npos)
        inText.remove_prefix(bracket);
    size_t count = 0;
    while (!inText.empty() && count < numbers.size()) {
        if (const std::optional<float> number = TakeNumber<float>(inText))
            numbers[count++] = *number;
        else
            inText.remove_prefix(1);
    }
    return numbers;
}

// Its name is its path from the folder "Shaders" on: "UI/AlphaMask".
AssetKinds::Make readShader(AssetFile inFile)
{
    constexpr std::string_view FOLDER = "Shaders/";
    std::string name = std::filesystem::path(inFile.path).replace_extension();
    if (const size_t at = name.rfind(FOLDER); at != std::string::npos)
        name.erase(0, at + FOLDER.size());
    // Name and text are copied because the shader is made later, when `inFile` is gone.
    return [name, text = std::string(AsText(inFile.bytes))](const AssetReferences&) -> Object* {
        return new Shader(name, text);
    };
}

[[maybe_unused]] const bool s_readsShaders = AssetKinds::Register("shader", readShader);

}

Shader::Shader(std::string inName, std::string inText)
{
    SetName(std::move(inName));
    // Initial values are ours: the language itself doesn't allow them on parameters.
    std::string_view rest = inText;
    constexpr std::string_view START = "uniform ";
    for (size_t at; (at = rest.find(START)) != std::string_view::npos;) {
        m_text += rest.substr(0, at);
        rest.remove_prefix(at + START.size());
        const std::string_view statement = rest.substr(0, rest.find(';'));
        // Drops the semicolon as well; the minimum keeps this within the text when the last
        // statement has none.
        rest.remove_prefix(std::min(statement.size() + 1, rest.size()));

        std::string_view words = statement;
        Parameter parameter;
        parameter.type = takeWord(words);
        parameter.name = takeWord(words);
        parameter.initial = numbersIn(words);
        // Must come before the name is cut: "_Lights[8]" keeps its brackets in the text, while the
        // parameter becomes "_Lights" with a count of 8.
        m_text += Format("uniform {} {};", parameter.type, parameter.name);
        if (const size_t bracket = parameter.name.find('['); bracket != std::string::npos) {
            parameter.count = std::clamp(std::atoi(&parameter.name[bracket + 1]), 1, int(parameter.initial.size()));
            parameter.name.resize(bracket);
        }
        m_parameters.push_back(std::move(parameter));
    }
    m_text += rest;
    s_shaders->push_back(this);
}

void Shader::onDestroyed() { std::erase(*s_shaders, Ref<Shader>(this)); }

Shader* Shader::Find(std::string_view inName)
{
    // From the newest to the oldest, so that a later shader hides an earlier one of the same name.
    for (size_t i = s_shaders->size(); i-- > 0;) {
        Shader* shader = (*s_shaders)[i].Get();
        if (shader && shader->Name() == inName)
            return shader;
    }
    return Resources::Load<Shader>(Format("Shaders/{}", inName));
}

const Shader::Parameter* Shader::FindParameter(std::string_view inName) const
{
    // Names are without brackets here. The list doesn't change after the constructor, so the
    // pointer holds as long as the shader lives.
    return Engine::Find(m_parameters, inName, &Parameter::name);
}

}
