/*
 * Builds a small banner from a prefab and fills it. Add fetches the picture first and copies the
 * prefab only when it has one, so no half-filled banner shows during the load. It fills the copy
 * through the virtual Set, and a prefab with the counting variant thus gets its number without Add
 * knowing of it.
 */
#include "Scripts/Scenes/Home/Banners/EventMiniBannerImage.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/CacheManager/CacheManager.h"

namespace Morvek {

VIEW(EventMiniBannerImage, m_bannerImage, m_durationTextContainerGO, m_durationText)
VIEW(EventMiniBannerImageWithItemCount, m_consumableId, m_countText)

void EventMiniBannerImage::Set(Ref<Sprite> inSprite, const std::string& inDuration)
{
    m_bannerImage->SetSprite(inSprite);
    m_durationText->SetText(inDuration);
    // Set both ways, so a later call can hide the frame again.
    m_durationTextContainerGO->SetActive(!inDuration.empty());
}

void EventMiniBannerImageWithItemCount::Set(Ref<Sprite> inSprite, const std::string& inDuration)
{
    EventMiniBannerImage::Set(inSprite, inDuration);
    m_countText->SetText(std::to_string(UserItemDataManager::GetItemNum(m_consumableId)));
}

// The parameters are values because the coroutine suspends at the fetch, when a caller's
// temporaries may be gone.
Task<Ref<Button>> MiniBannerColumn::Add(MiniBannerColumn inColumn, std::string inImagePath, std::string inDuration,
                                        CancellationToken inToken)
{
    const Ref<Sprite> sprite = co_await CacheManager::Instance()->GetSprite(inImagePath, inToken);
    if (!sprite) {
        Log::Warning(Format("The banner {} is left out", inImagePath));
        co_return nullptr;
    }
    const Ref<EventMiniBannerImage> banner =
        ObjectUtil::InstantiatePrefabToObject<EventMiniBannerImage>(*inColumn.prefab, *inColumn.parent);
    banner->Set(sprite, inDuration);
    co_return banner->GetComponent<Button>();
}

}
