/*
 * Runs the exchange screen: it loads the offer, opens the requested tabs, and carries a purchase
 * from the button through the server's reply to the refreshed price. The model holds the
 * selection, the view draws tabs and prices, and the content controller switches panels, while the
 * handlers here pass changes between them. The start has a fixed order, since the arguments can be
 * checked and the icons chosen only after the index call. Tab presses are turned back until the
 * start is over.
 */
#include "Scripts/Scenes/Exchange/ExchangeScene.h"

#include "Engine/Core/Finally.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/Exchange/ExchangeConfirmPopup.h"
#include "Scripts/Scenes/Exchange/Contents/AbstractExchangeContent.h"
#include "Scripts/Scenes/Exchange/ExchangeSceneView.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

VIEW(ExchangeScene, m_contentController, m_view)

namespace {

namespace Terms = LocalizationKeys::SCENE::EXCHANGE;

Task<> tellThatItHasEnded(CancellationToken inToken)
{
    return CommonPopupManager::Instance()->Tell(Terms::POPUP_END_TITLE, Terms::POPUP_END, std::move(inToken));
}

// With empty arguments the scene starts on Walk and Sword, because ValidationArgs falls back to
// them.
void reload(Shared<ExchangeSceneArguments> inArguments)
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Exchange, std::move(inArguments), true);
}

}

Task<> ExchangeScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    m_view->InitializeHeader();
    co_await m_model->CallIndexApi(token);
    // Null when the scene was opened without arguments or with those of another type, which
    // ValidationArgs accepts. It is kept beside the valid one so that the two can be compared
    // further down.
    const Shared<Arguments> passed = dynamic_cast<Arguments*>(inArguments.Get());
    const Shared<Arguments> valid = m_model->ValidationArgs(passed);
    co_await bundleLoad(token);

    m_model->SelectedLeftTab = valid->InitLeftTab;
    m_model->SelectedContentTab = valid->InitTopTab;
    m_view->ShowTabs(*m_model);
    co_await m_contentController->Initialize(Make<ExchangeContentInitParam>(m_model), token);
    co_await WhenAll({m_contentController->SwitchContent(int(valid->InitTopTab), valid->ContentArguments, true, token),
                      preInitializeSceneAnimation(token)});
    // A selection made while the panel was being activated came before listen() subscribed, so the
    // price is drawn here directly.
    updateSelectedItemToInfo();
    listen();
    co_await showSceneAnimation(token);

    // For example, a request for LimitedTime and Furniture with no limited data in the reply
    // becomes Walk and Sword, and the player is told.
    if (passed && passed->InitLeftTab == LeftTabType::LimitedTime && valid->InitLeftTab != LeftTabType::LimitedTime)
        co_await tellThatItHasEnded(token);
    co_await m_model->CheckAndPlayGuide(token);
    // Cleared last, so a press during the guide is also taken back by changeTabs.
    m_model->IsSceneInitializing = false;
}

Task<> ExchangeScene::MorvekSceneExit(CancellationToken inToken)
{
    MorvekSoundManager::StopAllVoices();
    return m_contentController->Terminate(inToken);
}

// Needs the index reply, since the items it requires as payment name the icons to load.
Task<> ExchangeScene::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> icons;
    for (const auto& [key, seal] : m_model->IndexApiResponse().possession_requirement_item)
        CommonItemManager::Instance()->AddCommonItemBundles(icons, seal.item_id, ItemType::CONSUMABLES,
                                                            SizeCategory::L);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(icons), inToken);
    co_await AbstractScene::bundleLoad(inToken);
}

void ExchangeScene::listen()
{
    answer(m_view->OnContentTabButtonPressedObservable(),
           [this](int tab) { changeTabs(m_model->SelectedLeftTab, TopTabType(tab), DestroyToken()).Forget(); });
    // A change of seal kind starts again at the swords, whichever goods were shown.
    answer(m_view->OnLeftTabButtonPressedObservable(),
           [this](int tab) { changeTabs(LeftTabType(tab), TopTabType::Sword, DestroyToken()).Forget(); });
    answer(m_model->OnSelectedItemChangedObservable(), &ExchangeScene::updateSelectedItemToInfo);
    answer(m_view->OnExchangeButtonClickObservable(), &ExchangeScene::openConfirmPopup);
    answer(MorvekEvents::OnItemReceivedObservable(), &ExchangeScene::onItemReceived);
}

