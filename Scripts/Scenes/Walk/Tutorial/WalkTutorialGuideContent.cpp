/*
 * Looks up the mask that begins with a message and switches the guide's masks so that only the
 * wanted one is lit.
 */
#include "Scripts/Scenes/Walk/Tutorial/WalkTutorialGuideContent.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(WalkTutorialGuideContent, m_foxType, m_maskInfoArray)

void WalkTutorialGuideContent::awake() { SetActiveMask(nullptr); }

// Null when no mask begins there. The pointer leads into this component's own list and is good
// only as long as it lives.
const MaskInfo* WalkTutorialGuideContent::FindMaskInfo(std::string_view inFileName) const
{
    return Find(m_maskInfoArray, inFileName, &MaskInfo::m_fileName);
}

void WalkTutorialGuideContent::SetActiveMask(const MaskInfo* inMask)
{
    // Compared by name, so masks whose objects share a name light up together.
    for (const MaskInfo& mask : m_maskInfoArray)
        mask.m_maskGO->SetActive(inMask && mask.m_maskGO->Name() == inMask->m_maskGO->Name());
}

}
