/*
 * Lets the player choose a sword for an empty slot and asks the server to start its repair.
 * Initialize keeps the reply's swords and campaigns, PanelActive clears the last choice and shows
 * the panel for one slot, and selectSword fills in the details and decides which controls work.
 * startRepair then sends the request; it either drops the campaigns that have ended and closes, or
 * takes the sword off the list, closes and sends out the new slot data. Slot number, sword,
 * campaign flags and bill flag are shared by all these steps.
 */
#include "Scripts/Scenes/Repair/RepairSelectManager.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/ServerApiParam.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/TermKey.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/RepairSituationManager.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/CommonPopupData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Scenes/Repair/RepairPatientView.h"
#include "Scripts/Scenes/Repair/RepairSwordScroll.h"
#include "Scripts/Scenes/Repair/RepairSwordStatus.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(RepairSelectManager, m_statusOnGO, m_statusOffGO, m_helpActionToggle, m_startButton, m_repairScrollView,
     m_repairSwordStatus, m_patient)

namespace {

namespace Terms = LocalizationKeys::SCENE::REPAIR;
using Status = RepairConstants::RepairStatusEnum;

// A reply's status is numbers with commas between.
bool hasStatus(std::string_view inStatusList, Status inStatus)
{
    // The outer commas keep a number from being found inside a longer one: 1 is sought as ",1,"
    // and isn't found in ",11,2,", though a plain search would find it.
    return Format(",{},", inStatusList).contains(Format(",{},", int(inStatus)));
}

std::vector<int> numbersOf(RepairCampaigns inCampaigns)
{
    using enum RepairConstants::RepairCampaignTypeEnum;
    std::vector<int> numbers;
    if (inCampaigns.IsTimeHalf)
        numbers.push_back(int(TimeHalf));
    if (inCampaigns.IsTimeZero)
        numbers.push_back(int(TimeZero));
    if (inCampaigns.IsResourcesZero)
        numbers.push_back(int(ResourcesZero));
    return numbers;
}

bool hasHelpBill() { return UserItemDataManager::CheckHasItem(ItemData::ID_HELP_BILL); }

}

Task<> RepairSelectManager::Initialize(RepairApi inReply, RepairCampaigns inCampaigns, CancellationToken inToken)
{
    m_campaignFlags = inCampaigns;
    m_swordData = std::move(inReply.sword);
    answer(m_helpActionToggle->Changed(), &RepairSelectManager::onHelpToggled);
    answer(m_startButton, &RepairSelectManager::startRepair);

    // The list gets its own copies as RSwordAndEquip, while m_swordData keeps the full entries,
    // from which prices and slot data are taken later.
    OrderedMap<int, RSwordAndEquip> swords;
    for (const auto& [serialId, sword] : m_swordData)
        swords.Set(serialId, sword);
    co_await m_repairScrollView->Initialize(std::move(inReply.party), std::move(swords), inToken);
    answer(m_repairScrollView->OnSwordSelectedObservable(), &RepairSelectManager::selectSword);
    GetGameObject().SetActive(false); // only now: the list has measured its window
}

void RepairSelectManager::InitializeSelectedSwordStatus(ThumContentController& inThumbnailPrefab)
{
    m_patient->Initialize(inThumbnailPrefab);
}

void RepairSelectManager::update() { m_repairScrollView->CheckSwordListItems(); }

// ---- Choosing.

void RepairSelectManager::PanelActive(int inSlotNo)
{
    // The start button and the toggle stay off until a sword is chosen. startRepair relies on
    // that, since it reads the serial id without a test.
    m_selectedSlotNo = inSlotNo;
    m_selectedSwordSerialId.reset();
    GetGameObject().SetActive(true);
    m_statusOnGO->SetActive(false);
    m_statusOffGO->SetActive(true);
    m_repairSwordStatus->ResetRepairInfo();
    m_repairScrollView->DisplayScrollView();
    m_startButton->SetInteractable(false);
    clearHelpToggle();
    m_helpActionToggle->SetEnable(false);
    // The history can hold this action for longer than the panel lives, so the reference is tested
    // before use.
    MorvekHistoryManager::PushAction([self = Ref(this)] {
        if (self)
            self->GetGameObject().SetActive(false);
    });
}

