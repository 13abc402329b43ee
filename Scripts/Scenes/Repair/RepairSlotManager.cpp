/*
 * Runs one repair slot, from showing its sword through the countdown to emptying it again. A
 * repair's data must be set before DisplayRepairStatus shows its sword; update then refreshes the
 * clock about once a second. When the time is up or a bill is used, sendRepairCompleteApi tells
 * the server, finishRepair ends the repair in the player's data and plays the last animation, and
 * onCompleteRepairAnimation clears the slot. A repair that was over at its start skips the
 * request. m_isSendRepairCompleteApi keeps a second completion from starting in the meantime.
 */
#include "Scripts/Scenes/Repair/RepairSlotManager.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Finally.h"
#include "Engine/Device/Platform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/ServerApiParam.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/TimeSpanExtensions.h"
#include "Scripts/Common/ItemUse/ItemUseTimeCountPopup.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/RepairSituationManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Swords/RepairApi.h"
#include "Scripts/Scenes/Repair/RepairPatientView.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

namespace Morvek {

VIEW(RepairSlotManager, m_openGO, m_notOpenGO, m_rollOverPanelGO, m_repairTimeOffGO, m_repairTimeOnGO,
     m_playerContentsOnGO, m_playerContentsOffGO, m_hourText, m_miniteText, m_secondText, m_slotButton, m_helpButton,
     m_repairAnimator, m_patient)

static constexpr float NORMAL_SPEED = 1, FAST_SPEED = 2;
static constexpr double TICK_SECONDS = 1;
static constexpr double RETRY_SECONDS = 30; // after a completion has failed

void RepairSlotManager::Initialize(Ref<GameObject> inPopContentForTutorial, const Observable<Unit>& inAnimationComplete)
{
    m_popContentForTutorial = inPopContentForTutorial;
    answer(m_slotButton, [this] { m_stateSubject.Send(RepairState::Clicked); });
    answer(m_helpButton, &RepairSlotManager::openHelpPopup);
    answer(inAnimationComplete, &RepairSlotManager::onCompleteRepairAnimation);
}

// ---- Showing.

void RepairSlotManager::DisplayRepairStatus(Shared<SwordBaseData> inSword, bool inIsStartedWithHelp)
{
    // Only an empty slot can be clicked, so the select panel isn't opened for one that is in use.
    m_slotButton->SetInteractable(!inSword);
    m_playerContentsOnGO->SetActive(bool(inSword));
    m_playerContentsOffGO->SetActive(!inSword);
    m_rollOverPanelGO->SetActive(false);
    showTime(bool(inSword));
    showHelpButton(inSword && !inIsStartedWithHelp);
    setAnimation(inIsStartedWithHelp, inIsStartedWithHelp ? FAST_SPEED : NORMAL_SPEED);
    if (!inSword)
        return;

    inSword->UpdateRepairSwordStatus();
    m_patient->Show(inSword);
    // Released by finishRepair, which updateTime below goes on to when the repair was over at its
    // start.
    if (inIsStartedWithHelp)
        m_inputLock.emplace(std::source_location::current());
    // Called at once, or the clock would keep its old digits until the next tick.
    updateTime();
}

void RepairSlotManager::ActivateExtensionRepairSlot(bool inIsOpen)
{
    m_openGO->SetActive(inIsOpen);
    m_notOpenGO->SetActive(!inIsOpen);
}

void RepairSlotManager::ActivateHelpBtn(bool inIsOn) { m_helpButton->SetInteractable(inIsOn); }

void RepairSlotManager::showHelpButton(bool inIsShown) { m_helpButton->GetGameObject().SetActive(inIsShown); }

void RepairSlotManager::showTime(bool inIsShown)
{
    m_repairTimeOnGO->SetActive(inIsShown);
    m_repairTimeOffGO->SetActive(!inIsShown);
}

void RepairSlotManager::setAnimation(bool inIsNonLoop, float inSpeed)
{
    m_repairAnimator->SetBool("IsNonLoop", inIsNonLoop);
    m_repairAnimator->SetFloat("Speed", inSpeed);
}

void RepairSlotManager::OnPointerEnter(PointerEvent&)
{
    // The hover panel belongs to the browser, and there only to slots without a repair.
    m_rollOverPanelGO->SetActive(CurrentPlatform() == Platform::Browser && !IsUsing());
}

void RepairSlotManager::OnPointerExit(PointerEvent&) { m_rollOverPanelGO->SetActive(false); }

// ---- Counting down.

void RepairSlotManager::update()
{
    // Having data isn't enough: the sword must be on display, and no completion may be under way,
    // or each tick would start another.
    const bool isCounting = IsUsing() && m_playerContentsOnGO->IsActive() && !m_isSendRepairCompleteApi;
    if (isCounting && Time::Now() >= m_nextTick)
        updateTime();
}

void RepairSlotManager::updateTime()
{
    using namespace std::chrono;
    m_nextTick = Time::Now() + TICK_SECONDS;
    const duration<double> remaining = m_repairSlotData->RemainingTime();
    // With 75.9 seconds left the clock shows 00:01:15. At 0.5 it shows 00:00:00 and still runs;
    // completion begins only below zero.
    const bool isRunning = remaining >= 0s && !m_repairSlotData->IsStartedWithHelpCard;
    showTime(isRunning);
    if (isRunning) {
        const TimeSpanExtensions::HourClock clock = TimeSpanExtensions::ToHourClock(floor<seconds>(remaining));
        m_hourText->SetText(Format("{:02}", clock.hours));
        m_miniteText->SetText(Format("{:02}", clock.minutes));
        m_secondText->SetText(Format("{:02}", clock.seconds));
        return;
    }

    // The tutorial's first repair waits for the lesson on help bills.
    if (!Tutorial::IsCompletedTo(Tutorial::Step::RepairEnd))
        return;
    // This repair has already ended on the server, so only the ending on the screen is left to do.
    if (m_repairSlotData->IsStartedWithHelpCard)
        finishRepair(DestroyToken()).Forget();
    else
        sendRepairCompleteApi(false, DestroyToken()).Forget();
}

// ---- Completing.

Task<> RepairSlotManager::openHelpPopup(CancellationToken inToken)
{
    const UserItemData bills = UserItemDataManager::GetItem(ItemData::ID_HELP_BILL);
    const auto arguments = Make<ItemUseTimeCountPopupArguments>(
        LocalizationKeys::COMMON::TEXT::USE_ITEM_TITLE.Text(),
        Format(LocalizationKeys::SCENE::REPAIR::POPUP_HELP_CONFIRM_TEXT, bills.ItemName()),
        BeforeAfterAmountData(bills.Num, 1, false, ""), m_repairSlotData->FinishedAt,
        Tutorial::IsCompletedTo(Tutorial::Step::RepairEnd));
    const Ref<ItemUseTimeCountPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::TimeCount::ITEM_USE_TIME_COUNT, arguments, inToken);
    answer(popup->OnConfirmButtonObservable(), &RepairSlotManager::useHelpBill);
}

