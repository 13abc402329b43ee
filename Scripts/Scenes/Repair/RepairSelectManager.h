/*
 * Declares the select panel. The scene initializes it once, opens it with a slot number for each
 * choice, and learns of a started repair through the observable, which carries the slot's data and
 * the remaining resources together.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Swords/RepairApi.h"
#include "Scripts/Scenes/Repair/RepairConstants.h"
#include "Scripts/Scenes/Repair/RepairSlotData.h"

namespace Engine {
class Button;
}

namespace Morvek {

class CheckBoxToggle;
class RepairPatientView;
class RepairSwordScroll;
class RepairSwordStatus;
class ThumContentController;

// The panel in which a sword is chosen for an empty slot, and its repair started. View: Repair/SelectPanel.
class RepairSelectManager final : public Component {
    COMPONENT(RepairSelectManager, Component)

public:
    struct Started {
        RepairSlotData slot;
        RResource resource; // what is left
    };

    // Leaves it hidden.
    Task<> Initialize(RepairApi inReply, RepairCampaigns inCampaigns, CancellationToken inToken);
    // Apart from Initialize, because the scene has the server's reply before it has the prefab.
    void InitializeSelectedSwordStatus(ThumContentController& inThumbnailPrefab);

    void PanelActive(int inSlotNo);
    void OnItemReceived();
    const Observable<Started>& OnRepairStartedObservable() const { return m_repairStartedSubject; }

private:
    void update() override;
    void close();

    void selectSword(const Shared<SwordBaseData>& inSword);
    void clearHelpToggle();
    void updateSwordSelectedStatus();
    void onHelpToggled(bool inIsOn);

    Task<> startRepair(CancellationToken inToken);
    Task<AbstractRepairRepairApi> postStart(CancellationToken inToken);
    // Reads m_isUseBill, so it has to follow postStart.
    RepairSlotData makeSlotData(const AbstractRepairRepairApi& inReply) const;
    std::string dropEndedCampaigns(std::string_view inStatus); // returns their names

    Ref<GameObject> m_statusOnGO, m_statusOffGO;
    Ref<CheckBoxToggle> m_helpActionToggle;
    Ref<Button> m_startButton;
    Ref<RepairSwordScroll> m_repairScrollView;
    Ref<RepairSwordStatus> m_repairSwordStatus;
    Ref<RepairPatientView> m_patient;

    // By serial id. An entry stays when its repair starts; only the list loses the sword.
    OrderedMap<int, RepairApi::RSwordAndEquipAndResource> m_swordData;
    // Set from the first reply; after that, flags are only taken away.
    RepairCampaigns m_campaignFlags;
    // From 1; 0 until the panel has first been opened.
    int m_selectedSlotNo = 0;
    // Empty from the opening of the panel until a sword is chosen.
    std::optional<int> m_selectedSwordSerialId;
    // Not simply the toggle's state: the tutorial's request sets it too.
    bool m_isUseBill = false;
    Subject<Started> m_repairStartedSubject;
};

}
