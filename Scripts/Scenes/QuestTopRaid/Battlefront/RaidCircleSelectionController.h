#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/DefenseLineStatus.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

enum class DefenseLineType { Outer, Middle, Inner };

// The rings of the battlefront: that of a line shows in the colour of its status while the line is pointed at, and
// stays so while it is selected.
class RaidCircleSelectionController final : public Component {
    COMPONENT(RaidCircleSelectionController, Component)
public:
    void ActivateCircle(DefenseLineType inType, DefenseLineStatus inStatus);
    void ResetCirclesToDefault();
    void ToggleCircleSelected(bool inIsSelected);

private:
    static constexpr size_t RINGS_OF_LINE = 4;

    std::vector<Ref<GameObject>> m_circleArray; // for each line, the plain ring and one for each status
    bool m_isCircleSelected = false;
};

}
