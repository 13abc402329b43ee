/*
 * Turns the records of parties, forge slots and repair slots into row texts, anew in each frame.
 * The shared base keeps the number and the label, and calls showState of the concrete row, which
 * fills its texts and tells whether the slot is opened; the base then sets the overlay from that
 * answer. Duty rows stand apart: they have no number and are given their names from outside. Texts
 * go through show, which hides the empty ones, so a state only has to fill in what it needs.
 */
#include "Scripts/Scenes/Home/Interface/HomeSituationRows.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Utility/TimeSpanExtensions.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestSituationManager.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/Player/Slots/ForgeSituationManager.h"
#include "Scripts/Player/Slots/RepairSituationManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Frames/MorvekRectFrame.h"

namespace Morvek {

VIEW(AbstractHomeSlotSituation, m_disabledOverlayGO, m_rectFrame, m_labelText)
VIEW(HomeConquestSituation, m_statusText, m_fieldIdText, m_fieldNameText)
VIEW(HomeForgeSituation, m_statusText)
VIEW(HomeRepairSituation, m_swordNameText, m_remainingTimeText)
VIEW(HomeDutySituation, m_swordName1, m_swordName2)

namespace {

namespace HomeTerms = LocalizationKeys::SCENE::HOME;
using namespace std::chrono;

// "(27:00:05)"
std::string countdown(milliseconds inLeft)
{
    // The cast cuts off part seconds: 5,999 ms left shows as 5 seconds.
    return Format("({})", TimeSpanExtensions::ToHourClockString(duration_cast<seconds>(inLeft)));
}

// "Forging(03:00:05)": behind a state, whole days are not shown.
std::string stateWithCountdown(TermKey inState, milliseconds inLeft)
{
    // The remainder by one day drops whole days: 27:00:05 left is shown as 03:00:05.
    return inState.Text() + countdown(inLeft % days(1));
}

// An empty text hides it.
void show(Text& ioText, const std::string& inValue)
{
    // Rows call this every frame, so the text is set only when it differs. A hidden text keeps its
    // old value, which is compared again once there is something to show.
    ioText.GetGameObject().SetActive(!inValue.empty());
    if (!inValue.empty() && ioText.GetText() != inValue)
        ioText.SetText(inValue);
}

// Where a party on a sortie is: only a survey is told.
std::string sortieName()
{
    const EventMaster* const event = PlayerData::Current().IsEvent() ? EventMasterTable::GetData() : nullptr;
    return event && EventConst::GetIsResearchEvent(event->Type) ? std::string(event->Name) : "???";
}

}

void AbstractHomeSlotSituation::Initialize(int inNumber)
{
    m_number = inNumber;
    // The label is made only here; the update in each frame leaves it alone.
    m_labelText->SetText(Format(labelFormat(), LocalizeStringUtil::MakeNumeralText(inNumber)));
}

void AbstractHomeSlotSituation::update()
{
    // onEnable can call this before Initialize has given the row its number.
    if (m_number == 0)
        return;
    // This one call both refreshes the row's texts and decides whether the overlay covers it.
    const bool isReleased = showState(m_number);
    m_disabledOverlayGO->SetActive(!isReleased);
    if (!isReleased)
        m_rectFrame->SetColor(ColorManager::Instance()->GetOtherColor(MorvekColorOtherEnum::Border));
}

TermKey HomeConquestSituation::labelFormat() const { return LocalizationKeys::SWORD::TEXT::PARTY_FORMAT_NAME; }

bool HomeConquestSituation::showState(int inNumber)
{
    const auto* const party = ConquestSituationManager::GetSlotData(PartyNumber(inNumber));
    std::string status, fieldId, fieldName;
    // A missing record is treated like an unreleased party: it reaches the default case, which
    // leaves all three strings empty.
    switch (party ? party->Status : PartyStatusType::Unreleased) {
    case PartyStatusType::Waiting:
        status = HomeTerms::PARTY_STATUS_AVAILABLE.Text();
        break;
    case PartyStatusType::InConquest:
        status = stateWithCountdown(HomeTerms::PARTY_STATUS_EXPENDITION, party->RemainingTime);
        fieldId = party->FieldId;
        fieldName = party->FieldName;
        break;
    case PartyStatusType::InQuest:
        status = HomeTerms::PARTY_STATUS_QUEST.Text();
        fieldName = sortieName();
        break;
    default:
        break;
    }
    // All three texts are written whatever the state, so a field name from an earlier conquest
    // disappears when the party is waiting again.
    show(*m_statusText, status);
    show(*m_fieldIdText, fieldId);
    show(*m_fieldNameText, fieldName);
    // Every opened state sets a status, so an empty one means not opened. The translated terms
    // must therefore not be empty.
    return !status.empty();
}

TermKey HomeForgeSituation::labelFormat() const { return HomeTerms::FORGE_SLOT_NAME_FORMAT; }

bool HomeForgeSituation::showState(int inNumber)
{
    const auto* const slot = ForgeSituationManager::GetAllSlotData().Find(inNumber);
    std::string status;
    // A slot in use has two looks: the finished text without a countdown, or the forging text with
    // the time left. Without a record, or with another status, the text stays empty and the slot
    // counts as not opened.
    if (slot && slot->Status == SlotStatusType::Empty)
        status = HomeTerms::PARTY_STATUS_AVAILABLE.Text();
    else if (slot && slot->Status == SlotStatusType::InUsing)
        status = slot->IsFinished
            ? LocalizationKeys::SCENE::FORGE::COMPLETE.Text()
            : stateWithCountdown(LocalizationKeys::SCENE::FORGE::FORGE_MIDST, slot->RemainingTime);
    show(*m_statusText, status);
    return !status.empty();
}

TermKey HomeRepairSituation::labelFormat() const { return HomeTerms::REPAIR_SLOT_NAME_FORMAT; }

bool HomeRepairSituation::showState(int inNumber)
{
    const auto* const slot = RepairSituationManager::GetAllSlotData().Find(inNumber);
    const bool isEmpty = slot && slot->Status == SlotStatusType::Empty;
    const bool isInUse = slot && slot->Status == SlotStatusType::InUsing;
    // isInUse implies that the record exists, so the slot is read only behind that flag.
    show(*m_swordNameText, isInUse ? slot->SwordName : isEmpty ? LocalizationKeys::SCENE::REPAIR::UNUSED.Text() : "");
    show(*m_remainingTimeText, isInUse ? countdown(slot->RemainingTime) : "");
    // Taken from the status and not from the texts, unlike in the conquest and forge rows.
    return isEmpty || isInUse;
}

std::string HomeDutySituation::StatusText()
{
    // Any status other than Waiting is shown as in progress with the time left.
    if (DutySituationManager::Status() == DutySituationStatusType::Waiting)
        return HomeTerms::PARTY_STATUS_AVAILABLE.Text();
    return stateWithCountdown(LocalizationKeys::SCENE::DUTY::MAIN_IN_PROGRESS, DutySituationManager::RemainingTime());
}

void HomeDutySituation::Initialize(const std::string& inSwordName1, const std::string& inSwordName2)
{
    // An empty name stands for a free place. It is replaced before show, which would otherwise
    // hide the text.
    show(*m_swordName1, inSwordName1.empty() ? HomeTerms::NOT_SELECTED.Text() : inSwordName1);
    show(*m_swordName2, inSwordName2.empty() ? HomeTerms::NOT_SELECTED.Text() : inSwordName2);
}

}
