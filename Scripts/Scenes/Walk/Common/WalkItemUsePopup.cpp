/*
 * Shows an item with its count before and after use, and offers either to use it or, when too few
 * are held, to go and buy more. Ask creates the popup, keeps the last result sent and returns it
 * after the closing. Initialize must come before Open, which loads the icon, fills the view and
 * only then shows the popup. A purchase takes a second dialog, whose yes comes back here through
 * finish().
 */
#include "Scripts/Scenes/Walk/Common/WalkItemUsePopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Scenes/Walk/Common/IPopupManager.h"
#include "Scripts/Scenes/Walk/Common/WalkCommonPopup.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(WalkItemUsePopup, m_titleText, m_subTitleText, m_itemImage, m_nameText, m_descriptionText, m_beforeNumText,
     m_afterNumText, m_noButton, m_yesButton, m_closeButton, m_purchaseButton, m_backGroundButton, m_purchaseRootGO)

Task<WalkItemUsePopup::Result> WalkItemUsePopup::Ask(Arguments inArgs, CancellationToken inToken)
{
    const auto popup = co_await inArgs.ServiceLocator->Get<IPopupManager>().Create(WalkPopupInfo::ITEM_USE, inToken);
    popup->Initialize(inArgs);
    // Cancel is the answer if the popup closes without sending a result.
    const auto answer = std::make_shared<Result>(Result::Cancel);
    popup->OnResultObservable().Subscribe(*popup, [answer](const Result& result) { *answer = result; });
    co_await popup->UntilClosed(popup->Open(inToken), inToken);
    co_return *answer;
}

void WalkItemUsePopup::Initialize(Arguments inArgs)
{
    const ConsumableMaster* const item = ConsumableMasterTable::GetData(inArgs.ItemId);
    // Checked before any member is set or any button connected, so an unknown id leaves the popup
    // untouched.
    if (!item)
        throw std::invalid_argument(Format("There is no item {}", inArgs.ItemId)); // the player has been told
    m_itemName = item->Name;
    m_itemDescription = item->Description;
    // Moved only now, after the id has served for the lookup above.
    m_arguments = std::move(inArgs);
    m_assetLoader = Make<AssetLoadController>();
    m_assetLoader->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());

    answer(m_yesButton, [this] {
        play(WalkSeType::Decision);
        finish(Result::Use);
    });
    for (const Ref<Button>& button : {m_noButton, m_closeButton, m_backGroundButton}) {
        answer(button, [this] {
            play(WalkSeType::CancelOrClose);
            finish(Result::Cancel);
        });
    }
    // This handler returns its task and takes a token, since it has to create and open another
    // popup; the others finish at once.
    answer(m_purchaseButton, [this](const CancellationToken& token) {
        play(WalkSeType::Decision);
        return openShopConfirm(token);
    });
}

void WalkItemUsePopup::play(WalkSeType inSound) const
{
    m_arguments.ServiceLocator->Get<IWalkSoundPlayer>().PlaySE(inSound);
}

Task<> WalkItemUsePopup::Open(CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    // Loading the icon comes before open() takes its own lock, so this one keeps touches out
    // during the load as well.
    const InputLock lock;
    // Awaited before the popup is activated, so it never appears with its picture still missing.
    m_itemImage->SetSprite(co_await loadIcon(linked.Token()));
    updateView();
    co_await open(linked.Token());
}

Task<Ref<Sprite>> WalkItemUsePopup::loadIcon(CancellationToken inToken)
{
    return m_assetLoader->LoadAsset<Sprite>(
        CommonItemManager::GetIconSpriteAssetPath(m_arguments.ItemId, m_arguments.ItemType, SizeCategory::L),
        std::move(inToken));
}

void WalkItemUsePopup::updateView()
{
    // Decides the whole view: titles, yes button and purchase part all follow from it. With 3 held
    // and 1 needed the item can be used; with 0 held the purchase texts appear.
    const bool canUse = m_arguments.CanUseItem();
    m_titleText->SetText(StringExtensions::ToFormat(
        canUse ? Terms::ITEM_USE_CONFIRM_TITLE : Terms::ITEM_USE_PURCHASE_TITLE, m_itemName));
    m_subTitleText->SetText(StringExtensions::ToFormat(
        canUse ? Terms::ITEM_USE_CONFIRM_SUB_TITLE : Terms::ITEM_USE_PURCHASE_SUB_TITLE, m_itemName));
    m_nameText->SetText(m_itemName);
    m_descriptionText->SetText(m_itemDescription);
    m_beforeNumText->SetText(std::to_string(m_arguments.ItemNum));
    // Never below zero: 3 held and 1 used shows 2, while 0 held and 1 needed shows 0 instead of
    // -1.
    m_afterNumText->SetText(std::to_string(std::max(m_arguments.ItemNum - m_arguments.UseNum, 0)));
    m_yesButton->GetGameObject().SetActive(canUse);
    m_purchaseRootGO->SetActive(!canUse);
}

// The result is sent first, so Ask has stored it when the closed event ends its wait.
void WalkItemUsePopup::finish(Result inResult)
{
    m_resultSubject.Send(inResult);
    close();
}

// This popup stays open behind the question, and after a no.
Task<> WalkItemUsePopup::openShopConfirm(CancellationToken inToken)
{
    const Shared<IServiceLocator> services = m_arguments.ServiceLocator;
    const Ref<WalkCommonPopup> question =
        co_await services->Get<IPopupManager>().Create(WalkPopupInfo::COMMON, inToken);
    question->Initialize(services, Terms::SHOP_CONFIRM_TITLE, Terms::SHOP_CONFIRM_MESSAGE,
                         WalkCommonPopup::ButtonType::YesNo);
    // The question can outlive this popup, so the handler holds a Ref and checks it before calling
    // finish(). A no has no handler here: only the question closes.
    question->OnConfirmedObservable().Subscribe(*question, [self = Ref(this)](const Unit&) {
        if (self)
            self->finish(Result::Purchase);
    });
    // Waits for the question to open, not for its answer, which arrives through the subscription
    // above.
    co_await question->Open(inToken);
}

// Runs when the popup is already hidden, so the icon is not released while it can still be seen.
void WalkItemUsePopup::onClosed() { m_assetLoader->Dispose(); }

}
