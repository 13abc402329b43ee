/*
 * Passes showing and hiding on to one animator and returns its tasks; switching the object itself
 * on and off is left to the caller.
 */
#pragma once

#include "Scripts/Base/Animation/VisibleAnimator.h"

namespace Morvek {

// The three buttons that the sortie tab unfolds.
class HomeSallyButtonsController final : public Component {
    COMPONENT(HomeSallyButtonsController, Component)
public:
    Task<> Show(CancellationToken inToken) { return m_visibleAnimator->Show(std::move(inToken)); }
    Task<> Hide(CancellationToken inToken) { return m_visibleAnimator->Hide(std::move(inToken)); }

private:
    Ref<VisibleAnimator> m_visibleAnimator;
};

}
