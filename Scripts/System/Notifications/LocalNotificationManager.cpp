/*
 * Schedules device notices under fixed numbers and stores when each falls due, so that pending
 * ones can be worded anew. Send stores the time and hands over a text; ChangeAll reads the times
 * back and schedules again what still lies ahead. The yearly reminders take slots and times from
 * table rows and go out as one batch, in a coroutine that Dispose cancels. Texts are chosen at the
 * moment of scheduling, so a new secretary reaches a pending notice only through ChangeAll. On
 * WebGL nothing is scheduled.
 */
#include "Scripts/System/Notifications/LocalNotificationManager.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Data/Culture.h"
#include "Engine/Device/Phone.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/MasterData/MasterTable/Castle/PushTextMasterTable.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Notifications/NotificationSender.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

static const ResetHook s_resetNotifications {ResetHook::Moment::Restart, LocalNotificationManager::Dispose};

namespace {

using std::chrono::seconds;
using Category = LocalNotificationManager::Category;

// A notice's number is its category times ten plus its slot. EXPEDITION is 2, so its slot 3 is 23,
// and 23 / 10 and 23 % 10 give both back. A slot of ten or more would run into the next category.
constexpr int IDS_IN_CATEGORY = 10;
constexpr int NOTICE_COMMON_SWORD_ID = 99001; // writes the first of the reminders; the next ones follow it

// Where the time at which a notice is due is kept: twice, since the preferences may be lost.
struct DueTimeKeys {
    int notifyId;
    const char* playerPrefsKey;
    const char* gameDataManagerKey;
};
// Only the numbers listed here can be sent or cancelled, so a new slot needs a row first. The keys
// name values already stored on devices: renaming one loses the time kept under it.
constexpr std::array<DueTimeKeys, 16> DUE_TIME_KEYS {{
    {11, "LocalPushTime:Repair1", "push_notice_repair_1"},
    {12, "LocalPushTime:Repair2", "push_notice_repair_2"},
    {13, "LocalPushTime:Repair3", "push_notice_repair_3"},
    {14, "LocalPushTime:Repair4", "push_notice_repair_4"},
    {21, "LocalPushTime:Expedition1", "push_notice_expedition_1"},
    {22, "LocalPushTime:Expedition2", "push_notice_expedition_2"},
    {23, "LocalPushTime:Expedition3", "push_notice_expedition_3"},
    {24, "LocalPushTime:Expedition4", "push_notice_expedition_4"},
    {25, "LocalPushTime:Expedition5", "push_notice_expedition_5"},
    {31, "LocalPushTime:Forge1", "push_notice_forge_1"},
    {32, "LocalPushTime:Forge2", "push_notice_forge_2"},
    {33, "LocalPushTime:Forge3", "push_notice_forge_3"},
    {34, "LocalPushTime:Forge4", "push_notice_forge_4"},
    {40, "LocalPushTime:Duty", "push_notice_duty"},
    {50, "LocalPushTime:Login", "push_notice_login"},
    {51, "LocalPushTime:Login2", "push_notice_login2"},
}};

const DueTimeKeys* findKeys(int inNotifyId) { return Find(DUE_TIME_KEYS, inNotifyId, &DueTimeKeys::notifyId); }

// Throws for a pair without a row: REPAIR with slot 0 gives 10, which is not in the table.
int findNotifyId(Category inCategory, int inSlot)
{
    const int id = int(inCategory) * IDS_IN_CATEGORY + inSlot;
    return findKeys(id) ? id : throw std::out_of_range(Format("There is no notice {}", id));
}

DateTime now() { return ApptimeManager::Instance()->Now(); }

// The number must have passed findNotifyId, since the lookup is dereferenced unchecked. Flushing
// the preferences is left to the caller, so that a batch does it once.
void saveDate(int inNotifyId, DateTime inDue)
{
    const DueTimeKeys& keys = *findKeys(inNotifyId);
    // The invariant culture keeps the text the same whatever the language of the device, so that
    // it can be read back after a change of language.
    const std::string text = Culture::Invariant().Write(inDue, "yyyy-MM-dd HH:mm:ss");
    SaveUtill::SetString(keys.playerPrefsKey, text);
    GameDataManager::Save(keys.gameDataManagerKey, text);
}

// None for a notice that is none of ours, or whose time was lost.
std::optional<DateTime> getDate(int inNotifyId)
{
    const DueTimeKeys* const keys = findKeys(inNotifyId);
    if (!keys)
        return std::nullopt;
    // The preferences come first; the other copy is read only if they lack the key.
    if (SaveUtill::HasKey(keys->playerPrefsKey))
        return ParseDateTime(SaveUtill::GetString(keys->playerPrefsKey, ""));
    try {
        return ParseDateTime(GameDataManager::Load(keys->gameDataManagerKey));
    } catch (const std::runtime_error&) {
        return std::nullopt; // there is no such file, or it is damaged
    }
}

// Both ends belong to the period.
bool isNow(const PushTextMaster& inRow)
{
    return now() >= ReadDateTime(inRow.StartAt) && now() <= ReadDateTime(inRow.EndAt);
}

// Empty for LOGIN, which has no entry in the map. schedule() sends nothing for an empty text.
std::string getCommonText(Category inCategory)
{
    const auto& texts = LocalNotificationManager::PUSH_NOTICE_COMMON_TEXT_DIC;
    const auto text = Find(texts, inCategory);
    return text ? text->Text() : std::string();
}

// Number 23 asks for the row of the current secretary in category 2. Number 51 belongs to LOGIN,
// so its row is that of sword 99001 + 1 = 99002, whoever the secretary is. A row that is missing
// or outside its period gives way to the common text.
std::string getPushNoticeText(int inNotifyId)
{
    const auto category = Category(inNotifyId / IDS_IN_CATEGORY);
    const int swordId = category == Category::LOGIN ? NOTICE_COMMON_SWORD_ID + inNotifyId % IDS_IN_CATEGORY
                                                    : PlayerData::Current().secretary;
    const PushTextMaster* const row = PushTextMasterTable::GetData(swordId, int(category));
    const std::string text = row && isNow(*row) ? std::string(row->Text) : getCommonText(category);
    return StringUtil::ConvertSpecialCode(LocalizeStringUtil::ReplaceNewLine(text));
}

NotificationSender::Option options()
{
    NotificationSender::Option option;
    option.smallIconDrawableName = "small_icon";
    return option;
}

// Leaves the stored due time alone, so ChangeAll can pass the seconds that remain without moving
// the moment itself.
void schedule(int inNotifyId, int inDelayInSeconds)
{
    const std::string text = getPushNoticeText(inNotifyId);
    if (!text.empty())
        NotificationSender::Send(inNotifyId, inDelayInSeconds, text, options());
}

// Rounds down: 90.7 seconds left become 90. A time that has passed gives a negative number, so
// callers first check that it has not.
int secondsUntil(DateTime inTime) { return int(std::chrono::floor<seconds>(inTime - now()).count()); }

struct LocalNotifyData {
    Category NoticeCategory;
    int DelayInSeconds;
    int Slot;
};

Task<> send(std::vector<LocalNotifyData> inNotices, CancellationToken inToken)
{
    std::vector<NotifyData> all;
    for (const LocalNotifyData& notice : inNotices) {
        const int id = findNotifyId(notice.NoticeCategory, notice.Slot);
        // The times of the whole batch are stored before the first notice goes out, and one Save
        // below covers them all.
        saveDate(id, now() + seconds(notice.DelayInSeconds));
        all.push_back({id, notice.DelayInSeconds, getPushNoticeText(id)});
    }
    SaveUtill::Save();
    co_await NotificationSender::Send(std::move(all), options(), inToken);
}

Task<> sendNoticeAtLogin(CancellationToken inToken)
{
    PushTextMasterTable::Rows rows = PushTextMasterTable::GetDataByCategory(int(Category::LOGIN));
    // A smaller id would give a negative slot in the subtraction below.
    std::erase_if(rows, [](const PushTextMaster* row) { return row->SwordId < NOTICE_COMMON_SWORD_ID; });
    if (rows.empty())
        co_return;
    // The year in which the first remaining row ends stands for the season. One that runs from
    // December 2030 to January 2031 counts as 2031 on both sides of New Year, so it is not
    // announced twice.
    const int year = DateTimeParts(ReadDateTime(rows.front()->EndAt)).year;
    if (SaveUtill::GetInt(PlayerPrefsKeyData::LOCAL_PUSH_LOGIN_YEAR, 0) == year)
        co_return;
    std::vector<LocalNotifyData> notices;
    for (const PushTextMaster* row : rows) {
        // The reminder is set for the end of its row's period. The row of sword 99002 gets slot 1
        // and thus number 51.
        if (isNow(*row))
            notices.push_back(
                {Category::LOGIN, secondsUntil(ReadDateTime(row->EndAt)), row->SwordId - NOTICE_COMMON_SWORD_ID});
    }
    // Before the season, there is a later login to remind of it.
    if (notices.empty())
        co_return;
    co_await send(std::move(notices), inToken);
    // Reached only if the batch went through. When send() ends with an exception the year stays
    // unmarked, and a later login tries again.
    SaveUtill::SetInt(PlayerPrefsKeyData::LOCAL_PUSH_LOGIN_YEAR, year);
}

Task<> tellWhenDone(Shared<AsyncAwaiter> inAwaiter, CancellationToken inToken)
{
    // Runs on a normal end and on an exception alike, so whoever waits for the awaiter is not left
    // waiting.
    const Finally end([inAwaiter] { inAwaiter->SetDone(); });
    co_await sendNoticeAtLogin(inToken);
}

Static<CancellationSource> s_sending;

}

