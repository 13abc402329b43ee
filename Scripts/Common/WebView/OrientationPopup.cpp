/*
 * Opens the player's guide, if wanted at the topic of a link. The popup decides whether the event
 * page is available, then leaves the link with the matching tab and selects it. The tab adds the
 * link to its page query when it becomes active.
 */
#include "Scripts/Common/WebView/OrientationPopup.h"

#include "Scripts/Common/WebView/AbstractWebViewPopupView.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/Notifications/WebViewPopupTabReadStatus.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(OrientationPopupTab)
VIEW(OrientationPopup)

void OrientationPopupTab::onBecomeActive()
{
    WebViewPopupTabReadStatus::SetTabAsRead(PageType());
    updateWebViewRect();
    // Taking the link empties the field, so a later return to this tab loads the plain page
    // without a "link" parameter.
    const std::string link = std::exchange(m_currentLink, {});
    loadTabPage(link.empty() ? UrlUtil::Query() : UrlUtil::Query {{"link", link}});
}

Task<> OrientationPopup::onInitialize(CancellationToken inToken)
{
    co_await AbstractWebViewPopup::onInitialize(inToken);
    setTitleImage(AssetData::Common::WebviewPopup::ORIENTATION_TITLE_PATH, false);
    const bool isEventAvailable = !arguments().IsMaintenance && PlayerData::Current().IsEvent();
    if (!isEventAvailable)
        hideTab(WebViewPage::Orientation_Event);
    if (!arguments().Link.empty())
        openLink(isEventAvailable);
}

void OrientationPopup::openLink(bool inIsEventAvailable)
{
    const bool isOfEvent = LinkParams::IsEventLink(arguments().Link);
    // A link to an event that is not available is dropped, and the selection stays as it was.
    if (isOfEvent && !inIsEventAvailable)
        return;
    const WebViewPage page = isOfEvent ? WebViewPage::Orientation_Event : WebViewPage::Orientation_Index;
    if (auto* const tab = getTabAs<OrientationPopupTab>(page)) {
        // Stored before the tab is selected, so that it is there when the tab becomes active.
        tab->SetLinkToOpen(arguments().Link);
        m_view->Tabs().SetSelectedStatusWithoutNotify(*indexOfTab(page));
    }
}

}
