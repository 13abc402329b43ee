/*
 * Sets up the information popup on top of the common web popup, then answers two sources: messages
 * sent by the web page and presses of the linkage button. A message either loads the inquiry form
 * or hands the player's points back to the page as a script call. The button leaves the popup
 * altogether for another scene. Which tabs show depends on the language and on the arguments.
 */
#include "Scripts/Common/WebView/InformationPopup.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/EndedStream.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/Common/WebView/WebViewUtils.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(InformationPopupTab)
VIEW(InformationPopupView, m_linkageButton)
VIEW(InformationPopup)

Observable<Unit> InformationPopupView::OnLinkageButtonObservable() const
{
    if (m_linkageButton)
        return m_linkageButton->Clicked();
    return EndedStream<>(); // nobody sends
}

void InformationPopupView::ToggleLinkageButtonActive(bool inIsActive)
{
    if (m_linkageButton)
        m_linkageButton->GetGameObject().SetActive(inIsActive);
}

Task<> InformationPopup::onInitialize(CancellationToken inToken)
{
    co_await AbstractWebViewPopup::onInitialize(inToken);
    setTitleImage(AssetData::Common::WebviewPopup::INFORMATION_TITLE_PATH, true);
    // The cast is to a reference, so a layout with another kind of view throws std::bad_cast here
    // instead of failing later.
    auto& view = dynamic_cast<InformationPopupView&>(*m_view);
    view.ToggleLinkageButtonActive(arguments().ShowLinkageButton);
    answer(view.OnLinkageButtonObservable(), &InformationPopup::goToLinkage);
    answer(m_webViewController->MessageReceivedObservable(), &InformationPopup::onMessage);
    showTabs();
}

void InformationPopup::showTabs()
{
    if (MorvekLocalizeUtils::IsTaiwaneseLanguage())
        hideTab(WebViewPage::Information_Linkage);
    // No list leaves the tabs as they are. An empty list is different: no page is found in it, so
    // the loop switches off each tab.
    const auto& visible = arguments().VisibleTabs;
    if (!visible)
        return;
    // Relies on the pages standing in the same order as the buttons of the row, as one index
    // serves both.
    for (size_t i = 0; i < m_tabPageArray.size(); ++i) {
        const auto page = InformationPage(m_tabPageArray[i]->PageType());
        m_view->Tabs().SetTabActive(int(i), Contains(*visible, page));
    }
}

void InformationPopup::onMessage(const IWebViewMessage& inMessage)
{
    if (inMessage.Path() == "mail") {
        // Without an address the page that sent the message stays.
        if (const std::string form = WebViewUtils::GetInquiryFormUrl(); !form.empty())
            m_webViewController->LoadRawUrl(form);
    } else if (inMessage.Path() == "koshuGold") {
        // Read when the page asks, not when the popup opens. With Point 300 and FreePoint 50 the
        // page runs setPoint(300,50).
        const PlayerData& player = PlayerData::Current();
        m_webViewController->RunJavaScript(Format("setPoint({},{})", player.Point, player.FreePoint));
    }
}

Task<> InformationPopup::goToLinkage(CancellationToken inToken)
{
    // Copied out of the arguments first, because closing all popups closes this one too.
    const auto next = Make<LinkageArguments>(arguments().IsExistingUser, arguments().ReturnPlace, false);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    // Gets an empty token, so a cancel of inToken can't break off the closing. Nothing after it
    // touches this popup's members.
    co_await PopupManager::Instance()->CloseAll({});
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::Linkage, Shared<SceneArguments>(next));
}

}
