#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/Repair/RepairSlotData.h"
#include "Scripts/System/InputLock.h"

namespace Engine {
class Animator;
class Button;
class Text;
}

namespace Morvek {

class RepairPatientView;

// One slot of the repair screen: locked, empty, counting down, or finishing. It completes its repair by itself, when
// the time is up or the player spends a help bill. View: Repair/Slot.
class RepairSlotManager final : public Component, public IPointerEnter, public IPointerExit {
    COMPONENT(RepairSlotManager, Component)

public:
    enum class RepairState {
        None,                   // as it was: the completion with a bill has failed
        Clicked,                // while it is empty
        CompleteApiUseHelpBill, // the request is on its way
    };

    // A finish animation ends at once when the last stream sends.
    void Initialize(Ref<GameObject> inPopContentForTutorial, const Observable<Unit>& inAnimationComplete);
    RepairPatientView& Patient() const { return *m_patient; }

    void SetRepairSlotData(RepairSlotData inData) { m_repairSlotData = std::move(inData); }
    void DisplayRepairStatus(Shared<SwordBaseData> inSword, bool inIsStartedWithHelp); // none: it is empty
    void ActivateExtensionRepairSlot(bool inIsOpen);
    void ActivateHelpBtn(bool inIsOn);

    bool IsUsing() const { return m_repairSlotData.has_value(); }
    bool IsOpen() const { return m_openGO->IsActive(); }
    int SwordSerialId() const { return m_repairSlotData->SwordAndEquipAndResource.serial_id; }
    const Observable<RepairState>& OnUpdatedSlotState() const { return m_stateSubject; }

    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;

private:
    void update() override;
    void updateTime();
    void showTime(bool inIsShown);
    void showHelpButton(bool inIsShown);
    void setAnimation(bool inIsNonLoop, float inSpeed);

    Task<> openHelpPopup(CancellationToken inToken);
    void useHelpBill();
    Task<> sendRepairCompleteApi(bool inUsesBill, CancellationToken inToken);
    Task<> postCompletion(bool inUsesBill, CancellationToken inToken);
    Task<> finishRepair(CancellationToken inToken);
    void onCompleteRepairAnimation();

    Ref<GameObject> m_openGO, m_notOpenGO, m_rollOverPanelGO;
    Ref<GameObject> m_repairTimeOffGO, m_repairTimeOnGO;
    Ref<GameObject> m_playerContentsOnGO, m_playerContentsOffGO;
    Ref<Text> m_hourText, m_miniteText, m_secondText;
    Ref<Button> m_slotButton, m_helpButton;
    Ref<Animator> m_repairAnimator;
    Ref<RepairPatientView> m_patient;

    std::optional<RepairSlotData> m_repairSlotData;
    Subject<RepairState> m_stateSubject;
    Ref<GameObject> m_popContentForTutorial;
    std::optional<InputLock> m_inputLock; // from the moment that a repair is to end
    double m_nextTick = 0;
    bool m_isSendRepairCompleteApi = false; // the countdown has stopped
    bool m_animationFinishedSignal = false; // only the animation is left
};

}
