#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class MorvekTabButton;

// A button of home that each tap switches on or off.
class HomeTabButtonController : public Component {
    COMPONENT(HomeTabButtonController, Component)
public:
    bool IsOn() const { return m_isOn; }
    void SetOn(bool inIsOn);
    const Observable<bool>& OnSwitchedObservable() const { return m_onSwitchedObservable; } // each change
    void SetNotifyIconActive(bool inIsActive);

protected:
    void awake() override;

private:
    void updateImage();

    Ref<MorvekTabButton> m_button;
    Ref<GameObject> m_imageGOAtOn;
    Ref<GameObject> m_imageGOAtOff;
    bool m_isReversed = false; // exchanges the two

    Subject<bool> m_onSwitchedObservable;
    bool m_isOn = false;
};

}
