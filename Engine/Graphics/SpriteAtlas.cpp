/*
 * Reads an atlas file, a table of text followed by one picture, and gives its sprites by name. The
 * picture is decoded at once; the returned function then builds one texture and a sprite on it for
 * each line of the table. The sprites share that texture without owning it, so the atlas destroys
 * both.
 */
#include "Engine/Graphics/SpriteAtlas.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Assets/Media.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"

namespace Engine {

namespace {

// A line for each sprite, "Name x=0 y=0 width=64 height=32 border=...", an empty line, and the picture as PNG.
AssetKinds::Make readAtlas(AssetFile inFile)
{
    const std::string_view text = AsText(inFile.bytes);
    const size_t end = text.find("\n\n");
    std::optional<Picture> picture;
    // The picture begins right after the two line feeds. Without an empty line there is none,
    // which ends in the same error as a picture that can't be decoded.
    if (end != std::string_view::npos)
        picture = Media::DecodeForDrawing(BytesView(inFile.bytes).subspan(end + 2));
    if (!picture)
        throw std::runtime_error(Format("{}: the atlas is damaged", inFile.path));
    // `text` only points into the file's bytes, which are gone when the function runs, so the
    // table is copied.
    return [picture = std::make_shared<Picture>(std::move(*picture)), table = std::string(text.substr(0, end)),
            name = inFile.path](const AssetReferences&) -> Object* {
        auto* atlas = new SpriteAtlas;
        atlas->SetName(std::filesystem::path(name).stem());
        auto* texture = new Texture(std::move(*picture));
        texture->SetName(atlas->Name());
        atlas->AddTexture(*texture);
        for (const std::string_view line : Strings::Split(table, '\n')) {
            // The whole line serves as settings, so Sprite::Make finds pivot, border and scale in
            // it too.
            const AssetFile settings {.settings = std::string(line)};
            const auto number = [&settings](std::string_view key) {
                return Strings::ToFloat(settings.Setting(key)).value_or(0);
            };
            Sprite* sprite =
                Sprite::Make(*texture, {number("x"), number("y"), number("width"), number("height")}, settings);
            // The name ends at the first space, so it can't contain one itself.
            sprite->SetName(std::string(line.substr(0, line.find(' '))));
            atlas->Add(*sprite);
        }
        return atlas;
    };
}

[[maybe_unused]] const bool s_readsAtlases = AssetKinds::Register("spriteatlas", readAtlas);

}

Sprite* SpriteAtlas::Find(std::string_view inName) const
{
    // Gives a pointer to the element, which is a pointer itself.
    const auto found = Engine::Find(m_sprites, inName, &Sprite::Name);
    return found ? *found : nullptr;
}

void SpriteAtlas::onDestroyed()
{
    // Sprites go before the textures they refer to. Each list is emptied before its first object
    // is destroyed, so nothing finds a dying one in it.
    for (Sprite* sprite : std::exchange(m_sprites, {}))
        DestroyNow(sprite);
    for (Texture* texture : std::exchange(m_textures, {}))
        DestroyNow(texture);
}

}
