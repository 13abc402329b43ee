#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

class ScrollviewIconView;
class SwordHelper;
class ThumContentController;

// The face, name and health of the sword in a slot, or of the one that is chosen. View: Repair/Patient.
class RepairPatientView final : public Component {
    COMPONENT(RepairPatientView, Component)

public:
    void Initialize(ThumContentController& inThumbnailPrefab);
    void Show(Shared<SwordBaseData> inSword);

private:
    void update() override;

    Ref<SwordHelper> m_swordHelper;
    Ref<ScrollviewIconView> m_iconView;
    Shared<SwordBaseData> m_sword;
};

}
