#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

class MorvekTabButton;

// A row of tab buttons of which one is selected. That one can't be pressed.
class MorvekTab final : public Component {
    COMPONENT(MorvekTab, Component)
public:
    int ButtonId = 0; // the selected one

    // Comes at the end of the frame in which a button was pressed.
    const Observable<int>& OnPressTabButtonObservable() const { return m_onPressTabButtonSubject; }
    const std::vector<Ref<MorvekTabButton>>& MorvekTabButtonArray() const { return m_morvekTabButtonArray; }

    void SetSelectedStatus(int inButtonId);
    void SetSelectedStatusWithoutNotify(int inButtonId);
    void SetTabInteractable(int inButtonId, bool inIsInteractable);
    void SetTabActive(int inButtonId, bool inIsActive);
    void EnableAllButtonPress(bool inIsPress); // otherwise touches go through them

protected:
    void awake() override;
    void start() override;

private:
    void select(int inButtonId);
    void handlePress();

    std::vector<Ref<MorvekTabButton>> m_morvekTabButtonArray;
    std::optional<int> m_pressedId;    // in this frame
    std::optional<InputLock> m_locked; // from that press until it is told
    Subject<int> m_onPressTabButtonSubject;
};

}
