#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekButton;

// On or off, with a handle that slides to the right or the left. View: Controls/SlideSwitch.
class MorvekSlideSwitch final : public Component {
    COMPONENT(MorvekSlideSwitch, Component)
public:
    static constexpr float TWEEN_DURATION = 0.06f; // of the colour, and then of the handle

    bool IsOn() const { return m_isOn; }
    void SetValue(bool inValue, bool inImmediately);
    void SetValueWithoutNotify(bool inValue, bool inImmediately);
    // Comes before the change: IsOn is still the old value.
    const Observable<bool>& OnChangedObservable() const { return m_onChangedSubject; }

protected:
    void awake() override;

private:
    bool m_isOn = false;
    Color m_enabledColor;
    Color m_disabledColor;
    Ref<MorvekButton> m_clickableArea;
    Ref<RectTransform> m_handleRT; // moves between the edges of its parent
    Ref<Image> m_enabledImage;
    Ref<GameObject> m_enabledTextGO;
    Ref<GameObject> m_disabledTextGO;
    Shared<Sequence> m_tween;
    Subject<bool> m_onChangedSubject;
};

}
