/*
 * Names a loaded texture and its sprite after the loader's own type and hands both to the
 * GarbageManager.
 */
#include "Scripts/Widgets/AsyncImage/BaseImageLoader.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/System/Browser/CommonPartsManager.h"

namespace Morvek {

VIEW(BaseImageLoader)

void BaseImageLoader::addGarbage(Texture& inTexture, Sprite& inSprite) const
{
    inTexture.SetName(Format(GarbageManager::IMAGE_FORMAT, "Texture2D", GetType().name));
    inSprite.SetName(Format(GarbageManager::IMAGE_FORMAT, "Sprite", GetType().name));
    // While either manager is missing, the two get their names but aren't put on the lists.
    if (const Ref<GarbageManager> garbage = GarbageManager::Instance(); garbage && CommonPartsManager::Instance()) {
        garbage->AddTexture2DToList(inTexture);
        garbage->AddSpriteToList(inSprite);
    }
}

}
