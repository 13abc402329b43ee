#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/MasterData/DefenseLineStatus.h"

namespace Morvek {

enum class DefenseLineType { Outer, Middle, Inner };

// The rings of one line of defence: a plain one, and one for each status.
struct RaidCircles {
    std::vector<Ref<GameObject>> circleArray;

    void ResetToDefault() const;
    void ToggleActive(DefenseLineStatus inStatus) const;

    RECORD(RaidCircles, circleArray)
};

// The rings of the battlefront: that of a line shows in the colour of its status while the line is pointed at, and
// stays so while it is selected.
class RaidCircleSelectionController final : public Component {
    COMPONENT(RaidCircleSelectionController, Component)
public:
    void ActivateCircle(DefenseLineType inType, DefenseLineStatus inStatus);
    void ResetCirclesToDefault();
    void ToggleCircleSelected(bool inIsSelected);

private:
    std::vector<RaidCircles> m_raidCircles; // from the outer line
    bool m_isCircleSelected = false;
};

}
