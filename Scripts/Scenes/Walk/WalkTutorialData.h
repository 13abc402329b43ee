#pragma once

#include "Scripts/Records/Rows/RGuide.h"

namespace Morvek {

// The guides that the server has offered and the player has not seen yet.
class WalkTutorialData final {
public:
    void UpdateData(std::span<const RGuide> inGuides); // one that waits already stays as it is
    const RGuide* FindData(int inGuideNo) const;
    bool RemoveData(int inGuideNo) { return m_guideDic.erase(inGuideNo) > 0; }

private:
    std::map<int, RGuide> m_guideDic;
};

}
