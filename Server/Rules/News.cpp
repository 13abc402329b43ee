/*
 * Turns a fixed table of news into records in the player's language, and builds one more record
 * from an event's row. The table holds keys rather than texts, so the language is settled when a
 * player asks.
 */
#include "Server/Rules/News.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Server/Core/Tables.h"

namespace LocalServer {

namespace {

struct News {
    int number;
    std::string_view writtenAt;
    const char* picture;
    const char* text; // its key
};
constexpr News NEWS[] {
    {1, "2026-12-01 12:00:00", "Gate", "SERVER-NEWS-DAILY_MISSIONS"},
    {2, "2026-12-01 12:00:00", "Petals", "SERVER-NEWS-PARTY_OF_SIX"},
    {3, "2026-12-01 12:00:00", "Forge", "SERVER-NEWS-VOTIVE_TABLETS"},
};

std::string imageOf(const char* inPicture) { return Format("Pictures/News/{}.png", inPicture); }

}

std::vector<RNews> NewsRecords(const Player& inPlayer)
{
    std::vector<RNews> records;
    for (const News& news : NEWS) {
        records.push_back(
            {.news_id = news.number, .image_url = imageOf(news.picture), .description = inPlayer.Text(news.text)});
    }
    return records;
}

RNews NewsOfEvent(const Player& inPlayer, int inEventId)
{
    // Event 7 becomes news 1007. A number in NEWS has to stay below this, or the two could share
    // an id.
    constexpr int FIRST_ID = 1000; // beyond the others
    const auto& event = Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}, inPlayer.GetLanguage());
    return {.news_id = FIRST_ID + inEventId,
            .image_url = imageOf("Gate"),
            .description = Format(inPlayer.Text("SERVER-NEWS-EVENT"), event.Name)};
}

// Compared as text, which gives the order of time because the largest unit comes first and each
// part has a fixed width. NEWS must not be empty.
std::string LastNewsAt() { return std::string(std::ranges::max(NEWS, {}, &News::writtenAt).writtenAt); }

}
