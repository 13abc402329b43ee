#include "Engine/Graphics/Material.h"

#include "Engine/Graphics/Texture.h"

namespace Engine {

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
    if (Value* value = find(inParameter))
        std::ranges::copy(inNumbers, value->numbers.begin());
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
    return parameter ? &m_values[size_t(parameter - shader->Parameters().data())] : nullptr;
}

Material::Value* Material::find(std::string_view inParameter)
{
    return const_cast<Value*>(std::as_const(*this).find(inParameter));
}

}
