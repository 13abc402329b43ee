/*
 * Presents one slot as its ForgeFrameData describes it, and acts on the buttons for shop, help,
 * progress and completion. The two buttons that start a forging are only handed out, for the tab
 * to answer, because the choice of a slot concerns the whole tab. Initialize has to come first, as
 * it supplies the data that the other methods work on.
 */
#pragma once

#include "Scripts/Scenes/Forge/ForgeData.h"

namespace Engine {
class Button;
}

namespace Morvek {

class ForgeClock;
class ForgeGetAdvManager;
class OneShotAnimator;

// One slot of the forge: its fire, its clock, and the buttons that its state allows. It hands over what is finished,
// at once with help items.
class SelectFrame final : public Component {
    COMPONENT(SelectFrame, Component)
public:
    // The forge data is common to the tab's frames, while the slot belongs to this frame alone.
    void Initialize(Shared<ForgeData> inForgeData, Shared<ForgeFrameData> inSlot, Ref<ForgeGetAdvManager> inArrivals);
    void UpdateTime() const;

    const Shared<ForgeFrameData>& Slot() const { return m_slot; }
    // Needs a slot, so it may be asked only after Initialize; UpdateTime does nothing without one.
    bool IsStateComplete() const { return m_slot->ForgeFrameState() == State::Finish; }
    const Ref<Button>& SelectForgeButton(bool inIsMultiple) const
    {
        return inIsMultiple ? m_selectMultipleForgeButton : m_selectForgeButton;
    }

private:
    using State = ForgeFrameData::ForgeFrameStateType;

    void refresh() const;
    void onFinished() const;
    static void goToShop();

    Task<> complete(CancellationToken inToken);
    Task<> askForHelp(CancellationToken inToken);
    // Runs when the player has confirmed in the popup that askForHelp opens.
    Task<> finishWithHelp(CancellationToken inToken);
    Task<std::vector<RForgeSword>> requestComplete(CancellationToken inToken);
    Task<std::vector<RForgeSword>> requestFast(CancellationToken inToken);
    Task<> playHelp(CancellationToken inToken);
    Task<> introduce(std::vector<RForgeSword> inSwords, CancellationToken inToken);

    std::vector<Ref<GameObject>> m_stateContents; // by state
    Ref<GameObject> m_multipleStateGO;            // tells that there are ten
    Ref<ForgeClock> m_clock;
    Ref<Button> m_extensionButton;
    Ref<Button> m_selectForgeButton, m_selectMultipleForgeButton;
    Ref<Button> m_multipleForgeStateButton;
    Ref<Button> m_helpButton;
    Ref<Button> m_completeButton;
    Ref<OneShotAnimator> m_helpUseAnimator;

    Shared<ForgeData> m_forgeData;
    Shared<ForgeFrameData> m_slot;
    Ref<ForgeGetAdvManager> m_forgeGetAdvManager;
};

}
