#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/UI/Controls/Selectable.h"

namespace Engine {

class Button : public Selectable, public IPointerClick {
    COMPONENT(Button, Selectable)
public:
    const Observable<Unit>& Clicked() const { return m_clicked; }
    // As if somebody had tapped it: nothing happens while it can't be used.
    void Click();

    void OnPointerClick(PointerEvent& inEvent) override;

private:
    std::vector<MethodCall> m_onClick;
    Subject<> m_clicked;
};

}
