#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

// On or off, as two buttons in one place: the one that is seen tells the state, and a tap on it changes that.
class MorvekSwitchButton final : public Component {
    COMPONENT(MorvekSwitchButton, Component)
public:
    bool IsOn() const { return m_isOn; }
    void SetValue(bool inIsOn);
    void SetValueWithoutNotify(bool inIsOn);

    // Sent while IsOn is still the old value.
    const Observable<bool>& OnChangedObservable() const { return m_onChangedSubject; }

private:
    void awake() override;

    Subject<bool> m_onChangedSubject;
    bool m_isOn = true;
    Ref<Button> m_onButton;
    Ref<Button> m_offButton;
};

}