Task<> ExchangeScene::changeTabs(LeftTabType inLeftTab, TopTabType inTopTab, CancellationToken inToken)
{
    if (m_model->IsSceneInitializing) {
        m_view->ShowTabs(*m_model); // takes the press back
        co_return;
    }
    m_model->SelectedLeftTab = inLeftTab;
    // exchange() stores the new tab and hands back the old one. From Walk and Sword, pressing
    // LimitedTime gives true and the active panel changes its list in place; pressing Furniture
    // gives false and the panels are switched.
    const bool isSamePanel = std::exchange(m_model->SelectedContentTab, inTopTab) == inTopTab;
    m_view->ShowTabs(*m_model);
    if (isSamePanel)
        m_contentController->ActiveContent()->ChangeLeftTab();
    else
        co_await m_contentController->SwitchContent(int(inTopTab), false, inToken);
    co_await m_model->CheckAndPlayGuide(inToken);
}

void ExchangeScene::updateSelectedItemToInfo() { m_view->ShowPrice(*m_model); }

// The gift box and the missions open over this screen too.
void ExchangeScene::onItemReceived(int inItemTypeFlags)
{
    // Furniture is tested first, so when both flags are set the reload takes the place of the
    // smaller refresh.
    if (inItemTypeFlags & ItemTypeFlag::Furniture) {
        reload(Make<Arguments>(m_model->SelectedLeftTab, m_model->SelectedContentTab));
    } else if (inItemTypeFlags & ItemTypeFlag::Consumables) {
        m_contentController->ActiveContent()->OnItemReceived();
        updateSelectedItemToInfo();
    }
}

Task<> ExchangeScene::openConfirmPopup(CancellationToken inToken)
{
    // value() throws when nothing is selected; ShowPrice enables the button only for a selected
    // entry whose seals suffice. The entry is a copy, so it stays the same while the popup is
    // open.
    const ExchangeSceneModel::Entry entry = m_model->SelectedEntry().value();
    const ItemIconAmountData seals(entry.requirement_item_id, entry.requirement_item_num, false);
    const auto question =
        Make<ExchangeConfirmPopupArguments>(Terms::EXCHANGE_TEXT, Terms::POPUP_TRADE_MESSAGE, entry.name,
                                            Format(Terms::POPUP_AFTER_POSSESSION_NUM, seals.Name), seals,
                                            ExchangeConfirmPopupArguments::ExchangeCostType::Seal);
    if (co_await ExchangeConfirmPopup::Ask(question, inToken))
        co_await executeExchange(entry, inToken);
}

Task<> ExchangeScene::executeExchange(ExchangeSceneModel::Entry inEntry, CancellationToken inToken)
{
    MorvekSoundManager::StopAllVoices();
    const ExchangeBuyApi reply = co_await m_model->CallExchangeApi(inToken);
    if (!reply.is_exchange) {
        co_await tellThatItHasEnded(inToken);
        reload({});
        co_return;
    }
    // It is paid for, however the sword's story ends.
    const Finally refresh([&] {
        // After cancellation the panel and the view may already be gone, so they are left alone.
        if (inToken.IsCancelled())
            return;
        m_contentController->ActiveContent()->NotifyActiveTabItemExchange(inEntry);
        updateSelectedItemToInfo();
    });

    CommonPopupData done(Terms::EXCHANGE_TEXT, Terms::POPUP_TRADE_ENDMESSAGE, CommonPopupType::Single);
    if (m_model->SelectedContentTab == TopTabType::UsefulTool)
        done.AppendWarningText(Terms::POPUP_AFTER_ITEM_TEXT);
    if (m_model->SelectedContentTab == TopTabType::Sword) {
        done.AppendWarningText(Terms::POPUP_AFTER_SWORD_TEXT);
        // Lives to the end of this block, so it covers the story but not the closing popup.
        const BgmVolumeChangeScope quiet(inToken);
        co_await AdvManager::PlayAdv(
            Make<AdvGetSwordData>(inEntry.item_id, reply.is_new_sword, reply.is_first_get_sword), inToken);
    }
    co_await CommonPopupManager::Instance()->Create(done, inToken);
}

}
