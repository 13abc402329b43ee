#pragma once

#include "Engine/Graphics/Shader.h"

namespace Engine {

// A shader's text, made ready for the device. For this folder only.
class Program {
public:
    // Textures that one plain batch may mix. A processor pays for each, a graphics card for none.
    static int PictureCount();

    // Without a shader the plain one. The variant for masks leaves out what is clear. The plain one stands in for
    // a shader that has mistakes.
    static const Program& Get(const Shader* inShader, bool inIsForMask);

    void Use() const;
    int ViewLocation() const { return m_view; }
    int TimeLocation() const { return m_time; }
    int TargetSizeLocation() const { return m_targetSize; }
    // In the order of the shader's parameters.
    const std::vector<int>& ParameterLocations() const { return m_parameters; }

private:
    Program(const Shader* inShader, bool inIsForMask);

    uint32_t m_name = 0;
    int m_view = -1;
    int m_time = -1;
    int m_targetSize = -1;
    std::vector<int> m_parameters;
};

}