void RepairSlotManager::useHelpBill()
{
    m_popContentForTutorial->SetActive(false);
    // The time can run out while the popup is open. By then the slot may be empty or its
    // completion on the way, and the bill isn't spent.
    if (IsUsing() && !m_isSendRepairCompleteApi)
        sendRepairCompleteApi(true, DestroyToken()).Forget();
}

Task<> RepairSlotManager::sendRepairCompleteApi(bool inUsesBill, CancellationToken inToken)
{
    // Set before the first wait, so that update can't send a completion of its own while this one
    // is pending.
    m_isSendRepairCompleteApi = true;
    if (inUsesBill)
        m_stateSubject.Send(RepairState::CompleteApiUseHelpBill);
    showHelpButton(false);
    m_inputLock.emplace(std::source_location::current());

    try {
        co_await postCompletion(inUsesBill, inToken);
    } catch (...) {
        m_inputLock.reset();
        // A cancelled token means that the slot is going away, so its state and views are left
        // alone.
        if (!inToken.IsCancelled()) {
            m_isSendRepairCompleteApi = false;
            // After a failed bill the countdown goes on at the next update and the help button is
            // back. After a failed normal completion the button stays hidden and the next try
            // comes 30 seconds later.
            m_nextTick = Time::Now() + (inUsesBill ? 0 : RETRY_SECONDS);
            showHelpButton(inUsesBill);
            // Makes the scene count the bills again, without the one it had taken off.
            m_stateSubject.Send(RepairState::None);
        }
        throw;
    }

    if (inUsesBill) {
        // The repair ends ahead of its time, so the notification planned for that time mustn't
        // appear.
        LocalNotificationManager::Cancel(LocalNotificationManager::Category::REPAIR, m_repairSlotData->SlotId);
        // Taken only now that the request has succeeded; a failure leaves the stock as it was.
        UserItemDataManager::ReduceItemNum(ItemData::ID_HELP_BILL, 1);
    }
    setAnimation(true, inUsesBill ? FAST_SPEED : NORMAL_SPEED);
    co_await finishRepair(inToken);
}

