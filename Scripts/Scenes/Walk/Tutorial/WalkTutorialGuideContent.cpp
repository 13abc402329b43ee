#include "Scripts/Scenes/Walk/Tutorial/WalkTutorialGuideContent.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/CanvasGroup.h"

namespace Morvek {

VIEW(WalkTutorialGuideContent, m_foxType, m_maskInfoArray)

namespace {
constexpr float FADE_TIME = 0.2f;
}

void WalkTutorialGuideContent::awake()
{
    for (const MaskInfo& mask : m_maskInfoArray)
        mask.m_maskGO->GetOrAddComponent<CanvasGroup>().SetAlpha(0);
}

const MaskInfo* WalkTutorialGuideContent::FindMaskInfo(std::string_view inFileName) const
{
    const auto found = std::ranges::find(m_maskInfoArray, inFileName, &MaskInfo::m_fileName);
    return found == m_maskInfoArray.end() ? nullptr : &*found;
}

void WalkTutorialGuideContent::SetActiveMask(const MaskInfo* inMask)
{
    for (const MaskInfo& mask : m_maskInfoArray) {
        const bool isSeen = inMask && mask.m_maskGO->Name() == inMask->m_maskGO->Name();
        CanvasGroup& dark = *mask.m_maskGO->GetComponent<CanvasGroup>();
        Tweens::Kill(dark);
        Tweens::Fade(dark, isSeen ? 1.f : 0.f, FADE_TIME);
    }
}

}
