/*
 * Makes sprites from picture files and from parts of a texture. For a file, readSprite decodes the
 * picture at once and returns a function that later builds the texture and the sprite on it. Both
 * this path and the atlas reader go through Sprite::Make, which turns the settings into pivot,
 * border and scale.
 */
#include "Engine/Graphics/Sprite.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Assets/Media.h"
#include "Engine/Core/Strings.h"

namespace Engine {

namespace {

// "24,24,8,8"; what is missing stays as it is.
template<size_t Count>
std::array<float, Count> numbersOf(std::string_view inText, std::array<float, Count> inNumbers)
{
    const std::vector<std::string_view> parts = Strings::Split(inText, ',');
    // Parts beyond Count are ignored, and one that is no number leaves its default: "0" for a
    // pivot gives (0, 0.5).
    for (size_t i = 0; i < std::min(parts.size(), Count); ++i)
        inNumbers[i] = Strings::ToFloat(parts[i]).value_or(inNumbers[i]);
    return inNumbers;
}

AssetKinds::Make readSprite(AssetFile inFile)
{
    const bool isReadable = !inFile.Setting("readable").empty();
    std::optional<Picture> picture = isReadable ? Picture::Decode(inFile.bytes) : Media::DecodeForDrawing(inFile.bytes);
    if (!picture)
        throw std::runtime_error(Format("{}: the picture is damaged", inFile.path));
    // Only path and settings are needed from here on, so the function below doesn't carry the
    // encoded bytes along.
    inFile.bytes = {};
    // Behind the pointer the picture isn't const inside the lambda, so its pixels can be moved out
    // instead of copied. That works for one call only.
    return [picture = std::make_shared<Picture>(std::move(*picture)), file = std::move(inFile),
            isReadable](const AssetReferences&) -> Object* {
        auto* texture = new Texture(std::move(*picture), isReadable);
        texture->SetName(std::filesystem::path(file.path).stem());
        Sprite* sprite = Sprite::Make(*texture, {0, 0, texture->Size().x, texture->Size().y}, file);
        sprite->SetName(texture->Name());
        // Nothing else keeps this texture, so it has to end with its sprite.
        sprite->OwnTexture();
        return sprite;
    };
}

[[maybe_unused]] const bool s_readsSprites = AssetKinds::Register("sprite", readSprite);

}

Sprite::Sprite(Texture& inTexture) : Sprite(inTexture, Rect {0, 0, inTexture.Size().x, inTexture.Size().y}) { }

Sprite::Sprite(Texture& inTexture, Rect inPixels, Vec2 inPivot, Vec4 inBorder)
    : m_texture(&inTexture), m_pixels(inPixels), m_pivot(inPivot), m_border(inBorder)
{
    const Vec2 size = inTexture.Size();
    // Pixels 64 x 32 at (128, 0) of a 256 x 256 texture become {0.5, 0, 0.25, 0.125}.
    m_textureRect = {inPixels.x / size.x, inPixels.y / size.y, inPixels.width / size.x, inPixels.height / size.y};
}

Sprite* Sprite::Make(Texture& inTexture, const Rect& inPixels, const AssetFile& inSettings)
{
    const float scale = Strings::ToFloat(inSettings.Setting("scale")).value_or(1);
    const auto pivot = numbersOf<2>(inSettings.Setting("pivot"), {0.5f, 0.5f});
    const auto border = numbersOf<4>(inSettings.Setting("border"), {});
    // The border is given in units but kept in pixels: 24 at scale 2 is an edge of 48 pixels,
    // while Size() divides the pixels by 2.
    auto* sprite = new Sprite(inTexture, inPixels, {pivot[0], pivot[1]},
                              {border[0] * scale, border[1] * scale, border[2] * scale, border[3] * scale});
    sprite->SetPixelsPerUnit(scale);
    return sprite;
}

void Sprite::onDestroyed()
{
    if (m_ownsTexture)
        DestroyNow(m_texture);
}

}
