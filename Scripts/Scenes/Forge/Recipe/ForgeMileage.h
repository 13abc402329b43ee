#pragma once

#include "Scripts/Scenes/Forge/ForgeData.h"
#include "Scripts/Widgets/Buttons/CheckBoxTextButton.h"

namespace Morvek {

// The points that the player has gathered, of those that the event's sword costs.
class HeaderMileagePoint final : public Component {
    COMPONENT(HeaderMileagePoint, Component)
public:
    void Set(const ForgeData& inForgeData, int inPoint) const;
    void SetPointColor(Color inColor) const;

private:
    Ref<Text> m_headerText, m_beforeText, m_afterText;
};

// What the next forging will earn, and the tick that dials the event's recipe.
class ForgeMileageContent final : public Component {
    COMPONENT(ForgeMileageContent, Component)
public:
    // An item that the list lacks earns nothing.
    static int PointsFor(const OrderedMap<int, int>& inBillPoints, int inBillId, int inSwordCount);

    void UpdatePoint(int inPoint) const;
    CheckBoxTextButton& MileageSetCheckButton() const { return *m_mileageSetCheckButton; }

private:
    Ref<Text> m_mileagePointText;
    Ref<CheckBoxTextButton> m_mileageSetCheckButton;
};

}
