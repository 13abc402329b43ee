#include "Scripts/Common/Tutorial/Guides/MorvekMaskHoleArea.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Device/DeviceData.h"

namespace Morvek {

VIEW(MorvekMaskHoleArea)

bool MorvekMaskHoleArea::BelongsToTutorial(const GameObject& inObject)
{
    return inObject.Layer() == Layers::Find(TUTORIAL_LAYER)
        || (inObject.Parent() && BelongsToTutorial(*inObject.Parent()));
}

void MorvekMaskHoleArea::storeButton(const PointerEvent& inEvent)
{
    m_storedButton = nullptr;
    for (const Graphic* const hit : Canvas::AllGraphicsAt(inEvent.position)) {
        if (!m_storedButton && !BelongsToTutorial(hit->GetGameObject()))
            m_storedButton = hit->GetGameObject().GetComponentInParents<Selectable>();
    }
}

// A finger finds its control anew each time; a mouse has found it when it entered.
bool MorvekMaskHoleArea::takesPress(const PointerEvent& inEvent)
{
    if (inEvent.IsPrimary() && DeviceData::IsPlatformMobile())
        storeButton(inEvent);
    return inEvent.IsPrimary();
}

// To every handler of the control's object, in their order. False when there is none.
template<class Handler>
bool MorvekMaskHoleArea::forward(void (Handler::*inCall)(PointerEvent&), PointerEvent& inEvent) const
{
    std::vector<Ref<Handler>> handlers;
    if (m_storedButton) {
        for (Component* const component : m_storedButton->GetGameObject().Components()) {
            if (auto* const handler = dynamic_cast<Handler*>(component))
                handlers.emplace_back(handler);
        }
    }
    for (const Ref<Handler>& handler : handlers) {
        if (handler)
            (*handler.*inCall)(inEvent);
    }
    return !handlers.empty();
}

void MorvekMaskHoleArea::OnPointerEnter(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary() || DeviceData::IsPlatformMobile())
        return;
    storeButton(inEvent);
    forward(&IPointerEnter::OnPointerEnter, inEvent);
}

void MorvekMaskHoleArea::OnPointerExit(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary() || DeviceData::IsPlatformMobile())
        return;
    forward(&IPointerExit::OnPointerExit, inEvent);
    m_storedButton = nullptr;
}

void MorvekMaskHoleArea::OnPointerDown(PointerEvent& inEvent)
{
    if (takesPress(inEvent))
        forward(&IPointerDown::OnPointerDown, inEvent);
}

void MorvekMaskHoleArea::OnPointerUp(PointerEvent& inEvent)
{
    // The control that heard the press hears its end, wherever the finger is.
    if (inEvent.IsPrimary())
        forward(&IPointerUp::OnPointerUp, inEvent);
}

void MorvekMaskHoleArea::OnPointerClick(PointerEvent& inEvent)
{
    // A control that can't be used yet does nothing, and the tutorial must not go on as if it had.
    if (!takesPress(inEvent) || !m_storedButton || !m_storedButton->IsInteractable())
        return;
    const Ref<MorvekMaskHoleArea> self = this;
    if (forward(&IPointerClick::OnPointerClick, inEvent) && self)
        m_onPressButtonSubject.Send();
}

}
