/*
 * Places a pair of arrows over a paged view and ties both to it: a click turns the page, and each
 * page change shows or hides them. Create doesn't set their visibility itself, so they stand as in
 * the prefab until the view next sends PageChanged, for instance from MovePage.
 */
#include "Scripts/Widgets/Pages/ArrowController.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Pages/PageScrollRect.h"

namespace Morvek {

VIEW(ArrowController, m_arrowLeft, m_arrowRight)

ArrowController& ArrowController::Create(GameObject& inPrefab, const ArrowDataSetup& inArrowSetup,
                                         PageScrollRect& inPages)
{
    GameObject& made = ObjectUtil::InstantiatePrefabToObject(inPrefab, *inArrowSetup.ParentTrans);
    made.SetName("Arrow");
    made.GetRectTransform().Fill();
    auto& arrows = *made.GetComponent<ArrowController>();
    arrows.m_soundCallback = inArrowSetup.SoundCallback;
    for (const Ref<MorvekButton>& arrow : {arrows.m_arrowLeft, arrows.m_arrowRight}) {
        if (inArrowSetup.ArrowSize > 0)
            arrow->GetRectTransform().SetSize({inArrowSetup.ArrowSize, inArrowSetup.ArrowSize});
        arrow->SetEnabled(inArrowSetup.CanUseButton);
        arrow->Target()->SetCatchingTouches(inArrowSetup.CanUseButton);
    }
    // Each subscription is given the component that its handler calls: the pages for the clicks,
    // the arrows for the page changes.
    arrows.m_arrowLeft->Clicked().Subscribe(inPages, [&inPages](const Unit&) { inPages.PrevPage(); });
    arrows.m_arrowRight->Clicked().Subscribe(inPages, [&inPages](const Unit&) { inPages.NextPage(); });
    inPages.PageChanged().Subscribe(arrows, [&arrows, &inPages](const bool&) { arrows.showWays(inPages); });
    return arrows;
}

// Does nothing if the setup brought no callback.
void ArrowController::playSound() const
{
    if (m_soundCallback)
        m_soundCallback();
}

void ArrowController::showWays(const PageScrollRect& inPages) const
{
    // HasPage takes the way as -1 or 1. In a loop both arrows stay, unless there is exactly one
    // page.
    m_arrowLeft->GetGameObject().SetActive(inPages.HasPage(-1));
    m_arrowRight->GetGameObject().SetActive(inPages.HasPage(1));
}

}
