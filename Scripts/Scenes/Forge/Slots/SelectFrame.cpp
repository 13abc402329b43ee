/*
 * Carries one slot from its waiting state to the handing over of its swords. A change of state
 * calls refresh, which picks the visible parts and buttons, while UpdateTime moves the slot's data
 * on and redraws the clock. Finished swords are fetched through complete; with help items the way
 * leads through askForHelp and finishWithHelp. Both ways end in introduce, which adds the swords,
 * presents them and frees the slot. Meanwhile IsBusy is set in the ForgeData that the slots share,
 * which turns away a new selection, completion or request for help.
 */
#include "Scripts/Scenes/Forge/Slots/SelectFrame.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/Swords/ForgeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/ItemUse/ItemUseTimeCountPopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Scenes/Forge/Arrival/ForgeGetAdvManager.h"
#include "Scripts/Scenes/Forge/ForgeDialogs.h"
#include "Scripts/Scenes/Forge/Slots/ForgeClock.h"
#include "Scripts/Scenes/Forge/Slots/MultipleProgressPopup.h"
#include "Scripts/System/Arguments/ShopSceneArguments.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

VIEW(SelectFrame, m_stateContents, m_multipleStateGO, m_clock, m_extensionButton, m_selectForgeButton,
     m_selectMultipleForgeButton, m_multipleForgeStateButton, m_helpButton, m_completeButton, m_helpUseAnimator)

constexpr auto FORGE_NOTICE = LocalNotificationManager::Category::FORGE;

void SelectFrame::Initialize(Shared<ForgeData> inForgeData, Shared<ForgeFrameData> inSlot,
                             Ref<ForgeGetAdvManager> inArrivals)
{
    m_forgeData = std::move(inForgeData);
    m_slot = std::move(inSlot);
    m_forgeGetAdvManager = inArrivals;
    // The state that is sent goes unused, because refresh reads it from the slot itself.
    m_slot->ForgeStateObservable().Subscribe(*this, [this](State) { refresh(); });

    answer(m_extensionButton, [] { goToShop(); });
    answer(m_completeButton, &SelectFrame::complete);
    answer(m_helpButton, &SelectFrame::askForHelp);
    // The finishing times are read at the press, not when the frame is set up.
    answer(m_multipleForgeStateButton, [this] {
        PopupManager::Instance()->Create(PopupInfoConstants::Forge::MULTIPLE_PROGRESS,
                                         Make<MultipleProgressPopup::Arguments>(m_slot->ForgeSwordTimeList()));
    });
}

void SelectFrame::UpdateTime() const
{
    if (!m_slot)
        return;
    // Comes before the state is read, so that the clock already follows a change made here.
    m_slot->Update();
    // Relies on the order of the states: from Forge on the clock gets a time, and below that it
    // shows the hyphen.
    const bool isWorking = m_slot->ForgeFrameState() >= State::Forge;
    m_clock->Show(isWorking ? std::optional(m_slot->RemainTime()) : std::nullopt);
}

void SelectFrame::refresh() const
{
    const State state = m_slot->ForgeFrameState();
    // The place in the list is the number of the state, so the parts must stand in the order of
    // the enum, beginning with 0.
    for (size_t index = 0; index < m_stateContents.size(); ++index)
        m_stateContents[index]->SetActive(State(index) == state);
    m_multipleStateGO->SetActive(m_slot->IsMultiple() && state >= State::Forge);
    UpdateTime();

    // In the tutorial a help item finishes the sword, however long the player has waited.
    const bool isFinished = state == State::Finish;
    m_helpButton->GetGameObject().SetActive(state == State::Forge
                                            || (isFinished && !ForgeData::IsTutorialForgeComplete()));
    // Fetching waits for the whole tutorial to be over, whereas the help button goes by its
    // forging alone.
    m_completeButton->GetGameObject().SetActive(isFinished && ForgeData::IsTutorialComplete());
    m_multipleForgeStateButton->GetGameObject().SetActive(state == State::Forge && m_slot->IsMultiple());
    if (isFinished)
        onFinished();
}

void SelectFrame::onFinished() const
{
    // The voice must not cut into another one, nor into the presentation of swords that were just
    // fetched.
    if (!MorvekSoundManager::IsPlayingVoice() && !m_forgeGetAdvManager->IsPlayingForgeGetAdv())
        MorvekSoundManager::PlayVoice(m_forgeData->CompleteVoice);
    if (ForgeData::IsTutorialComplete())
        LocalNotificationManager::Cancel(FORGE_NOTICE, m_slot->SlotIndex);
}

void SelectFrame::goToShop()
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(
        MorvekScene::Shop, Make<ShopSceneArguments>(NormalShopCategoryType::IncreaseSlot), true);
}

// ---- When the time is up.

Task<> SelectFrame::complete(CancellationToken inToken)
{
    if (m_forgeData->IsBusy)
        co_return;
    // Asked before the request, since the swords are added as soon as the reply is there.
    if (!m_forgeData->HasRoom(m_slot->IsMultiple()))
        co_return co_await ForgeDialogs::TellNoRoomToComplete(inToken);
    m_forgeData->IsBusy = true;
    // Holds the data by its own shared pointer and not through the frame, so the flag is cleared
    // however this ends, even if the frame is gone by then.
    const Finally done([data = m_forgeData] { data->IsBusy = false; });
    co_await introduce(co_await requestComplete(inToken), inToken);
}