namespace NoticeTerms = LocalizationKeys::COMMON::PUSH_NOTICE;
const std::map<Category, TermKey> LocalNotificationManager::PUSH_NOTICE_COMMON_TEXT_DIC {
    {Category::REPAIR, NoticeTerms::REPAIR},
    {Category::EXPEDITION, NoticeTerms::EXPEDITION},
    {Category::FORGE, NoticeTerms::FORGE},
    {Category::DUTY, NoticeTerms::DUTY},
};

Task<> LocalNotificationManager::RequestUserPermission(CancellationToken inToken)
{
    while (!Phone::Current().areNoticesAllowed)
        co_await NextFrame(inToken);
}

void LocalNotificationManager::Send(Category inCategory, int inDelayInSeconds, int inSlot)
{
    if (DeviceData::IsPlatformWebGL())
        return;
    const int id = findNotifyId(inCategory, inSlot);
    // Stored before the notice is scheduled, because ChangeAll can reword only a notice whose time
    // it can read back.
    saveDate(id, now() + seconds(inDelayInSeconds));
    SaveUtill::Save();
    schedule(id, inDelayInSeconds);
}

void LocalNotificationManager::Cancel(Category inCategory, int inSlot)
{
    // The stored time stays behind. ChangeAll starts from the sender's list, which loses the
    // number here, so it does not bring the notice back.
    NotificationSender::Cancel(findNotifyId(inCategory, inSlot));
}

