#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"

// Days on which the secretary greets the player at login and at home. "./play --as veteran --now DATE" shows them.
namespace LocalServer {

namespace {

struct Festivals {
    std::string greeted_year;  // whose beginning the secretary has greeted
    std::string greeting_year; // whose beginning he greets when the player leaves the title

    RECORD(Festivals, greeted_year, greeting_year)
};

bool isNewYear(const Date& inDate) { return inDate.month == 1 && inDate.day <= 7; }

void addFestivals(Call& ioCall, LoginStartApi& ioReply)
{
    Player& player = ioCall.player;
    const int secretary = SecretaryOf(player).sword_id;
    if (secretary == 0)
        return;
    const Date today = DateOf(player.Now());
    Festivals& festivals = player.Get<Festivals>();
    festivals.greeting_year = isNewYear(today) ? std::to_string(today.year) : festivals.greeted_year;
    if (isNewYear(today))
        ioReply.new_year_effect.emplace().special_effect = festivals.greeting_year != festivals.greeted_year;
    if (today.month == 4 && today.day <= 7) {
        ioReply.is_service_anniversary_term = true;
        ioReply.anniversary_effect.emplace() = {CASTLE_ANNIVERSARY, secretary};
        HearVoice(player, CASTLE_ANNIVERSARY, secretary);
    }
}

// The title is behind him, and so is the greeting.
void countGreeting(Call& ioCall, HomeStartUpApi& ioReply)
{
    Festivals& festivals = ioCall.player.Get<Festivals>();
    festivals.greeted_year = festivals.greeting_year;
}

void addGreeting(Call& ioCall, HomeIndexApi& ioReply)
{
    ioReply.is_new_year_effect = isNewYear(DateOf(ioCall.player.Now()));
}

const ReplyAddition FESTIVALS {addFestivals};
const ReplyAddition GREETED {countGreeting};
const ReplyAddition GREETING_AT_HOME {addGreeting};

}

}
