/*
 * Turns encoded image bytes or a ready texture into a named sprite and lists both objects with the
 * garbage manager. The bytes overload decodes and then hands over to the texture overload, so both
 * ways share the same naming and registration.
 */
#include "Scripts/Common/Storage/BytesImageUtil.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/CacheManager/GarbageManager.h"
#include "Scripts/Common/System/ExceptionMessage.h"
#include "Scripts/Common/System/ExceptionSender.h"
#include "Scripts/Common/System/MorvekException.h"

namespace Morvek {

Sprite* BytesImageUtil::CreateSprite(BytesView inBytes, std::string_view inName, bool inIsReadable)
{
    if (inBytes.empty())
        return nullptr;
    if (Texture* const texture = Texture::Decode(inBytes, inIsReadable))
        return &CreateSprite(*texture, inName);
    ExceptionSender::Throw(ExceptionMessage::CreateCustom(1, "BytesImageUtil", inName).AsClientException(), false);
    return nullptr;
}

Sprite& BytesImageUtil::CreateSprite(Texture& inTexture, std::string_view inName)
{
    Sprite& sprite = *new Sprite(inTexture);
    inTexture.SetName(Format(GarbageManager::IMAGE_FORMAT, "Texture2D", inName));
    sprite.SetName(Format(GarbageManager::IMAGE_FORMAT, "Sprite", inName));
    // Without a manager the sprite is still returned, but it is in neither list.
    if (const Ref<GarbageManager> garbage = GarbageManager::Instance()) {
        garbage->AddTexture2DToList(inTexture);
        garbage->AddSpriteToList(sprite);
    }
    return sprite;
}

}
