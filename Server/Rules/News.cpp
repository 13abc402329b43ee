#include "Server/Rules/News.h"

namespace LocalServer {

namespace {

struct News {
    int number;
    const char* picture;
    const char *japanese, *english, *chinese;
};
constexpr News NEWS[] {
    {1, "Gate", "日課を五つ果たした日は、褒美がもう一つ。", "Complete five daily missions for one more reward.",
     "當天完成五項每日任務，即可再獲一份獎勵。"},
    {2, "Petals", "六人そろえば、戦はずっと楽になります。", "A party of six has a far easier time in battle.",
     "湊齊六人的部隊，戰鬥會輕鬆許多。"},
    {3, "Forge", "絵馬を添えて鍛刀すると、珍しい刀が現れやすくなります。",
     "With a votive tablet, the forge brings rare swords more often.", "鍛刀時附上繪馬，較容易出現稀有的刀。"},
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
