#pragma once

#include "Engine/Core/Type.h"
#include "Engine/Graphics/Shader.h"

namespace Engine {

class Texture;

// A shader with its parameters. Everyone who was given a material shares it; a copy is one's own.
class Material final : public Object {
public:
    explicit Material(Shader& inShader);
    // Throws when there is no shader of that name.
    static Material* Create(std::string_view inShaderName);
    Material* Copy() const;

    Shader* GetShader() const { return m_shader.Get(); }
    bool Has(std::string_view inParameter) const;

    // Setting what the shader doesn't have does nothing; reading it gives zeros.
    void Set(std::string_view inParameter, float inValue) { set(inParameter, {&inValue, 1}); }
    void Set(std::string_view inParameter, int inValue) { Set(inParameter, float(inValue)); }
    void Set(std::string_view inParameter, Vec2 inValue) { set(inParameter, {&inValue.x, 2}); }
    void Set(std::string_view inParameter, Vec4 inValue) { set(inParameter, {&inValue.x, 4}); }
    void Set(std::string_view inParameter, Color inValue) { set(inParameter, {&inValue.r, 4}); }
    void Set(std::string_view inParameter, const Matrix& inValue) { set(inParameter, inValue.m); }
    void Set(std::string_view inParameter, Texture* inTexture);
    void SetList(std::string_view inParameter, std::span<const float> inValues) { set(inParameter, inValues); }
    float GetFloat(std::string_view inParameter) const;
    Color GetColor(std::string_view inParameter) const;
    Texture* GetTexture(std::string_view inParameter) const;

private:
    friend class Painter;

    struct Value {
        std::array<float, 16> numbers {};
        Ref<Texture> texture;
    };
    void set(std::string_view inParameter, std::span<const float> inNumbers);
    const Value* find(std::string_view inParameter) const;
    Value* find(std::string_view inParameter);

    Ref<Shader> m_shader;
    std::vector<Value> m_values; // in the order of the shader's parameters
};

}
