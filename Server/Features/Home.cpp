/*
 * Answers two routes of the home screen. index gathers its reply from the player's records, while
 * news is made from the fixed table below, in the player's language. Neither changes the player
 * here, and both send the same time for the notices.
 */
#include "Scripts/Api/Repository/Records/HomeApi.h"
#include "Scripts/Api/Repository/Records/HomeIndexApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"

// Home, and the news.
namespace LocalServer {

namespace {

// The one time behind all notice fields of both replies, so a change to the news should move it
// too.
constexpr const char* NOTICES_UPDATED_AT = "2026-12-01 12:00:00";

struct News {
    int number;
    const char* picture;
    const char *japanese, *english, *chinese;
};
// Sent in this order. The picture is a bare name, from which news makes a path: Gate becomes
// Pictures/News/Gate.png.
constexpr News NEWS[] {
    {1, "Gate", "城門が開きました。ようこそ、宵の城へ。", "The gate stands open. Welcome to the evening castle.",
     "城門已開。歡迎來到宵之城。"},
    {2, "Petals", "花の下で、刀士たちがお待ちしています。", "Your warriors are waiting beneath the blossoms.",
     "刀士們在花下等候您。"},
    {3, "Forge", "鍛刀所に火が入りました。", "The forge has been lit.", "鍛刀所已點燃爐火。"},
};

ControllerHome::RNoticeUpdatedAt noticeTimes()
{
    return {NOTICES_UPDATED_AT, NOTICES_UPDATED_AT, NOTICES_UPDATED_AT, NOTICES_UPDATED_AT};
}

HomeNewsApi news(Call& ioCall)
{
    HomeNewsApi reply {.notice_updated_at = noticeTimes()};
    for (const News& news : NEWS) {
        // All three texts go to Translate, so a row needs each of them.
        reply.news.push_back({.news_id = news.number,
                              .image_url = Format("Pictures/News/{}.png", news.picture),
                              .description = ioCall.player.Translate(news.japanese, news.english, news.chinese)});
    }
    return reply;
}

HomeIndexApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    HomeIndexApi reply;
    reply.party = PartyRecords(player);
    reply.duty = DutyRecord(player);
    reply.resource = ResourceRecord(player);
    reply.is_auto_fatigue_recover = true; // the game counts fatigue on, as FatigueOf does
    reply.notice_updated_at = noticeTimes();
    reply.orientation_updated_at.emplace().event = NOTICES_UPDATED_AT;
    // The nested records are created by emplace before a field of theirs can be set.
    reply.badge_count.emplace().receive_box = CountGifts(player);
    reply.trade.emplace().is_open = HasReached(player, TutorialStep::Summary);
    reply.artifact.emplace().is_open = player.Get<Progress>().is_parallel_past_open;
    return reply;
}

const Route ROUTES[] {
    {"/home/index", index},
    {"/home/news", news},
};

}

}
