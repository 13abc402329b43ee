#include "Scripts/System/Storage/BytesImageUtil.h"

#include "Engine/Assets/TextAsset.h"
#include "Engine/Core/Strings.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

constexpr std::string_view TEXTURE = "Texture2D";
constexpr std::string_view SPRITE = "Sprite";

// What tools write in place of a picture that they could not read: a red question mark on white, 8 pixels each way.
// Its rows from the bottom.
constexpr std::array<uint8_t, 8> PLACEHOLDER {0b00011000, 0b00011000, 0b00000000, 0b00011000,
                                              0b00001100, 0b01100110, 0b01100110, 0b00111100};

// What has its size and can't be read back may be it.
bool isPlaceholder(const Texture& inTexture)
{
    constexpr int SIZE = int(PLACEHOLDER.size());
    if (inTexture.Width() != SIZE || inTexture.Height() != SIZE)
        return false;
    if (!inTexture.IsReadable())
        return true;
    const Picture& picture = inTexture.Pixels();
    for (int i = 0; i < SIZE * SIZE; ++i) {
        const bool isRed = PLACEHOLDER[size_t(i / SIZE)] >> (SIZE - 1 - i % SIZE) & 1;
        if (picture.At(i % SIZE, i / SIZE) != (isRed ? Color {1, 0, 0} : Color::WHITE))
            return false;
    }
    return true;
}

void report(std::string_view inFileName)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    const std::string_view scene = EnumName(scenes ? scenes->CurrentMorvekScene() : MorvekScene::None);
    ExceptionSender::Throw(ClientException(1,
                                           Format("[SceneName]{}[FileName]{}[ErrorMessage]"
                                                  ".bytesデータからテクスチャを生成する処理に失敗しました。",
                                                  scene, inFileName)),
                           false);
}

}

Texture* BytesImageUtil::createTexture(BytesView inBytes, std::string_view inFileName, bool inIsReadable)
{
    Texture* const texture = Texture::Decode(inBytes, inIsReadable);
    if (!texture || isPlaceholder(*texture)) {
        if (texture)
            DestroyNow(texture);
        report(inFileName);
        return nullptr;
    }
    texture->SetName(Format("({})-{}-{}", TEXTURE, "BytesImageUtil", inIsReadable ? "True" : "False"));
    if (const Ref<GarbageManager> garbage = GarbageManager::Instance())
        garbage->AddTexture2DToList(*texture);
    return texture;
}

Texture* BytesImageUtil::CreateTexture2D(const TextAsset* inTextAsset, std::string_view, bool inIsReadable)
{
    if (!inTextAsset)
        return nullptr;
    return createTexture(inTextAsset->GetBytes(), inTextAsset->Name(), inIsReadable);
}

Sprite* BytesImageUtil::CreateSprite(BytesView inBytes, std::string_view inFileName, bool inIsReadable)
{
    if (inBytes.empty())
        return nullptr;
    Texture* const texture = createTexture(inBytes, inFileName, inIsReadable);
    return texture ? &CreateSprite(*texture) : nullptr;
}

Sprite* BytesImageUtil::CreateSprite(const TextAsset* inTextAsset, std::string_view inPrefix, bool inIsReadable)
{
    Texture* const texture = CreateTexture2D(inTextAsset, inPrefix, inIsReadable);
    return texture ? &CreateSprite(*texture) : nullptr;
}

Sprite& BytesImageUtil::CreateSprite(Texture& inTexture, bool inCanGarbageCollect)
{
    Sprite& sprite = *new Sprite(inTexture, Rect::Between({}, inTexture.Size()), Vec2());
    if (!inCanGarbageCollect)
        return sprite;
    sprite.SetName(inTexture.Name().contains(TEXTURE) ? Strings::Replace(inTexture.Name(), TEXTURE, SPRITE)
                                                      : Format("({})-{}", SPRITE, "BytesImageUtil"));
    if (const Ref<GarbageManager> garbage = GarbageManager::Instance())
        garbage->AddSpriteToList(sprite);
    return sprite;
}

}