void RepairSelectManager::close()
{
    GetGameObject().SetActive(false);
    // Without this, the action from PanelActive would stay in the history and a later step back
    // would be spent on a panel that is hidden already.
    MorvekHistoryManager::ClearAction();
}

void RepairSelectManager::selectSword(const Shared<SwordBaseData>& inSword)
{
    m_selectedSwordSerialId = inSword->SerialId;
    m_statusOnGO->SetActive(true);
    m_statusOffGO->SetActive(false);
    m_patient->Show(inSword);
    // A bill meant for the sword chosen before isn't carried over to this one.
    clearHelpToggle();
    updateSwordSelectedStatus();
}

void RepairSelectManager::clearHelpToggle()
{
    // No notice is sent, so onHelpToggled doesn't run; the flag and the number shown have to be
    // reset by hand.
    m_helpActionToggle->SetOnWithoutNotify(false);
    m_isUseBill = false;
    m_repairSwordStatus->UpdateHelpBillNum(false);
}

void RepairSelectManager::updateSwordSelectedStatus()
{
    const RepairSwordStatus::Entry& sword = m_swordData.Get(*m_selectedSwordSerialId);
    m_repairSwordStatus->SetRepairInfo(sword, m_campaignFlags);
    const bool canStart = RepairSwordStatus::CanPay(sword, m_campaignFlags);
    m_startButton->SetInteractable(canStart);
    // A bill only saves time, so it has no use while repairs take none, however many are in stock.
    m_helpActionToggle->SetEnable(canStart && hasHelpBill() && !m_campaignFlags.IsTimeZero);
}

void RepairSelectManager::onHelpToggled(bool inIsOn)
{
    if (!hasHelpBill())
        return;
    m_isUseBill = inIsOn;
    m_repairSwordStatus->UpdateHelpBillNum(inIsOn);
}

void RepairSelectManager::OnItemReceived()
{
    m_repairSwordStatus->UpdateHelpBillNum(m_isUseBill);
    // New resources can make a repair payable that wasn't, so the buttons are judged again.
    // Without a choice there is no entry to look up.
    if (m_selectedSwordSerialId)
        updateSwordSelectedStatus();
}

// ---- Starting.

Task<> RepairSelectManager::startRepair(CancellationToken inToken)
{
    // Optional, so that it can be released before the popup, which needs input. Otherwise it lasts
    // to the end of the coroutine, also when the request throws.
    std::optional<InputLock> lock(std::in_place, std::source_location::current());
    // Read before the request, because the tutorial may stand at another step once that is
    // answered.
    const bool isAfterTutorial = Tutorial::IsCompletedTo(Tutorial::Step::RepairFast);
    const AbstractRepairRepairApi reply = co_await postStart(inToken);

    if (!hasStatus(reply.repair_status, Status::Ok)) {
        // The flags are cleared along with building the text, so the next choice shows the price
        // without those campaigns and the next request no longer names them. No bill is taken on
        // this path.
        const std::string text = Format(Terms::POPUP_CAMPAIGN_TEMPLATE, dropEndedCampaigns(reply.repair_status));
        lock.reset();
        co_await CommonPopupManager::Instance()->Tell(Terms::POPUP_CAMPAIGN_TITLE, text, inToken);
        close();
        co_return;
    }

    if (m_isUseBill)
        UserItemDataManager::ReduceItemNum(ItemData::ID_HELP_BILL, 1);
    const RepairSlotData slot = makeSlotData(reply);
    // A repair that is over at once needs no notification. For the others the delay runs from the
    // server's time and is cut to whole seconds: 90.7 becomes 90.
    if (isAfterTutorial && !slot.IsStartedWithHelpCard) {
        const auto delay = std::chrono::duration_cast<std::chrono::seconds>(slot.FinishedAt - slot.ApiExecuteDateTime);
        LocalNotificationManager::Send(LocalNotificationManager::Category::REPAIR, int(delay.count()), slot.SlotId);
    }
    // Left in the list, the sword could be chosen for a second slot.
    m_repairScrollView->RemoveSwordBySerialId(*m_selectedSwordSerialId);
    close();
    m_repairStartedSubject.Send({slot, *reply.resource});
}

