/*
 * Keeps the values that a shader's parameters have in one material, and reads materials from text.
 * The registered reader creates the material from the first line that counts and passes the later
 * ones to setFromText, which picks the fitting Set. Setters and getters go through find, which
 * turns a name into an index by the shader's own list of parameters. A name that the shader
 * doesn't know is ignored by the setters and gives zero, a clear colour or null from the getters.
 */
#include "Engine/Graphics/Material.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Core/Strings.h"
#include "Engine/Graphics/Sprite.h"

namespace Engine {

namespace {

// Sets what one line of a material's text tells: "_Gray 0.5", "_Color #800000", "_MaskTex Look/Pictures/Paper". False
// when the value is none of these.
bool setFromText(Material& outMaterial, std::string_view inName, std::string_view inValue,
                 const AssetReferences& inReferences)
{
    if (const std::optional<Color> color = Color::Parse(inValue)) {
        outMaterial.Set(inName, *color);
        return true;
    }
    Vec4 numbers;
    float* number = &numbers.x;
    for (const std::string_view part : Strings::Split(inValue, ',')) {
        const std::optional<float> value = Strings::ToFloat(part);
        // Text that is no number, or a fifth number, ends the attempt, and the whole value is then
        // looked up as a picture. So "1,2,3,4,5" fails unless a sprite goes by that name.
        if (!value || number > &numbers.w) {
            const Sprite* const sprite = inReferences.Get<Sprite>(inValue);
            if (sprite)
                outMaterial.Set(inName, sprite->GetTexture());
            return sprite;
        }
        *number++ = *value;
    }
    outMaterial.Set(inName, numbers);
    return true;
}

// Its first line names the shader, each further one a parameter and its value.
AssetKinds::Make readMaterial(AssetFile inFile)
{
    // Path and text are copied into the function that is returned, so it doesn't depend on the
    // file's bytes when it runs.
    return
        [path = inFile.path, text = std::string(AsText(inFile.bytes))](const AssetReferences& references) -> Object* {
            Ref<Material> material;
            int number = 0;
            for (const std::string_view line : Strings::Split(text, '\n')) {
                // Blank lines and remarks are counted too, so that the number in an error matches
                // the file.
                ++number;
                const std::vector<std::string_view> words = Strings::Words(line);
                // Only a first word with # makes a remark; a colour such as #800000 is the second
                // word and gets through.
                if (words.empty() || words[0].starts_with('#'))
                    continue;
                if (!material) {
                    auto* shader = references.Get<Shader>(words[0]);
                    if (!shader)
                        throw std::runtime_error(Format("{}:{}: there is no shader {}", path, number, words[0]));
                    material = new Material(*shader);
                    continue;
                }
                // Exactly two words are allowed, so a list of numbers must be written without
                // blanks: "1,0,0" and not "1, 0, 0".
                if (words.size() != 2 || !material->Has(words[0])
                    || !setFromText(*material, words[0], words[1], references)) {
                    // The caller gets an exception instead of the pointer, so nobody else could
                    // destroy the unfinished material.
                    DestroyNow(material);
                    throw std::runtime_error(
                        Format("{}:{}: no such parameter, or it needs one colour, number or picture", path, number));
                }
            }
            if (!material)
                throw std::runtime_error(Format("{}:1: names no shader", path));
            material->SetName(std::filesystem::path(path).stem());
            return material.Get();
        };
}

// The registration is a side effect of initialising this constant, whose value nobody reads.
[[maybe_unused]] const bool s_readsMaterials = AssetKinds::Register("material", readMaterial);

}

// Adds one value per parameter in the shader's order. find relies on this, so the list must not be
// sorted or shortened.
Material::Material(Shader& inShader) : m_shader(&inShader)
{
    SetName(inShader.Name());
    for (const Shader::Parameter& parameter : inShader.Parameters())
        m_values.push_back({parameter.initial, {}});
}

Material* Material::Create(std::string_view inShaderName)
{
    Shader* shader = Shader::Find(inShaderName);
    if (!shader)
        throw std::invalid_argument(Format("There is no shader named {}", inShaderName));
    return new Material(*shader);
}

// The numbers become independent of the original, while both materials refer to the same textures.
Material* Material::Copy() const
{
    auto* copy = new Material(*m_shader);
    copy->SetName(Name());
    copy->m_values = m_values;
    return copy;
}

bool Material::Has(std::string_view inParameter) const { return find(inParameter) != nullptr; }

void Material::Set(std::string_view inParameter, Texture* inTexture)
{
    if (Value* value = find(inParameter))
        value->texture = inTexture;
}

void Material::set(std::string_view inParameter, std::span<const float> inNumbers)
{
    // Surplus numbers are dropped, and places for which none are given keep their old value: a
    // single number changes only the first.
    if (Value* value = find(inParameter))
        std::ranges::copy(inNumbers.first(std::min(inNumbers.size(), value->numbers.size())), value->numbers.begin());
}

float Material::GetFloat(std::string_view inParameter) const
{
    const Value* value = find(inParameter);
    return value ? value->numbers[0] : 0;
}

Color Material::GetColor(std::string_view inParameter) const
{
    const Value* value = find(inParameter);
    return value ? Color {value->numbers[0], value->numbers[1], value->numbers[2], value->numbers[3]} : Color::CLEAR;
}

Texture* Material::GetTexture(std::string_view inParameter) const
{
    const Value* value = find(inParameter);
    return value ? value->texture.Get() : nullptr;
}

const Material::Value* Material::find(std::string_view inParameter) const
{
    const Shader* shader = m_shader.Get();
    const Shader::Parameter* parameter = shader ? shader->FindParameter(inParameter) : nullptr;
    // The parameter points into the shader's list, so its distance from the start is the index:
    // the third one gives 2.
    return parameter ? &m_values[size_t(parameter - shader->Parameters().data())] : nullptr;
}

Material::Value* Material::find(std::string_view inParameter)
{
    return const_cast<Value*>(std::as_const(*this).find(inParameter));
}

}
