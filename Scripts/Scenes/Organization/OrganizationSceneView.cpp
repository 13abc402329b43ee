/*
 * Reports presses on the record book's tabs and puts its header and tabs into the state asked for.
 * The order matters when the tabs come and go: presses are switched off before they are hidden,
 * and on again only when they are fully shown.
 */
#include "Scripts/Scenes/Organization/OrganizationSceneView.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(OrganizationSceneView, m_header, m_contentTab, m_contentTabAnimator, m_tabHeaderContentGOArray)

const Observable<int>& OrganizationSceneView::OnContentTabButtonPressedObservable() const
{
    return m_contentTab->OnPressTabButtonObservable();
}

void OrganizationSceneView::SetSelectedContentTabWithoutNotify(TabType inTab) const
{
    m_contentTab->SetSelectedStatusWithoutNotify(int(inTab));
}

void OrganizationSceneView::SwitchHeaderContent(std::optional<TabType> inTab) const
{
    // An empty inTab is unequal to each TabType, which is how it turns all of them off.
    for (size_t tab = 0; tab < m_tabHeaderContentGOArray.size(); ++tab)
        m_tabHeaderContentGOArray[tab]->SetActive(inTab == TabType(tab));
}

void OrganizationSceneView::SetContentTabVisible(bool inIsVisible)
{
    if (inIsVisible) {
        // Not awaited, so the caller goes on while the tabs are still appearing; the token ties
        // the animation to this view's life.
        showContentTab(DestroyToken()).Forget();
        return;
    }
    m_contentTab->EnableAllButtonPress(false);
    m_contentTabAnimator->Hide(DestroyToken()).Forget();
}

Task<> OrganizationSceneView::showContentTab(CancellationToken inToken)
{
    co_await m_contentTabAnimator->Show(inToken);
    m_contentTab->EnableAllButtonPress(true);
}

}
