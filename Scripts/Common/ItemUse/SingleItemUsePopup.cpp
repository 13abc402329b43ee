/*
 * Asks whether a given number of one item shall be used, and answers with a bool or leaves the
 * closing to the caller. onInitialize sets the texts, waits for the icon and then calls showItem,
 * which compares the owned count with the cost and sets up the buttons. Deciding and declining
 * each follow their own flag in the arguments: closing with an answer, or just sending an event. A
 * purchase made from here leads back to showItem, so the buttons follow the new count.
 */
#include "Scripts/Common/ItemUse/SingleItemUsePopup.h"

#include "Engine/UI/Text.h"
#include "Scripts/Common/ItemUse/ItemPurchase.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"
#include "Scripts/Widgets/IconWarningMessage.h"
#include "Scripts/Widgets/Items/ItemIconHorizontal.h"

namespace Morvek {

VIEW(SingleItemUsePopup, m_titleText, m_mainText, m_warningMessage, m_itemIconView, m_completeButton,
     m_closeOverrideButton, m_closeBackgroundButton)

SingleItemUsePopupArguments::SingleItemUsePopupArguments(std::string inTitleText, std::string inMainText, int inItemId,
                                                         std::string inWarningText, bool inIsAutoDestroyOnDecide,
                                                         bool inIsAutoDestroyOnClose, int inUseNum)
    : TitleText(std::move(inTitleText)), MainText(std::move(inMainText)), WarningText(std::move(inWarningText)),
      ItemData(UserItemDataManager::GetItem(inItemId)), IsAutoDestroyOnDecide(inIsAutoDestroyOnDecide),
      IsAutoDestroyOnClose(inIsAutoDestroyOnClose), UseNum(inUseNum)
{
}

void SingleItemUsePopup::onAwake()
{
    answer(m_itemIconView->OnClickBuyButtonObservable(), &SingleItemUsePopup::openPurchasePopup);
    answer(m_completeButton, &SingleItemUsePopup::decide);
    // Both ways of closing share one handler, so a tap on the background counts as declining too.
    answer(m_closeOverrideButton, &SingleItemUsePopup::decline);
    answer(m_closeBackgroundButton, &SingleItemUsePopup::decline);
}

Task<> SingleItemUsePopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    m_titleText->SetText(inArguments->TitleText);
    UpdateText(inArguments->MainText, inArguments->WarningText);
    std::vector<Asset> icon;
    CommonItemManager::Instance()->AddCommonItemBundles(icon, inArguments->ItemData.ItemId, ItemType::CONSUMABLES,
                                                        SizeCategory::L);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(icon), inToken);
    showItem();
}

void SingleItemUsePopup::UpdateText(const std::string& inMainText, const std::string& inWarningText)
{
    m_mainText->SetText(inMainText);
    // The warning is switched both ways, so a later call with an empty text hides one that was
    // shown before.
    m_warningMessage->SetActive(!inWarningText.empty());
    m_warningMessage->SetText(inWarningText);
}

void SingleItemUsePopup::showItem()
{
    const UserItemData item = UserItemDataManager::GetItem(m_arguments->ItemData.ItemId); // as many as there are now
    // With a UseNum of 3 and 5 owned, the item is usable and the view is given a use of 3. With 2
    // owned, it is given 0, the amount afterwards is hidden and the complete button can't be
    // tapped.
    const bool isUsable = item.Num >= m_arguments->UseNum;
    const bool isOnQuestMap = MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::QuestMap);
    m_completeButton->SetInteractable(isUsable);
    m_itemIconView->SetBeforeAfter({item, isUsable ? m_arguments->UseNum : 0, !isUsable, true}, false);
    m_itemIconView->SetShowAfter(isUsable);
    m_itemIconView->SetAvailableSelectButton(false);
    // Off the quest map, a player with too few sees neither a shop button nor a complete button
    // that works, and can only decline.
    m_itemIconView->SetActiveShopButton(!isUsable && isOnQuestMap);
    // The row's own use button stays hidden, as the complete button does that job here.
    m_itemIconView->SetActiveUseButton(false);
}

void SingleItemUsePopup::decide()
{
    // Without the flag, closeWith is not called and each tap sends the event while the popup stays
    // open. With it, the event is sent only if closeWith succeeds.
    if (!m_arguments->IsAutoDestroyOnDecide || closeWith(true))
        m_onPressDecideButtonSubject.Send();
}

void SingleItemUsePopup::decline()
{
    // A popup that closes itself sends no close event; its caller learns of the refusal from the
    // answer false.
    if (m_arguments->IsAutoDestroyOnClose)
        closeWith(false);
    else
        m_onPressCloseButtonSubject.Send();
}

Task<> SingleItemUsePopup::openPurchasePopup(CancellationToken inToken)
{
    const auto refresh = [this] {
        // This also runs after a purchase that failed, so subscribers must not take the event as
        // proof that the count has grown.
        m_onPurchaseRefreshSubject.Send();
        showItem();
    };
    return OfferItemPurchase(m_arguments->ItemData.ItemId, refresh, std::move(inToken));
}

}
