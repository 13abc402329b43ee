/*
 * Turns a file of names and colours into an asset, and the text of a colour into a value by way of
 * that asset. The file is read and checked at once, while the asset is made when the returned
 * function is called.
 */
#include "Engine/Views/NamedColors.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Views/ViewText.h"

namespace Engine {

namespace {

AssetKinds::Make readColors(AssetFile inFile)
{
    std::map<std::string, Color, std::less<>> colors;
    for (const ViewLine& line : ReadViewLines(AsText(inFile.bytes), inFile.path)) {
        const std::optional<Color> color = Color::Parse(line.rest);
        if (!color || !colors.emplace(line.type, *color).second)
            throw ContentError(inFile.path, line.number, "A line is a new name and its colour (#rrggbb)");
    }
    return [colors = std::move(colors)](const AssetReferences&) -> Object* { return new NamedColors(colors); };
}

[[maybe_unused]] const bool s_readsColors = AssetKinds::Register("colors", readColors);

}

std::optional<Color> NamedColors::Parse(std::string_view inText, const AssetReferences& inReferences)
{
    if (inText.starts_with('#'))
        return Color::Parse(inText);
    const auto* const named = inReferences.Get<NamedColors>("NamedColors");
    if (!named)
        return {};
    const size_t slash = inText.find('/');
    const auto found = Find(named->m_colors, inText.substr(0, slash));
    const std::optional<float> percent =
        slash == std::string_view::npos ? 100.f : Strings::ToFloat(inText.substr(slash + 1));
    if (!found || !percent)
        return {};
    // The percentage scales the colour's own alpha: "Gold/40" on an alpha of 0.5 gives 0.5 * 40 /
    // 100 = 0.2.
    return found->WithAlpha(found->a * *percent / 100);
}

}
