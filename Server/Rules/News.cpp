#include "Server/Rules/News.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Server/Core/Tables.h"

namespace LocalServer {

namespace {

struct News {
    int number;
    std::string_view writtenAt;
    const char* picture;
    const char *japanese, *english, *chinese;
};
constexpr News NEWS[] {
    {1, "2026-12-01 12:00:00", "Gate", "日課を五つ果たした日は、褒美がもう一つ。",
     "Complete five daily missions for one more reward.", "當天完成五項每日任務，即可再獲一份獎勵。"},
    {2, "2026-12-01 12:00:00", "Petals", "六人そろえば、戦はずっと楽になります。",
     "A party of six has a far easier time in battle.", "湊齊六人的部隊，戰鬥會輕鬆許多。"},
    {3, "2026-12-01 12:00:00", "Forge", "絵馬を添えて鍛刀すると、珍しい刀が現れやすくなります。",
     "With a votive tablet, the forge brings rare swords more often.", "鍛刀時附上繪馬，較容易出現稀有的刀。"},
};

std::string imageOf(const char* inPicture) { return Format("Pictures/News/{}.png", inPicture); }

}

std::vector<RNews> NewsRecords(Player& ioPlayer)
{
    std::vector<RNews> records;
    for (const News& news : NEWS) {
        records.push_back({.news_id = news.number,
                           .image_url = imageOf(news.picture),
                           .description = ioPlayer.Translate(news.japanese, news.english, news.chinese)});
    }
    return records;
}

RNews NewsOfEvent(Player& ioPlayer, int inEventId)
{
    constexpr int FIRST_ID = 1000; // beyond the others
    const auto& event = Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}, ioPlayer.GetLanguage());
    return {.news_id = FIRST_ID + inEventId,
            .image_url = imageOf("Gate"),
            .description =
                Format(ioPlayer.Translate("「{}」が始まりました。", "“{}” has begun.", "「{}」開始了。"), event.Name)};
}

std::string LastNewsAt() { return std::string(std::ranges::max(NEWS, {}, &News::writtenAt).writtenAt); }

}
