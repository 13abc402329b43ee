#include "Scripts/Api/Repository/Records/LoginApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"

// Days on which the secretary greets the player at login. "./play --as veteran --now DATE" shows them.
namespace LocalServer {

namespace {

constexpr int CASTLE_ANNIVERSARY_ID = 2; // of AnniversaryVoiceMaster

struct Festivals {
    std::string greeted_year; // whose beginning the secretary has greeted

    RECORD(Festivals, greeted_year)
};

void addFestivals(Call& ioCall, LoginStartApi& ioReply)
{
    Player& player = ioCall.player;
    const int secretary = player.Get<Profile>().secretary;
    if (secretary == 0)
        return;
    const std::string now = TimeText(player.Now());
    const std::string year = now.substr(0, 4), day = now.substr(5, 5);
    if (day <= "01-07")
        ioReply.new_year_effect.emplace().special_effect =
            std::exchange(player.Get<Festivals>().greeted_year, year) != year;
    if (day >= "04-01" && day <= "04-07") {
        ioReply.is_service_anniversary_term = true;
        ioReply.anniversary_effect.emplace() = {CASTLE_ANNIVERSARY_ID, GetSword(player, secretary).sword_id};
    }
}

const ReplyAddition FESTIVALS {addFestivals};

}

}
