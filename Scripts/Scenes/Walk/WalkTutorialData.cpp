#include "Scripts/Scenes/Walk/WalkTutorialData.h"

namespace Morvek {

void WalkTutorialData::UpdateData(std::span<const RGuide> inGuides)
{
    for (const RGuide& guide : inGuides)
        m_guideDic.try_emplace(guide.guide_no, guide);
}

const RGuide* WalkTutorialData::FindData(int inGuideNo) const
{
    const auto found = m_guideDic.find(inGuideNo);
    return found == m_guideDic.end() ? nullptr : &found->second;
}

}
