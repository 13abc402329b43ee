/*
 * Keeps guides keyed by guide_no; of two rows with the same number, the first one in wins.
 */
#include "Scripts/Scenes/Walk/WalkTutorialData.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

void WalkTutorialData::UpdateData(std::span<const RGuide> inGuides)
{
    for (const RGuide& guide : inGuides)
        m_guideDic.try_emplace(guide.guide_no, guide);
}

const RGuide* WalkTutorialData::FindData(int inGuideNo) const { return Find(m_guideDic, inGuideNo); }

}
