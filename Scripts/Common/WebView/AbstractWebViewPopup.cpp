/*
 * Runs a popup whose tabs share a single web view. onInitialize() prepares all tabs and marks the
 * requested one as selected, but a page is loaded only when onReady() activates that tab. Later
 * changes come from the buttons through onTabChanged(), or from derived classes through
 * changeTab(). On closing, the web view is first hidden and then destroyed, and the tap effect
 * that was switched off at the start returns.
 */
#include "Scripts/Common/WebView/AbstractWebViewPopup.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Common/WebView/AbstractWebViewPopupView.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/WebViewPopupTabReadStatus.h"
#include "Scripts/Widgets/Buttons/MorvekTabButton.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(AbstractWebViewPopup, m_category, m_tabPageArray, m_view, m_webViewController, m_titleImage)

Task<> AbstractWebViewPopup::onInitialize(CancellationToken)
{
    MorvekSceneManager::Instance()->SetTapEffect(false);
    answer(m_view->OnTabChangedObservable(), &AbstractWebViewPopup::onTabChanged);
    for (size_t i = 0; i < m_tabPageArray.size(); ++i) {
        AbstractWebViewPopupTab& tab = *m_tabPageArray[i];
        tab.Initialize(*m_webViewController, m_category, arguments());
        // Selected silently, because onTabChanged() is already subscribed and would reach tabs
        // that this loop hasn't initialized yet.
        if (tab.PageType() == arguments().PageType)
            m_view->Tabs().SetSelectedStatusWithoutNotify(int(i));
        // The same index serves pages and buttons, so there must be a button for each page.
        m_view->Tabs().MorvekTabButtonArray()[i]->SetNewArrivalMarkVisible(
            !WebViewPopupTabReadStatus::IsTabRead(tab.PageType()));
    }
    return {};
}

Task<> AbstractWebViewPopup::onReady(CancellationToken)
{
    // Initialize() left all tabs inactive, so this call is a real change and loads the first page.
    m_tabPageArray[size_t(m_view->Tabs().ButtonId)]->ToggleActive(true);
    return {};
}

Task<bool> AbstractWebViewPopup::onClosing(bool, CancellationToken)
{
    m_webViewController->Hide();
    co_return false;
}

Task<> AbstractWebViewPopup::onClose(bool, CancellationToken)
{
    MorvekSceneManager::Instance()->SetTapEffect(true);
    Destroy(m_webViewController);
    return {};
}

void AbstractWebViewPopup::onTabChanged(int inIndex)
{
    // Goes by index, not by old and new: from tab 2 to tab 0, tab 0 loads before tab 2 is switched
    // off. So onBecomeInactive() must not undo what the new tab has set in the shared web view.
    for (int i = 0; i < int(m_tabPageArray.size()); ++i)
        m_tabPageArray[size_t(i)]->ToggleActive(i == inIndex);
}

void AbstractWebViewPopup::changeTab(WebViewPage inPage, bool inNotifies)
{
    const std::optional<int> index = indexOfTab(inPage);
    // Without such a page, -1 matches no index and all tabs are switched off.
    onTabChanged(index.value_or(-1));
    if (!index)
        return;
    // If this leads back to onTabChanged(), the tabs are already in the right state and
    // ToggleActive() returns early.
    if (inNotifies)
        m_view->Tabs().SetSelectedStatus(*index);
    else
        m_view->Tabs().SetSelectedStatusWithoutNotify(*index);
}

void AbstractWebViewPopup::setTitleImage(std::string_view inPath, bool inIsPlatformSpecific)
{
    const std::string path = LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(inPath);
    m_titleImage->SetSprite(Resources::Load<Sprite>(AssetPathUtil::GetResourcesPopupPath(path, inIsPlatformSpecific)));
}

std::optional<int> AbstractWebViewPopup::indexOfTab(WebViewPage inPage) const
{
    for (size_t i = 0; i < m_tabPageArray.size(); ++i) {
        // If two tabs had the same page, the first would be found.
        if (m_tabPageArray[i]->PageType() == inPage)
            return int(i);
    }
    return {};
}

void AbstractWebViewPopup::hideTab(WebViewPage inPage)
{
    // The page stays in the array, so the indices of the other tabs still match their buttons.
    if (const std::optional<int> index = indexOfTab(inPage))
        m_view->Tabs().SetTabActive(*index, false);
}

}
