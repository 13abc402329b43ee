/*
 * Dresses the banner of a critical hit: Setup gives it the caller's sprite and switches its
 * lightning images on or off together.
 */
#include "Scripts/Battle/Views/CriticalEffectManager.h"

#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(CriticalEffectManager, m_criticalImage, m_thunderImageList)

void CriticalEffectManager::Setup(Ref<Sprite> inCriticalSprite, bool inCanUseThunder)
{
    m_criticalImage->SetSprite(inCriticalSprite);
    for (const Ref<Image>& thunder : m_thunderImageList)
        thunder->SetEnabled(inCanUseThunder);
}

}
