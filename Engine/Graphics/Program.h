#pragma once

#include "Engine/Graphics/Shader.h"

namespace Engine {

// A shader's text, made ready for the device. For this folder only.
class Program {
public:
    // A processor works through all of a shader for every pixel, so there a shape gets one that does only what it
    // needs.
    enum class Variant : uint8_t {
        Whole,
        Mask,    // leaves out what is clear
        Color,   // of the plain one: no picture
        Picture, // of the plain one: a single picture, in its colours
        Pixels,  // the same, where its pixels lie exactly on the target's
    };

    static constexpr int MAX_PICTURES = 8; // the vertex shader reckons with it, too
    // Textures that one plain batch may mix. A processor pays for each, a graphics card for none.
    static int PictureCount();

    // Without a shader the plain one, which also stands in for a shader that has mistakes.
    static const Program& Get(const Shader* inShader, Variant inVariant);

    void Use() const;
    int ViewLocation() const { return m_view; }
    int TimeLocation() const { return m_time; }
    int TargetSizeLocation() const { return m_targetSize; }
    // In the order of the shader's parameters.
    const std::vector<int>& ParameterLocations() const { return m_parameters; }

private:
    Program(const Shader* inShader, Variant inVariant);

    uint32_t m_name = 0;
    int m_view = -1;
    int m_time = -1;
    int m_targetSize = -1;
    std::vector<int> m_parameters;
};

}
