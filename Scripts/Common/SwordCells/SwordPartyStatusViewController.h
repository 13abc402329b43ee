#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// Nine sums over a party, each with a gauge, for the sortie's party panel. View: UI/Scrollview/PartyTotals.
class SwordPartyStatusViewController final : public Component {
    COMPONENT(SwordPartyStatusViewController, Component)
public:
    enum StatusType { eHp, eAtk, eMobile, eBack, eRange, eHisatu, eTeisatu, eInpei, eHei, COUNT };
    static constexpr float GAUGE_VALUE_MAX_ = 500;

    // Of the equipment and the artifacts, what the swords wear counts. Gauges that can be seen run to their values.
    void SetPartyStatus(const SwordBaseList& inSwords, const EquipBaseList& inEquipList,
                        const ArtifactList& inArtifactList);
    void ResetPartyStatus();

private:
    void moveGauges(const std::array<float, COUNT>& inFills);

    std::vector<Ref<Text>> m_totalStatusArray;
    std::vector<Ref<Image>> m_totalStatusGauge;
};

}
