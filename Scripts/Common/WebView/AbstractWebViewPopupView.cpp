/*
 * Gives a web popup its row of tabs, and passes on the row's own stream of pressed tab numbers
 * unchanged.
 */
#include "Scripts/Common/WebView/AbstractWebViewPopupView.h"

#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(AbstractWebViewPopupView, m_tabs)
VIEW(WebViewPopupDefaultView)

MorvekTab& AbstractWebViewPopupView::Tabs() const { return *m_tabs; }

const Observable<int>& AbstractWebViewPopupView::OnTabChangedObservable() const
{
    return m_tabs->OnPressTabButtonObservable();
}

}
