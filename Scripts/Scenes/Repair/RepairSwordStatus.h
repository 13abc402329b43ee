#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Swords/RepairApi.h"
#include "Scripts/Scenes/Repair/RepairConstants.h"

namespace Engine {
class Text;
}

namespace Morvek {

class BeforeAfterAmount;

// What repairing the chosen sword takes: time, resources, and perhaps a help bill.
class RepairSwordStatus final : public Component {
    COMPONENT(RepairSwordStatus, Component)

public:
    using Entry = RepairApi::RSwordAndEquipAndResource;

    // For the display only: the server sets the time. The rate is that of the sword's type.
    static int EstimateSeconds(int inLevel, int inDamage, float inRate, RepairCampaigns inCampaigns);
    static bool CanPay(const Entry& inSword, RepairCampaigns inCampaigns);

    void SetRepairInfo(const Entry& inSword, RepairCampaigns inCampaigns);
    void ResetRepairInfo();
    void UpdateHelpBillNum(bool inIsTicked);

private:
    void showValues(bool inIsShown);

    Ref<GameObject> m_repairTimeOffGO, m_repairTimeOnGO;
    Ref<Text> m_repairTimeText;
    // Charcoal, steel, coolant and file.
    std::vector<Ref<Text>> m_costTextArray;
    std::vector<Ref<BeforeAfterAmount>> m_resourceBeforeAfterAmountArray;
    Ref<BeforeAfterAmount> m_helpBillItemAmount; // while the bill is ticked
    Ref<Text> m_helpBillItemBeforeAmountText;    // and while it isn't
};

}
