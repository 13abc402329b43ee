#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/Party/Equipment/EquipType.h"

namespace Morvek {

class AmountCurAndMaxView;

// The line above a list: how many horses or artifacts are free, and the button that filters horses.
class ChangeEquipmentSortInfoView final : public Component {
    COMPONENT(ChangeEquipmentSortInfoView, Component)
public:
    void Set(EquipType inType, int inUnequipped, int inTotal);

private:
    Ref<GameObject> m_sortButtonGO;
    Ref<AmountCurAndMaxView> m_curAndMaxView;
};

}
