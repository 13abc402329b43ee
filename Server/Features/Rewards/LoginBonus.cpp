#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceMasterTable.h"
#include "Scripts/Player/Swords/FalroLevelData.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/News.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Visits.h"

// What the first login of a day brings: stamps, news and greetings.
namespace LocalServer {

namespace {

constexpr int DAYS_FOR_WELCOME_BACK = 30;
constexpr Seconds TIME_FOR_OLD_GIFTS = 30 * DAY;
constexpr int TWICE_AS_MUCH_FROM = 14; // stamps on a sheet
enum SheetType { DAILY = 1, ONE_STAMP = 2, NOTICE = 3, COMEBACK = 4, MONTHLY = 5, RESEARCH_WEEK = 7 };

struct Sheet {
    SheetType type;
    int eventId; // of CommonEventMaster
    int places;
    const char* picture;
};
constexpr Sheet SHEETS[] {
    {NOTICE, 106, 0, "Notice"},      {RESEARCH_WEEK, 105, 7, "Research"}, {MONTHLY, 104, 28, "Monthly"},
    {ONE_STAMP, 103, 1, "OneStamp"}, {COMEBACK, 102, 7, "Comeback"},      {DAILY, 101, 7, "Daily"},
};
// As the sheets picture them, in every week. A sheet of one place gives the last, and that of a comeback begins with
// it: what fills up by itself has done so meanwhile.
constexpr RItemAmount REWARDS[] {
    {ItemType::RESOURCE, 2, 300}, {ItemType::RESOURCE, 3, 300}, {ItemType::RESOURCE, 4, 300},
    {ItemType::RESOURCE, 5, 300}, {ItemType::RESOURCE, 1, 3},   {ItemType::CONSUMABLES, 3, 2},
    {ItemType::MONEY, 0, 1000},
};

struct LoginStamps {
    OrderedMap<int, int> sheets; // by type: how many stamps it has. The daily one begins anew, the others end
    int month = 0;               // of the last stamp
    int survey_month = 0;        // in which a survey's sheet has begun last
    std::vector<RLoginStampBonus> today;