// A single sword is returned as a list of one, so that introduce can take both kinds of forging in
// the same form.
Task<std::vector<RForgeSword>> SelectFrame::requestComplete(CancellationToken inToken)
{
    if (m_slot->IsMultiple())
        co_return (co_await ForgeApiRepository::CompleteMultuple(m_slot->SlotIndex, inToken)).sword;
    co_return std::vector {ForgedSwordOf(co_await ForgeApiRepository::Complete(m_slot->SlotIndex, inToken))};
}

// The slot is free when the player sees it again.
Task<> SelectFrame::introduce(std::vector<RForgeSword> inSwords, CancellationToken inToken)
{
    // Before the presentation, so that the swords are in the data even if it fails or is
    // cancelled.
    m_forgeData->AddSwords(inSwords);
    const auto free = [slot = m_slot] { slot->SetFrameState(State::Standby); };
    // The presentation is handed the same function, so it may run twice; that does no harm, as it
    // sets the same state each time.
    const Finally evenAfterAFailure([free, inToken] {
        if (!inToken.IsCancelled()) // else the frame is going, and its parts may be gone
            free();
    });
    if (m_slot->IsMultiple())
        co_await m_forgeGetAdvManager->PlayMultipleSwordADV(m_forgeData, std::move(inSwords), free, {}, inToken);
    else
        co_await m_forgeGetAdvManager->PlayGetSwordAdv(inSwords.at(0), free, inToken);
}

// ---- Before that, with help items.

Task<> SelectFrame::askForHelp(CancellationToken inToken)
{
    using namespace LocalizationKeys::SCENE::FORGE;
    const bool isMultiple = m_slot->IsMultiple();
    // Ten at once cost one help item for each sword that isn't finished yet: if the constant is 10
    // and 4 are done, 6 are needed. A single sword costs 1.
    const int needed =
        isMultiple ? ForgeData::MULTIPLE_FORGE_HELP_BILL_USE_COUNT - m_slot->GetMultipleFinishCount() : 1;
    if (m_forgeData->IsBusy)
        co_return;
    // A shortage of help items is told first; the room for swords is looked at only when there are
    // enough.
    if (ForgeData::HelpNum() < needed)
        co_return co_await ForgeDialogs::TellOfShortage(ForgeData::HelpItemName(), inToken);
    if (!m_forgeData->HasRoom(isMultiple))
        co_return co_await ForgeDialogs::TellNoRoomForHelp(inToken);

    const std::string text = StringExtensions::ToFormat(
        isMultiple ? POPUP_MULTIPLE_HELP_CONFIRM_TEXT : POPUP_HELP_CONFIRM_TEXT, ForgeData::HelpItemName(), needed);
    const auto arguments =
        Make<ItemUseTimeCountPopup::Arguments>(LocalizationKeys::COMMON::TEXT::USE_ITEM_TITLE, text,
                                               BeforeAfterAmountData(ForgeData::HelpNum(), needed, false, ""),
                                               m_slot->FinishedAt(), ForgeData::IsTutorialForgeComplete());
    const Ref<ItemUseTimeCountPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::TimeCount::ITEM_USE_TIME_COUNT, arguments, inToken);
    // Nothing has been spent up to here. This task ends with the popup open, and only its confirm
    // button starts finishWithHelp.
    answer(popup->OnConfirmButtonObservable(), &SelectFrame::finishWithHelp);
}

Task<> SelectFrame::finishWithHelp(CancellationToken inToken)
{
    m_forgeData->IsBusy = true;
    const Finally done([data = m_forgeData] { data->IsBusy = false; });
    std::vector<RForgeSword> swords;
    {
        // Covers the request and the help animation, and ends with this block, before the swords
        // are introduced.
        const InputLock lock;
        swords = co_await requestFast(inToken);
        // Only after the reply: if the request throws, the notice and the forging time stay as
        // they were.
        LocalNotificationManager::Cancel(FORGE_NOTICE, m_slot->SlotIndex);
        m_slot->ResetForgeTime();
        co_await playHelp(inToken);
    }
    co_await introduce(std::move(swords), inToken);
}

Task<std::vector<RForgeSword>> SelectFrame::requestFast(CancellationToken inToken)
{
    // Each of the three replies below has its own type but names the help item and how many are
    // left. This stores that number and passes the reply on, so that the swords can be taken from
    // it.
    const auto takeHelp = [this](auto reply) {
        m_forgeData->SetHelpNum(reply.assist_item_id, reply.assist_item_num);
        return reply;
    };
    const int slot = m_slot->SlotIndex;
    if (m_slot->IsMultiple())
        co_return takeHelp(co_await ForgeApiRepository::FastMultiple(slot, inToken)).sword;
    // Until the tutorial's forging is complete, a single sword is finished by the tutorial's own
    // request instead.
    if (ForgeData::IsTutorialForgeComplete())
        co_return std::vector {ForgedSwordOf(takeHelp(co_await ForgeApiRepository::Fast(slot, inToken)))};
    co_return std::vector {ForgedSwordOf(takeHelp(co_await TutorialApiRepository::ForgeFinish(slot, inToken)))};
}

Task<> SelectFrame::playHelp(CancellationToken inToken)
{
    // The animator is active only for its performance, so it has to be switched on before Play.
    m_helpUseAnimator->SetActive(true);
    MorvekSoundManager::PlayVoice(m_forgeData->CompleteVoice, {}, true);
    // Goes on when both the animation and the voices have ended, whichever takes longer.
    co_await WhenAll({m_helpUseAnimator->Play(inToken), MorvekSoundManager::WaitUntilStoppedAllVoices(inToken)});
    m_helpUseAnimator->SetActive(false);
}

}