// The tutorial's step picks the request: the plain first repair, then the one with a bill, then
// the normal one. Only the normal one sends the slot number and campaigns, and is entered in
// RepairSituationManager here. It may set m_isUseBill, so the flag mustn't be read for the result
// before this has returned.
Task<AbstractRepairRepairApi> RepairSelectManager::postStart(CancellationToken inToken)
{
    const int serialId = *m_selectedSwordSerialId;
    if (!Tutorial::IsCompletedTo(Tutorial::Step::RepairStart))
        co_return co_await TutorialApiRepository::Repair(serialId, inToken);
    if (!Tutorial::IsCompletedTo(Tutorial::Step::RepairFast)) {
        m_isUseBill = true; // that request always spends one
        co_return co_await TutorialApiRepository::RepairFast(serialId, inToken);
    }

    Form form {{"serial_id", serialId}, {"slot_no", m_selectedSlotNo}, {"use_assist", m_isUseBill}};
    // With no campaign in force the field is left out, not sent empty.
    if (const std::vector<int> campaigns = numbersOf(m_campaignFlags); !campaigns.empty())
        form.Add("campaign_type", campaigns);
    const auto reply = co_await Post<RepairRepairApi>(ServerApiParam::REPAIR_REPAIR, inToken, std::move(form));
    RepairSituationManager::SetData(reply);
    co_return reply;
}

RepairSlotData RepairSelectManager::makeSlotData(const AbstractRepairRepairApi& inReply) const
{
    const DateTime now = PlayerData::Current().ServerTime;
    // The tutorial's first repair waits for the lesson on help bills.
    const bool isOver =
        Tutorial::IsCompletedTo(Tutorial::Step::RepairEnd) && (m_isUseBill || m_campaignFlags.IsTimeZero);
    // IsStartedWithHelpCard is also set when a campaign cuts the time to zero and no bill was
    // spent, so the slot treats both alike and plays the quick ending.
    return {.SlotId = m_selectedSlotNo,
            .SwordAndEquipAndResource = m_swordData.Get(*m_selectedSwordSerialId),
            .FinishedAt = isOver ? now : ReadDateTime(inReply.repair.Get(m_selectedSlotNo).finished_at),
            .ApiExecuteDateTime = now,
            .IsStartedWithHelpCard = isOver};
}

std::string RepairSelectManager::dropEndedCampaigns(std::string_view inStatus)
{
    std::string names;
    // One reply can end several campaigns. Each that it names loses its flag and adds its name;
    // the names are joined with nothing between them.
    const auto drop = [&](Status status, bool& isInForce, const TermKey& name) {
        if (!hasStatus(inStatus, status))
            return;
        isInForce = false;
        names += name.Text();
    };
    drop(Status::RepairTimeHalfCampaign, m_campaignFlags.IsTimeHalf, Terms::POPUP_CAMPAIGN_TIME_HALF);
    drop(Status::RepairTimeZeroCampaign, m_campaignFlags.IsTimeZero, Terms::POPUP_CAMPAIGN_TIME_ZERO);
    drop(Status::RepairResourcesZeroCampaign, m_campaignFlags.IsResourcesZero, Terms::POPUP_CAMPAIGN_RESOURCE_ZERO);
    return names;
}

}
