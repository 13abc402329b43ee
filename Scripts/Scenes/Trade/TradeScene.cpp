/*
 * Builds the trade screen and switches between the seasonal tab and that of an event. The model's
 * data comes first, because the seasonal tab and bundleLoad both read it; bundleLoad then clones
 * the event's tab, if there is an event, and the start tab is chosen from what exists. Later
 * choices in the tab view go through setActiveTab as well, each followed by the tutorial of the
 * chosen tab.
 */
#include "Scripts/Scenes/Trade/TradeScene.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Trade/AbstractTradeTab.h"
#include "Scripts/Scenes/Trade/TradeTabView.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

VIEW(TradeScene, m_header, m_tabView, m_eventRootGO, m_tradeTab)

namespace {

namespace Terms = LocalizationKeys::EVENT::EDO;
constexpr TermKey EVENT_OVER_TITLE = Terms::BOX_DISPLAY_RETURN_TO_TITLE_POPUP_TITLE;
constexpr TermKey EVENT_OVER_TEXT = Terms::BOX_DISPLAY_RETURN_TO_TITLE_POPUP;

}

Task<> TradeScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    // The request and the animation's preparation run side by side, and both must be done before
    // the tabs are built.
    co_await WhenAll({m_model->CreateData(token), preInitializeSceneAnimation(token)});
    co_await m_tradeTab->Initialize(m_model, token);
    co_await bundleLoad(token);
    initializeCommon();
    // Set by the callback in bundleLoad, so it is empty without an event and also when its prefab
    // didn't arrive.
    if (m_eventTab)
        co_await m_eventTab->Initialize(m_model, token);
    else
        m_tabView->ToggleEventTabActive(false);

    // Null without arguments or with those of another scene, which then counts as no wish for a
    // tab.
    const auto* const arguments = dynamic_cast<Arguments*>(inArguments.Get());
    const bool isEventWanted = arguments && arguments->StartTab == TradeTabType::Event;
    // The event was asked for but isn't there. The screen is left before its opening animation,
    // with only the popup to go on from.
    if (isEventWanted && !m_eventTab) {
        co_await CommonPopupManager::Instance()->ShowReturnToTitlePopup(EVENT_OVER_TITLE, EVENT_OVER_TEXT, token);
        co_return;
    }
    // With both on offer and no wish the seasons come first. With an event but no season it is the
    // event, and with neither the seasonal tab, which then shows itself closed.
    const bool isEventFirst = isEventWanted || (m_eventTab && !m_model->Data.SeasonData.IsTradeAvailable());
    const TradeTabType start = isEventFirst ? TradeTabType::Event : TradeTabType::Trade;
    m_tabView->InitializeTradeTabs(start);
    const Ref<AbstractTradeTab> tab = &setActiveTab(start);
    co_await showSceneAnimation(token);
    co_await tab->PlayTutorial(token);
}

Task<> TradeScene::bundleLoad(CancellationToken inToken)
{
    if (m_model->IsEvent()) {
        std::vector<Asset> assets;
        // The scene may be gone by the time the prefab arrives, so the callback checks its
        // reference before it touches a member.
        assets.emplace_back(m_model->EventModel->EventTabPrefabPath(), [self = Ref(this)](GameObject* view) {
            if (self && view)
                self->m_eventTab = Clone(*view, self->m_eventRootGO.Get()).GetComponent<AbstractTradeTab>();
        });
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    }
    co_await AbstractScene::bundleLoad(inToken);
}

void TradeScene::initializeCommon()
{
    m_header->InitializeHeader();
    m_header->OrientationButton().SetLink(LinkParams::Trade::Info);
    // Nobody waits for this tutorial; the scene's token ends it. The one of the start tab is
    // played by MorvekSceneStart, after the opening animation.
    answer(m_tabView->OnSelectTradeTypeObservable(),
           [this](int tab) { setActiveTab(TradeTabType(tab)).PlayTutorial(DestroyToken()).Forget(); });
}

AbstractTradeTab& TradeScene::setActiveTab(TradeTabType inTab)
{
    const bool isEvent = inTab == TradeTabType::Event;
    m_tradeTab->SetActive(!isEvent);
    if (m_eventTab)
        m_eventTab->SetActive(isEvent);
    // The event may be asked for only while m_eventTab is set. MorvekSceneStart checks that for
    // the start tab, and switches the event's tab off when there is none.
    AbstractTradeTab& tab = isEvent ? *m_eventTab : *m_tradeTab;
    m_header->SetSimpleText(tab.SimpleText());
    return tab;
}

}
