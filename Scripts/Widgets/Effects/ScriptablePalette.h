#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Colours drawn by chance around a key colour. An asset: a ".randompalette" file holds its settings.
class ScriptablePalette final : public Object {
public:
    struct Lists {
        int numColors = 3;
        Color keyColor;
        // How far to each side of the key colour's, all from 0 to 1. Hues go round; the others end.
        float hueRange = 0;
        float saturationRange = 0;
        float valueRange = 0;

        RECORD(Lists, numColors, keyColor, hueRange, saturationRange, valueRange)
    };

    explicit ScriptablePalette(Lists inSettings) : m_settings(inSettings) { }

    void GeneratePalette();
    const std::vector<Color>& Colors() const { return m_colors; } // none until they are generated

private:
    const Lists m_settings;
    std::vector<Color> m_colors;
};

}
