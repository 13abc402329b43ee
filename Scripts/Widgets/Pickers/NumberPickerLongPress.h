#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Widgets/Buttons/RepeatTimer.h"

namespace Morvek {

// Stands on a button of a number picker: a tap is one step; held, it steps again and again, and letting go adds none.
class NumberPickerLongPress final : public Component,
                                    public IPointerDown,
                                    public IPointerUp,
                                    public IPointerClick,
                                    public IPointerExit {
    COMPONENT(NumberPickerLongPress, Component)
public:
    const Observable<Unit>& OnPointerClickObservable() const { return m_onPointerClickSubject; } // once for each step

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;

protected:
    void onEnable() override { m_repeat = {}; }
    void update() override;

private:
    RepeatTimer m_repeat;
    Subject<> m_onPointerClickSubject;
};

}
