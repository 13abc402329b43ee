#pragma once

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Core/Math.h"

namespace Engine {

// The colours that views call by name. They stand in the asset "NamedColors.colors", one a line: "Gold  #d9a54f".
class NamedColors final : public Object {
public:
    explicit NamedColors(std::map<std::string, Color, std::less<>> inColors) : m_colors(std::move(inColors)) { }

    // "#d9a54f", "Gold", or "Gold/40" for 40 percent of its opacity.
    static std::optional<Color> Parse(std::string_view inText, const AssetReferences& inReferences);

private:
    std::map<std::string, Color, std::less<>> m_colors;
};

}