    RECORD(LoginStamps, sheets, month, survey_month, today)
};

RItemAmount rewardOf(const Sheet& inSheet, int inPlace)
{
    constexpr int LAST = int(std::size(REWARDS)) - 1;
    if (inSheet.places == 1)
        return REWARDS[LAST];
    if (inSheet.type == COMEBACK)
        return REWARDS[LAST - inPlace];
    RItemAmount reward = REWARDS[size_t(inPlace) % std::size(REWARDS)];
    const bool isBill = reward.item_type == ItemType::RESOURCE && reward.item_id == Resources::BILL;
    if (inPlace >= TWICE_AS_MUCH_FROM && !isBill) // of those, castles have enough
        reward.item_num *= 2;
    return reward;
}

RLoginStampBonus stamp(Player& ioPlayer, const Sheet& inSheet, int inPlace)
{
    if (inSheet.places > 0)
        SendGift(ioPlayer, rewardOf(inSheet, inPlace), ioPlayer.Text("SERVER-GIFT-LOGIN_BONUS"));
    return {inSheet.eventId, inSheet.type, inSheet.places, inPlace,
            Format("Pictures/LoginBonus/{}.png", inSheet.picture)};
}

// How many years after the arrival, if the time is on such a day, or 0. Who came on 29 February has the 28th in years
// without it.
int yearsOnAnniversary(Seconds inArrival, Seconds inTime)
{
    const Date day = DateOf(inTime), arrival = DateOf(inArrival);
    const int anniversary = std::min(arrival.day, DateOf(EndOfMonth(inTime)).day);
    return day.month == arrival.month && day.day == anniversary ? day.year - arrival.year : 0;
}

// The new year, the day on which the castle opened, and the player's own.
bool isFeast(const Player& inPlayer)
{
    const Date day = DateOf(inPlayer.Now());
    const bool isForAll = day.day == 1 && (day.month == 1 || day.month == 4);
    return isForAll || yearsOnAnniversary(inPlayer.Get<Profile>().created_at, inPlayer.Now()) > 0;
}

// Those of a feast, of a month (but a castle's own first), and of a month's first survey, which ends with the last one.
void beginSheets(Player& ioPlayer)
{
    LoginStamps& stamps = ioPlayer.Get<LoginStamps>();
    const int month = MonthOf(ioPlayer.Now()), lastMonth = std::exchange(stamps.month, month);
    if (lastMonth != 0 && lastMonth != month)
        stamps.sheets[MONTHLY] = 0;
    if (isFeast(ioPlayer))
        stamps.sheets[ONE_STAMP] = 0;
    const int eventId = CurrentEvent(ioPlayer).event_id;
    if (eventId == 0 || !EventKind::Of(eventId).IsSurvey())
        stamps.sheets.Remove(RESEARCH_WEEK);
    else if (std::exchange(stamps.survey_month, month) != month)
        stamps.sheets[RESEARCH_WEEK] = 0;
}

std::vector<RLoginStampBonus> stampSheets(Player& ioPlayer)
{
    OrderedMap<int, int>& sheets = ioPlayer.Get<LoginStamps>().sheets;
    std::vector<RLoginStampBonus> stamped;
    for (const Sheet& sheet : SHEETS) {
        if (sheet.type == DAILY)
            sheets[DAILY] %= sheet.places;
        int* const count = sheets.Find(sheet.type);
        if (count && *count < std::max(sheet.places, 1))
            stamped.push_back(stamp(ioPlayer, sheet, (*count)++));
    }
    return stamped;
}

std::string levelCapText(const Player& inPlayer, int inLevel)
{
    return Format(inPlayer.Text("SERVER-LEVEL-LIMIT_RAISED"), inLevel);
}

// The game knows by itself on which day the player came, and congratulates him until two days later. His calendar may
// be a day ahead of the server's, or behind it.
void keepAnniversaryVoice(Player& ioPlayer)
{
    int years = 0;
    for (int daysSince = -1; daysSince <= 3; ++daysSince)
        years =
            std::max(years, yearsOnAnniversary(ioPlayer.Get<Profile>().created_at, ioPlayer.Now() - daysSince * DAY));
    if (const auto* const spoken = AnniversaryVoiceMaster::OfYear(years, Tables::Where<AnniversaryVoiceMaster>({})))
        HearVoice(ioPlayer, spoken->AnniversaryId, SecretaryOf(ioPlayer).sword_id);
}

// Each tip greets the player once. After them, the window opens for the secretary's word about a new event, if he has
// learnt it.
std::vector<RNews> newsSince(Player& ioPlayer, int inLastDay)
{
    const RunningEvent event = EventWithTab(ioPlayer);
    const bool hasBegun = event.event_id != 0 && DayOf(event.starts_at) > inLastDay;
    const std::vector<RNews> tips = NewsRecords(ioPlayer);
    int& told = ioPlayer.Get<Visits>().tips;
    RNews news;
    if (told < int(tips.size()))
        news = tips[size_t(told++)];
    else if (hasBegun
             && FalroLevelData::IsFreed(SecretaryOf(ioPlayer).special_voices, FalroLevelData::HOME_EVENT_START))
        news = NewsOfEvent(ioPlayer, event.event_id);
    else
        return {};
    news.event_flg = hasBegun;
    return {news};
}

void greet(Call& ioCall, HomeStartUpApi& ioReply)
{
    Player& player = ioCall.player;
    Visits& visits = player.Get<Visits>();
    if (const int level = std::exchange(visits.raised_level_cap, 0))
        ioReply.level_up_text = levelCapText(player, level);

    const int today = DayOf(player.Now());
    if (visits.is_quiet)
        return;
    if (visits.last_day == today) {
        if (!HasReached(player, TutorialStep::Summary)) // until then the game shows no sheet
            ioReply.login_stamp_bonus = player.Get<LoginStamps>().today;
        return;
    }
    const int lastDay = std::exchange(visits.last_day, today);
    ioReply.is_first_trans = true;
    ioReply.is_welcome_back = lastDay != 0 && today - lastDay >= DAYS_FOR_WELCOME_BACK;
    if (ioReply.is_welcome_back) {
        player.Get<LoginStamps>().sheets[COMEBACK] = 0;
        HearVoice(player, WELCOME_BACK, SecretaryOf(player).sword_id);
        KeepGiftsOf(player, lastDay, TIME_FOR_OLD_GIFTS);
    }
    keepAnniversaryVoice(player);
    beginSheets(player);
    ioReply.login_stamp_bonus = player.Get<LoginStamps>().today = stampSheets(player);
    if (lastDay != 0) // on the first day the tutorial has told enough
        ioReply.news = newsSince(player, lastDay);
}

// "last-login 3": so many days ago, and things open by themselves again.
void setLastLogin(Player& ioPlayer, PlayerLine& ioLine)
{
    ioPlayer.Get<Visits>().is_quiet = false;
    ioPlayer.Get<Visits>().last_day = DayOf(ioPlayer.Now()) - ioLine.Int(0);
}

const ReplyAddition GREETING {greet};
const PlayerWord LAST_LOGIN {"last-login", setLastLogin};

}

}
