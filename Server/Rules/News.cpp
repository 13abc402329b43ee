#include "Server/Rules/News.h"

namespace LocalServer {

namespace {

struct News {
    int number;
    const char* picture;
    const char *japanese, *english, *chinese;
};
constexpr News NEWS[] {
    {1, "Gate", "城門が開きました。ようこそ、宵の城へ。", "The gate stands open. Welcome to the evening castle.",
     "城門已開。歡迎來到宵之城。"},
    {2, "Petals", "花の下で、刀士たちがお待ちしています。", "Your warriors are waiting beneath the blossoms.",
     "刀士們在花下等候您。"},
    {3, "Forge", "鍛刀所に火が入りました。", "The forge has been lit.", "鍛刀所已點燃爐火。"},
};

}

std::vector<RNews> NewsRecords(Player& ioPlayer)
{
    std::vector<RNews> records;
    for (const News& news : NEWS) {
        records.push_back({.news_id = news.number,
                           .image_url = Format("Pictures/News/{}.png", news.picture),
                           .description = ioPlayer.Translate(news.japanese, news.english, news.chinese)});
    }
    return records;
}

}
