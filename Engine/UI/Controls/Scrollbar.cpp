/*
 * Gives the slider a handle of adjustable length and passes a drag that begins beside the handle
 * to the scroll view among its parents, so that the list moves and not the bar.
 */
#include "Engine/UI/Controls/Scrollbar.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/ScrollView.h"

namespace Engine {

VIEW(Scrollbar, m_handleSize)

void Scrollbar::SetHandleSize(float inSize)
{
    m_handleSize = std::clamp(inSize, 0.f, 1.f);
    show();
}

void Scrollbar::OnPotentialDrag(PointerEvent& inEvent)
{
    const auto list = GetGameObject().GetComponentInParents<ScrollView>();
    if (list)
        list->OnPotentialDrag(inEvent);
    if (!list || isOnHandle(inEvent))
        return Slider::OnPotentialDrag(inEvent);
    inEvent.isClickPossible = false;
    inEvent.dragged = &list->GetGameObject();
}

}