Task<> RepairSlotManager::postCompletion(bool inUsesBill, CancellationToken inToken)
{
    if (inUsesBill && !Tutorial::IsCompletedTo(Tutorial::Step::RepairEnd)) {
        co_await TutorialApiRepository::RepairFinish(inToken);
        co_return;
    }
    const auto reply =
        co_await Post<RepairCompleteApi>(inUsesBill ? ServerApiParam::REPAIR_FAST : ServerApiParam::REPAIR_COMPLETE,
                                         inToken, {{"slot_no", m_repairSlotData->SlotId}});
    // The table knows only the slots that home or a start has told it of.
    if (RepairSituationManager::GetAllSlotData().Find(reply.slot_no))
        RepairSituationManager::Finish(reply.slot_no);
}

Task<> RepairSlotManager::finishRepair(CancellationToken inToken)
{
    // Set here as well, because a repair that was over at its start arrives without passing
    // through sendRepairCompleteApi.
    m_isSendRepairCompleteApi = true;
    showHelpButton(false);
    showTime(false);
    PlayerData& player = PlayerData::Current();
    // Ended before the sword is looked up, so that the patient is shown as it is after the repair.
    player.EndRepair(SwordSerialId());
    if (const Shared<SwordBaseData> sword = player.SwordPartyData->GetSwordBySerialId(SwordSerialId()))
        m_patient->Show(sword);

    // The tutorial goes on when the wall is free, and needs the slot then.
    const bool waitsForAnimation = !Tutorial::IsCompletedTo(Tutorial::Step::EquipForge);
    if (!waitsForAnimation)
        m_inputLock.reset();
    // While the tutorial is on, the lock is held through the animation and released however this
    // coroutine ends, be it by a cancelled wait. Otherwise input is back already, and a click on
    // another slot can cut the animation short.
    const Finally unlock([this, waitsForAnimation] {
        if (waitsForAnimation)
            m_inputLock.reset();
    });

    // Raised before the wait, so that a click during the animation finds something to clear.
    m_animationFinishedSignal = true;
    co_await AnimatorExtension::WaitForPlayAndFinish(m_repairAnimator, "Finishing", inToken);
    onCompleteRepairAnimation();
}

// Reached both from the end of the animation and from the scene's signal. Whichever comes first
// lowers the mark and empties the slot, and the other does nothing. Without that, a new repair
// placed here after a click would be wiped when the old animation's wait returns.
void RepairSlotManager::onCompleteRepairAnimation()
{
    if (!std::exchange(m_animationFinishedSignal, false))
        return;
    // Data left behind would let update complete the same repair again once the flag below is
    // down.
    m_repairSlotData.reset();
    m_isSendRepairCompleteApi = false;
    DisplayRepairStatus({}, false);
}

}
