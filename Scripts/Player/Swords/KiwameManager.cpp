#include "Scripts/Player/Swords/KiwameManager.h"

#include "Engine/Core/Static.h"
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvLeaveSwordSelectData.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/Homecoming/ScrollEffectAnimation.h"
#include "Scripts/Common/ItemUse/ItemUsePopup.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Popups/GoToShopPopup.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

static const ResetHook s_journeyReset {ResetHook::Moment::Restart, KiwameManager::Reset};

namespace {

struct Journey {
    std::optional<LeaveData> leave;
    std::optional<LeaveData> startedLeave;
    std::optional<LetterData> letter;
    std::optional<ReturnData> back;
};
Static<Journey> s_journey;

namespace CommonTerms = LocalizationKeys::COMMON::TEXT;

Task<> openGoToShopPopup(CancellationToken inToken)
{
    const std::string text = Format(LocalizationKeys::SCENE::CONQUEST::POPUP_SHOP_OPEN,
                                    UserItemDataManager::GetItem(ItemData::ID_RECALL).ItemName());
    return GoToShopPopup::Open(Make<GoToShopPopupArguments>(CommonTerms::USEFUL_TOOL_NOT_ENOUGH, text,
                                                            ShopCategoryType::Normal, NormalShopCategoryType::Order),
                               std::move(inToken));
}

Task<> offerReturn(int inSwordSerialId, KiwameManager::Callback inOnPreCallback,
                   KiwameManager::Callback inOnCompleteCallBack, CancellationToken inToken)
{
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
    co_await KiwameManager::ExecuteLeaveBack(inSwordSerialId, ItemData::ID_RECALL, inOnPreCallback,
                                             inOnCompleteCallBack, inToken);
    // The scroll and the story end in the dark, and the caller's callback may have done nothing about it.
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    if (scenes->IsBlackScreen() && !scenes->IsLoadingSceneActive)
        co_await scenes->Fade(SceneFadeType::In, inToken);
}

}

void KiwameManager::SetInfo(const HomeStartUpApi::REvolution& inEvolution)
{
    if (inEvolution.letter)
        s_journey->letter.emplace(*inEvolution.letter);
    if (inEvolution.leave)
        s_journey->leave.emplace(*inEvolution.leave);
    SetInfo(static_cast<const ControllerHome::REvolution&>(inEvolution));
}

void KiwameManager::SetInfo(const ControllerHome::REvolution& inEvolution)
{
    clearBackData();
    if (inEvolution.back)
        s_journey->back.emplace(*inEvolution.back);
}

bool KiwameManager::HasLeave() { return s_journey->leave.has_value(); }
bool KiwameManager::HasLetter() { return s_journey->letter.has_value(); }
bool KiwameManager::HasBack() { return s_journey->back.has_value(); }
bool KiwameManager::HasReturn() { return HasBack() && s_journey->back->IsReturn(ApptimeManager::Instance()->Now()); }

void KiwameManager::SetLeaveData(int inSwordId, int inSwordSerialId)
{
    s_journey->startedLeave.emplace(inSwordId, inSwordSerialId);
}

void KiwameManager::ClearLeaveData()
{
    s_journey->startedLeave.reset();
    s_journey->leave.reset();
}

const std::optional<LetterData>& KiwameManager::GetLetterData() { return s_journey->letter; }
void KiwameManager::ClearLetterData() { s_journey->letter.reset(); }
const std::optional<ReturnData>& KiwameManager::GetReturnData() { return s_journey->back; }
void KiwameManager::clearBackData() { s_journey->back.reset(); }

void KiwameManager::Reset() { *s_journey = {}; }

Task<> KiwameManager::LeaveStart(int inTutorialGuideNo, CancellationToken inToken)
{
    std::optional<LeaveData>& next = s_journey->startedLeave ? s_journey->startedLeave : s_journey->leave;
    const LeaveData leave = std::exchange(next, std::nullopt).value();
    co_await AdvManager::PlayAdv(Make<AdvLeaveSwordSelectData>(leave.SwordId, leave.SerialId, false, inTutorialGuideNo),
                                 inToken);
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
}

void KiwameManager::OpenReturnConfirmPopup(int inSwordSerialId, Callback inOnPreCallback, Callback inOnCompleteCallBack,
                                           CancellationToken inToken)
{
    offerReturn(inSwordSerialId, std::move(inOnPreCallback), std::move(inOnCompleteCallBack), std::move(inToken))
        .Forget();
}

Task<> KiwameManager::ExecuteLeaveBack(int inSwordSerialId, int inItemId, Callback inOnPreCallback,
                                       Callback inOnCompleteCallBack, CancellationToken inToken)
{
    const BgmPriorityChangeRequest priority;
    MorvekSoundManager::StopBgmWithFadeOut(inToken).Forget();
    MorvekSoundManager::StopAllVoices();
    const HomeCheckBackApi check = co_await HomeApiRepository::CheckBack(inSwordSerialId, inItemId, inToken);
    if (!check.is_back)
        co_return;
    co_await ScrollEffectAnimation::Play(
        Make<ScrollEffectAnimationArguments>(ScrollEffectConstants::AnimationType::Composition,
                                             ScrollEffectConstants::SituationType::Finish),
        inToken);
    co_await AdvManager::PlayAdv(
        Make<AdvUltimateEvolutionSwordData>(check.new_sword_id, check.old_sword_id, false, nullptr, inOnPreCallback),
        inToken);
    co_await HomeApiRepository::Back(inSwordSerialId, inItemId, inToken);
    ClearLetterData();
    clearBackData();
    if (inOnCompleteCallBack)
        inOnCompleteCallBack();
}

}