void LocalNotificationManager::CancelAll() { NotificationSender::CancelAll(); }

void LocalNotificationManager::ChangeAll()
{
    if (DeviceData::IsPlatformWebGL())
        return;
    // Must be read before CancelAll, which empties this list.
    const std::vector<int> ids = NotificationSender::GetAllNotifyIds();
    NotificationSender::CancelAll();
    for (const int id : ids) {
        const std::optional<DateTime> due = getDate(id);
        // Notices that are past or whose time is lost are dropped. One due at 12:00 and reworded
        // at 11:50 is scheduled again with 600 seconds.
        if (due && now() < *due)
            schedule(id, secondsUntil(*due));
    }
}

Shared<IAsyncAwaiter> LocalNotificationManager::SendNoticeAtLoginAwaiter()
{
    const auto awaiter = Make<AsyncAwaiter>();
    // An awaiter that is already done lets callers wait in the same way on every platform.
    if (DeviceData::IsPlatformWebGL()) {
        awaiter->SetDone();
        return awaiter;
    }
    tellWhenDone(awaiter, s_sending->Token()).Forget();
    return awaiter;
}

// The new source is in place before the old one is cancelled, so a batch started from then on gets
// a live token.
void LocalNotificationManager::Dispose() { std::exchange(*s_sending, CancellationSource()).Cancel(); }

}
