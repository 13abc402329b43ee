/*
 * Keeps what is known of the training journey in one static State and runs the scenes around it.
 * Replies fill it through SetInfo, the player's choice through SetLeaveData, and LeaveStart uses
 * up a departure before it plays its story. A return goes from OpenReturnConfirmPopup over the
 * question in offerReturn to ExecuteLeaveBack, which asks the server, shows the welcome, calls
 * Back and then clears the letter and the return data.
 */
#include "Scripts/Common/PlayerState/KiwameManager.h"

#include "Engine/Core/Static.h"
#include "Scripts/Api/Repository/HomeApiRepository.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/ApptimeManager.h"
#include "Scripts/Common/PlayerState/ItemData.h"
#include "Scripts/Common/PlayerState/SlotPolling.h"
#include "Scripts/Common/PlayerState/UserItemDataManager.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/Popups/ScrollEffectAnimation.h"
#include "Scripts/Common/Sound/MorvekSoundManager.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/MasterData/MasterTable/ConsumableMasterTable.h"
#include "Scripts/Story/AdvManager.h"

namespace Morvek {

namespace {

// Each part is empty until a reply or the player fills it. A departure has two places, so that a
// reply never overwrites the player's own choice.
struct State {
    std::optional<LeaveData> leave;
    std::optional<LeaveData> startedLeave;
    std::optional<LetterData> letter;
    std::optional<ReturnData> back;
};
Static<State> s_journey;

template<class Back>
void setBack(const Maybe<Back>& inBack)
{
    // Cleared first, since a reply without this record means that nobody is away.
    s_journey->back.reset();
    if (inBack)
        s_journey->back = {inBack->serial_id, ReadFinishTime(inBack->finished_at)};
}

// The arguments are taken by value because the caller doesn't wait: this coroutine outlives the
// call and needs its own copies.
Task<> offerReturn(int inSwordSerialId, KiwameManager::Callback inOnPreCallback,
                   KiwameManager::Callback inOnCompleteCallBack, CancellationToken inToken)
{
    namespace Words = LocalizationKeys::COMMON::TEXT;
    const std::string_view item = ConsumableMasterTable::GetData(ItemData::ID_RECALL)->Name;
    const int count = UserItemDataManager::GetItemNum(ItemData::ID_RECALL);
    if (count < 1) {
        co_await CommonPopupManager::Instance()->Create(
            Words::USEFUL_TOOL_NOT_ENOUGH, Format(LocalizationKeys::SCENE::CONQUEST::POPUP_SHOP_OPEN, item),
            CommonPopupType::Single, inToken);
        co_return;
    }
    CommonPopupData question(Words::USE_ITEM_TITLE, Format(LocalizationKeys::ADV::LEAVE::COMPOSITION_RETURN, item),
                             CommonPopupType::YesNo);
    // With 3 of the item left, this line reads 3 → 2.
    question.AppendText(Format("{} → {}", count, count - 1));
    if (co_await CommonPopupManager::Instance()->Ask(question, inToken))
        co_await KiwameManager::ExecuteLeaveBack(inSwordSerialId, ItemData::ID_RECALL, inOnPreCallback,
                                                 inOnCompleteCallBack, inToken);
}

}

void KiwameManager::SetInfo(const HomeStartUpApi::REvolution& inEvolution)
{
    // Only a record that is present is written, so an older letter or departure survives a reply
    // without one.
    if (inEvolution.letter)
        s_journey->letter = {inEvolution.letter->serial_id, inEvolution.letter->sword_id,
                             inEvolution.letter->letter_id};
    if (inEvolution.leave)
        s_journey->leave = {inEvolution.leave->sword_id, inEvolution.leave->serial_id};
    setBack(inEvolution.back);
}

void KiwameManager::SetInfo(const ControllerHome::REvolution& inEvolution) { setBack(inEvolution.back); }

bool KiwameManager::HasLeave() { return s_journey->leave.has_value(); }
bool KiwameManager::HasLetter() { return s_journey->letter.has_value(); }
bool KiwameManager::HasBack() { return s_journey->back.has_value(); }
bool KiwameManager::HasReturn() { return HasBack() && s_journey->back->IsReturn(ApptimeManager::Instance()->Now()); }

void KiwameManager::SetLeaveData(int inSwordId, int inSwordSerialId)
{
    s_journey->startedLeave = {inSwordId, inSwordSerialId};
}

// Empties only the place it took from, startedLeave before leave. With both filled, the first call
// gives the player's choice and the second the server's; a third gives nothing.
std::optional<LeaveData> KiwameManager::TakeLeaveData()
{
    return std::exchange(s_journey->startedLeave ? s_journey->startedLeave : s_journey->leave, std::nullopt);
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

Task<> KiwameManager::LeaveStart(int inTutorialGuideNo, CancellationToken inToken)
{
    // Throws std::bad_optional_access when nobody is about to leave, so check before the call.
    const LeaveData leave = TakeLeaveData().value();
    co_await AdvManager::PlayAdv(Make<AdvLeaveSwordSelectData>(leave.SwordId, leave.SerialId, inTutorialGuideNo),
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
    // Lives until the coroutine ends, whichever way it ends, and so covers the story as well.
    const BgmPriorityChangeRequest priority;
    MorvekSoundManager::StopBgmWithFadeOut(inToken).Forget();
    MorvekSoundManager::StopAllVoices();
    const HomeCheckBackApi check = co_await HomeApiRepository::CheckBack(inSwordSerialId, inItemId, inToken);
    // A refusal ends it here: nothing is played, Back isn't called, the stored data stays and the
    // second callback doesn't run.
    if (!check.is_back)
        co_return;
    co_await ScrollEffectAnimation::Play(
        Make<ScrollEffectAnimationArguments>(ScrollEffectConstants::AnimationType::Composition,
                                             ScrollEffectConstants::SituationType::Finish),
        inToken);
    co_await AdvManager::PlayAdv(
        Make<AdvUltimateEvolutionSwordData>(check.new_sword_id, check.old_sword_id, inOnPreCallback), inToken);
    // The stored data is cleared only after this reply; if the call throws, the letter and the
    // return stay.
    co_await HomeApiRepository::Back(inSwordSerialId, inItemId, inToken);
    ClearLetterData();
    clearBackData();
    if (inOnCompleteCallBack)
        inOnCompleteCallBack();
}

}
