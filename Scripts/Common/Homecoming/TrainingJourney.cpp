/*
 * Runs the farewell and the return of a sword in training. A return can begin with offerReturn,
 * which checks for the item and asks the player, or directly with ExecuteLeaveBack. That one asks
 * the server whether the sword may come back, plays scroll and story, and only then has the return
 * carried out. KiwameManager holds the shared state: LeaveStart takes its data from there, and a
 * completed return clears it.
 */
#include "Scripts/Common/Homecoming/TrainingJourney.h"

#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvLeaveSwordSelectData.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/Homecoming/ScrollEffectAnimation.h"
#include "Scripts/Common/ItemUse/ItemUsePopup.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Popups/GoToShopPopup.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

namespace CommonTerms = LocalizationKeys::COMMON::TEXT;

Task<> openGoToShopPopup(CancellationToken inToken)
{
    const std::string text = Format(LocalizationKeys::SCENE::CONQUEST::POPUP_SHOP_OPEN,
                                    UserItemDataManager::GetItem(ItemData::ID_RECALL).ItemName());
    return GoToShopPopup::Open(Make<GoToShopPopupArguments>(CommonTerms::USEFUL_TOOL_NOT_ENOUGH, text,
                                                            ShopCategoryType::Normal, NormalShopCategoryType::Order),
                               std::move(inToken));
}

// The callbacks come by value, so they outlive the caller while the popups are open.
Task<> offerReturn(int inSwordSerialId, TrainingJourney::Callback inOnPreCallback,
                   TrainingJourney::Callback inOnCompleteCallBack, CancellationToken inToken)
{
    // One item is the price. Without it the player is sent to the shop and the offer ends; after
    // buying he has to ask for the return again.
    const ItemIconAmountData item(ItemData::ID_RECALL, 1, false);
    if (!item.BeforeAfterAmountData.IsEnough) {
        co_await openGoToShopPopup(inToken);
        co_return;
    }
    const auto question = Make<ItemUsePopup::Argumets>(
        CommonTerms::USE_ITEM_TITLE, Format(LocalizationKeys::ADV::LEAVE::COMPOSITION_RETURN, item.Name),
        item.BeforeAfterAmountData, false);
    if (!co_await ItemUsePopup::Ask(question, inToken))
        co_return;
    co_await TrainingJourney::ExecuteLeaveBack(inSwordSerialId, ItemData::ID_RECALL, inOnPreCallback,
                                               inOnCompleteCallBack, inToken);
    // The scroll and the story end in the dark, and the caller's callback may have done nothing about it.
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // Lights the screen only if it is still black and no loading scene is active. A callback that
    // has faded in or begun to load a scene is not disturbed.
    if (scenes->IsBlackScreen() && !scenes->IsLoadingSceneActive)
        co_await scenes->Fade(SceneFadeType::In, inToken);
}

}

Task<> TrainingJourney::LeaveStart(int inTutorialGuideNo, CancellationToken inToken)
{
    const LeaveData leave = KiwameManager::TakeLeaveData();
    co_await AdvManager::PlayAdv(Make<AdvLeaveSwordSelectData>(leave.SwordId, leave.SerialId, false, inTutorialGuideNo),
                                 inToken);
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
}

void TrainingJourney::OpenReturnConfirmPopup(int inSwordSerialId, Callback inOnPreCallback,
                                             Callback inOnCompleteCallBack, CancellationToken inToken)
{
    // Not awaited: the caller goes on at once and learns of a completed return only by the
    // callbacks.
    offerReturn(inSwordSerialId, std::move(inOnPreCallback), std::move(inOnCompleteCallBack), std::move(inToken))
        .Forget();
}

Task<> TrainingJourney::ExecuteLeaveBack(int inSwordSerialId, int inItemId, Callback inOnPreCallback,
                                         Callback inOnCompleteCallBack, CancellationToken inToken)
{
    // Lives until the coroutine ends, and so covers the scroll and the story; each way out, an
    // early return or an exception too, destroys it.
    const BgmPriorityChangeRequest priority;
    MorvekSoundManager::StopBgmWithFadeOut(inToken).Forget();
    MorvekSoundManager::StopAllVoices();
    const HomeCheckBackApi check = co_await HomeApiRepository::CheckBack(inSwordSerialId, inItemId, inToken);
    // After a refusal there is no scroll, no story and no callback.
    if (!check.is_back)
        co_return;
    co_await ScrollEffectAnimation::Play(
        Make<ScrollEffectAnimationArguments>(ScrollEffectConstants::AnimationType::Composition,
                                             ScrollEffectConstants::SituationType::Finish),
        inToken);
    // The first callback is handed to the story and not called here.
    co_await AdvManager::PlayAdv(
        Make<AdvUltimateEvolutionSwordData>(check.new_sword_id, check.old_sword_id, false, nullptr, inOnPreCallback),
        inToken);
    // Sent only after the story. If the scroll or the story throws or is cancelled, the server
    // isn't told and KiwameManager keeps its data.
    co_await HomeApiRepository::Back(inSwordSerialId, inItemId, inToken);
    KiwameManager::ClearLetterData();
    KiwameManager::clearBackData();
    // Comes after the clearing, so the callback finds no old data. It may be empty, and calling an
    // empty std::function would throw.
    if (inOnCompleteCallBack)
        inOnCompleteCallBack();
}

}
