#include "Scripts/Api/Repository/Records/Account/LoginApi.h"
#include "Scripts/Api/Repository/Records/Castle/HomeIndexApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"

// Days on which the secretary greets the player at login and at home. "./play --as veteran --now DATE" shows them.
namespace LocalServer {

namespace {

struct Festivals {
    std::string greeted_year; // whose beginning the secretary has greeted

    RECORD(Festivals, greeted_year)
};

bool isNewYear(const Date& inDate) { return inDate.month == 1 && inDate.day <= 7; }

void addFestivals(Call& ioCall, LoginStartApi& ioReply)
{
    Player& player = ioCall.player;
    const int secretary = SecretaryOf(player).sword_id;
    if (secretary == 0)
        return;
    const Date today = DateOf(player.Now());
    const std::string year = std::to_string(today.year);
    if (isNewYear(today))
        ioReply.new_year_effect.emplace().special_effect =
            std::exchange(player.Get<Festivals>().greeted_year, year) != year;
    if (today.month == 4 && today.day <= 7) {
        ioReply.is_service_anniversary_term = true;
        ioReply.anniversary_effect.emplace() = {CASTLE_ANNIVERSARY, secretary};
        HearVoice(player, CASTLE_ANNIVERSARY, secretary);
    }
}

void addGreeting(Call& ioCall, HomeIndexApi& ioReply)
{
    ioReply.is_new_year_effect = isNewYear(DateOf(ioCall.player.Now()));
}

const ReplyAddition FESTIVALS {addFestivals};
const ReplyAddition GREETING_AT_HOME {addGreeting};

}

}
