#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

class RepairSelectSwordScrollView;

// Knows which swords can be repaired, and keeps their list: those that are hurt and at home. One that is burnt out
// joins them when that has passed.
class RepairSwordScroll final : public Component {
    COMPONENT(RepairSwordScroll, Component)

public:
    Task<> Initialize(OrderedMap<int, RParty> inParties, OrderedMap<int, RSwordAndEquip> inSwords,
                      CancellationToken inToken);

    void DisplayScrollView();   // from the top, with nothing marked
    void CheckSwordListItems(); // for every frame
    void RemoveSwordBySerialId(int inSerialId);

    // The record in the player's own store.
    const Observable<Shared<SwordBaseData>>& OnSwordSelectedObservable() const { return m_swordSelectedSubject; }

private:
    void exclude();

    Ref<RepairSelectSwordScrollView> m_repairSelectSwordScrollView;
    Ref<GameObject> m_otRepairListTextGO; // in the place of an empty list
    Subject<Shared<SwordBaseData>> m_swordSelectedSubject;
    SwordPartyData m_swordRepairTargetPartyData;
    std::vector<Shared<SwordBaseData>> m_burnoutSwordBaseDataList;
};

}
