/*
 * Schedules device notices and remembers when each is due, so that their texts can be written
 * again later. Send stores the due time under the notice's id and hands the text to
 * NotificationSender; ChangeAll walks the stored times and schedules what is still ahead with the
 * words of the present secretary. Cancel and CancelAll remove both the notice and its stored time.
 * SendLoginReminders goes through Send for seasonal rows of the text table and marks the year when
 * it sent some.
 */
#include "Scripts/Common/PlayerState/LocalNotificationManager.h"

#include "Engine/Data/JsonValue.h"
#include "Engine/Device/Phone.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/Notifications/NotificationSender.h"
#include "Scripts/Common/PlayerState/ApptimeManager.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Common/Preferences/SaveUtill.h"
#include "Scripts/Common/Utility/StringUtil.h"
#include "Scripts/MasterData/MasterTable/PushTextMasterTable.h"

namespace Morvek {

namespace {

using std::chrono::seconds;
using Category = LocalNotificationManager::Category;

constexpr int NOTICE_COMMON_SWORD_ID = 99001; // writes the first of the reminders; the next ones follow it

// REPAIR in slot 2 gets 12. ChangeAll takes the id apart again with / 10 and % 10, so a slot must
// stay within 0 to 9.
int findNotifyId(Category inCategory, int inSlot) { return int(inCategory) * 10 + inSlot; }

// When each notice is due, by its id. Kept on the device, as the notices are.
JsonValue loadDueTimes()
{
    const std::string text = SaveUtill::GetString(PlayerPrefsKeyData::LOCAL_PUSH_TIMES, "");
    // Missing or unreadable text counts as no stored times.
    return JsonValue::TryParse(text).value_or(JsonValue());
}

void saveDueTimes(const JsonValue& inDueTimes)
{
    SaveUtill::SetString(PlayerPrefsKeyData::LOCAL_PUSH_TIMES, inDueTimes.Write());
    SaveUtill::Save();
}

// Both ends belong to the span. A start that can't be parsed counts as past and such an end as
// over, because of how an empty optional compares.
bool isNow(const PushTextMaster& inRow)
{
    const DateTime now = ApptimeManager::Instance()->Now();
    return now >= ParseDateTime(inRow.StartAt) && now <= ParseDateTime(inRow.EndAt);
}

std::string getCommonText(Category inCategory)
{
    using namespace LocalizationKeys::COMMON::PUSH_NOTICE;
    switch (inCategory) {
    case Category::REPAIR:
        return REPAIR;
    case Category::EXPEDITION:
        return EXPEDITION;
    case Category::FORGE:
        return FORGE;
    case Category::DUTY:
        return DUTY;
    case Category::LOGIN:
        break;
    }
    return {};
}

std::string getPushNoticeText(Category inCategory, int inSlot)
{
    // A login reminder finds its row by slot: slot 2 reads sword id 99003. Other notices use the
    // secretary's row.
    const int swordId =
        inCategory == Category::LOGIN ? NOTICE_COMMON_SWORD_ID + inSlot : PlayerData::Current().secretary;
    const PushTextMaster* const row = PushTextMasterTable::GetData(swordId, int(inCategory));
    // Without a row in its span the common text is used; LOGIN has none.
    const std::string text = row && isNow(*row) ? std::string(row->Text) : getCommonText(inCategory);
    return StringUtil::ConvertSpecialCode(LocalizeStringUtil::ReplaceNewLine(text));
}

void schedule(Category inCategory, int inSlot, seconds inDelay)
{
    const std::string text = getPushNoticeText(inCategory, inSlot);
    if (text.empty())
        return;
    NotificationSender::Option option;
    option.smallIconDrawableName = "small_icon";
    NotificationSender::Send(findNotifyId(inCategory, inSlot), int(inDelay.count()), text, option);
}

seconds remainingUntil(DateTime inTime)
{
    // Rounds down, so 2.9 seconds left give 2, and 0.9 give 0, which ChangeAll skips.
    return std::chrono::floor<seconds>(inTime - ApptimeManager::Instance()->Now());
}

}

Task<> LocalNotificationManager::RequestUserPermission(CancellationToken inToken)
{
    while (!Phone::Current().areNoticesAllowed)
        co_await NextFrame(inToken);
}

void LocalNotificationManager::Send(Category inCategory, int inDelayInSeconds, int inSlot)
{
    const DateTime due = ApptimeManager::Instance()->Now() + seconds(inDelayInSeconds);
    JsonValue dueTimes = loadDueTimes();
    // Stored as raw ticks of DateTime's own duration; ChangeAll must rebuild it with the same
    // unit.
    dueTimes.Set(std::to_string(findNotifyId(inCategory, inSlot)), int64_t(due.time_since_epoch().count()));
    saveDueTimes(dueTimes);
    schedule(inCategory, inSlot, seconds(inDelayInSeconds));
}

void LocalNotificationManager::Cancel(Category inCategory, int inSlot)
{
    const int id = findNotifyId(inCategory, inSlot);
    NotificationSender::Cancel(id);
    JsonValue dueTimes = loadDueTimes();
    dueTimes.Remove(std::to_string(id));
    saveDueTimes(dueTimes);
}

void LocalNotificationManager::CancelAll()
{
    NotificationSender::CancelAll();
    SaveUtill::Delete(PlayerPrefsKeyData::LOCAL_PUSH_TIMES);
}

void LocalNotificationManager::ChangeAll()
{
    const JsonValue dueTimes = loadDueTimes();
    for (const auto& [key, due] : dueTimes.Entries()) {
        const int id = std::stoi(key);
        const seconds remaining = remainingUntil(DateTime(DateTime::duration(due.Long())));
        if (remaining > seconds(0))
            schedule(Category(id / 10), id % 10, remaining);
    }
}

void LocalNotificationManager::SendLoginReminders()
{
    bool isAnySent = false;
    int year = 0; // of the season that comes first in the table
    for (const PushTextMaster* row : PushTextMasterTable::GetDataByCategory(int(Category::LOGIN))) {
        if (row->SwordId < NOTICE_COMMON_SWORD_ID)
            continue;
        const DateTime end = ParseDateTime(row->EndAt).value();
        // The first season's end names the year for the whole table, so one that runs over New
        // Year counts for the year it ends in.
        if (year == 0)
            year = DateTimeParts(end).year;
        if (SaveUtill::GetInt(PlayerPrefsKeyData::LOCAL_PUSH_LOGIN_YEAR, 0) == year)
            return;
        if (!isNow(*row))
            continue;
        Send(Category::LOGIN, int(remainingUntil(end).count()), row->SwordId - NOTICE_COMMON_SWORD_ID);
        isAnySent = true;
    }
    // Without any notice sent the year stays unmarked, and the next call tries again.
    if (isAnySent)
        SaveUtill::SetInt(PlayerPrefsKeyData::LOCAL_PUSH_LOGIN_YEAR, year);
}

}
