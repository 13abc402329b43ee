/*
 * Fills one row of the sword list and decides which training button it offers. Initialize has to
 * come before UpdateData, which looks the sword's serial id up in the stored lists and walk dates.
 * ChangeStatus then picks the date block on its own, without touching the sword. Presses leave the
 * row as subjects that carry its current sword.
 */
#include "Scripts/Scenes/Organization/Sword/OrganizationSwordScrollViewItem.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Data/DateTime.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(OrganizationSwordScrollViewItem, m_createdAtYear, m_createdAtMonthDay, m_createdAtDateGO, m_walkFirstYear,
     m_walkFirstMonthDay, m_walkDateGO, m_walkDateOnGO, m_walkDateOffGO, m_equipmentButton, m_leaveButton, m_backButton)

namespace {

// canLeave asks for all of them at once; one missing item is enough to block the departure.
constexpr std::array TRAVEL_ITEM_IDS {ItemData::LEAVE_ITEM_1, ItemData::LEAVE_ITEM_2, ItemData::LEAVE_ITEM_3};

void showDate(std::string_view inDate, Text& outYear, Text& outMonthDay)
{
    // A date that can't be parsed blanks both texts instead of leaving those of an earlier sword.
    // 5 March 2020 gives "2020" and "3/5", without leading zeros.
    const std::optional<DateTime> date = ParseDateTime(inDate);
    const DateTimeParts parts = date ? DateTimeParts(*date) : DateTimeParts();
    outYear.SetText(date ? std::to_string(parts.year) : "");
    outMonthDay.SetText(date ? Format("{}/{}", parts.month, parts.day) : "");
}

}

void OrganizationSwordScrollViewItem::awake()
{
    // The handlers read m_swordData at the press, not at the connection, so connecting once is
    // enough even if the row gets another sword.
    answer(m_equipmentButton, [this] { m_onPressEquipmentButtonSubject.Send(m_swordData); });
    answer(m_leaveButton, [this] { m_onPressLeaveButtonSubject.Send(m_swordData); });
    answer(m_backButton, [this] { m_onPressBackButtonSubject.Send(m_swordData); });
}

void OrganizationSwordScrollViewItem::Initialize(std::vector<int> inExtremeLeaveArray,
                                                 std::vector<int> inExtremeBackArray, WalkDates inWalkDateDic)
{
    m_extremeLeaveArray = std::move(inExtremeLeaveArray);
    m_extremeBackArray = std::move(inExtremeBackArray);
    m_walkDateDic = std::move(inWalkDateDic);
}

void OrganizationSwordScrollViewItem::UpdateData(SwordPtr inSword, EquipBaseList inEquipList,
                                                 ArtifactList inArtifactList)
{
    ScrollviewSwordItem::UpdateData(inSword, std::move(inEquipList), std::move(inArtifactList));
    // Without a sword the code below has nothing to read; the dates and buttons set here keep
    // their last state.
    if (!inSword)
        return;
    showTrainingButtons(*inSword);
    showDate(inSword->CreatedAt, *m_createdAtYear, *m_createdAtMonthDay);

    // Null when the sword has no walk recorded; then the walk texts aren't rewritten, and the Off
    // object is shown in place of the On one.
    const auto* const walk = m_walkDateDic.Find(inSword->SerialId);
    if (walk)
        showDate(walk->first_walk_at, *m_walkFirstYear, *m_walkFirstMonthDay);
    m_walkDateOnGO->SetActive(walk != nullptr);
    m_walkDateOffGO->SetActive(walk == nullptr);
}

void OrganizationSwordScrollViewItem::showTrainingButtons(const SwordBaseData& inSword)
{
    const bool canComeBack = Contains(m_extremeBackArray, inSword.SerialId);
    // A negative id means there is no further form to train for.
    const bool hasTrainingAhead = inSword.Symbol != int(SwordSymbolEnum::Kiwame)
        && SwordMasterTable::GetUltimateSwordIdSelfExclusion(inSword.SwordId) >= 0;
    CellParts::Show(m_backButton, canComeBack);
    // The two buttons never show together: a sword that can come back hides the leave button.
    CellParts::Show(m_leaveButton, hasTrainingAhead && !canComeBack);
    // Visible and pressable are separate questions: a sword with training ahead but one travel
    // item short still shows the button, though it can't be pressed.
    m_leaveButton->SetInteractable(canLeave(inSword));
}

bool OrganizationSwordScrollViewItem::canLeave(const SwordBaseData& inSword) const
{
    // The current secretary can't leave, even if the server lists the sword and the items are
    // there.
    return Contains(m_extremeLeaveArray, inSword.SerialId)
        && std::ranges::all_of(TRAVEL_ITEM_IDS, UserItemDataManager::CheckHasItem)
        && inSword.SerialId != PlayerData::Current().secretary_serial_id;
}

void OrganizationSwordScrollViewItem::ChangeStatus(StatusEnum inStatus)
{
    // Other statuses keep the date block that was chosen last.
    if (inStatus != StatusEnum::SingleSword && inStatus != StatusEnum::SingleEquipment)
        return;
    m_createdAtDateGO->SetActive(inStatus == StatusEnum::SingleSword);
    // In other languages SingleEquipment shows neither date, because the line above has hidden the
    // creation date as well.
    m_walkDateGO->SetActive(inStatus == StatusEnum::SingleEquipment && MorvekLocalizeUtils::IsJapaneseLanguage());
}

}
