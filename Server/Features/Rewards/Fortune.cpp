#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Account/LoginEventBonusApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"

// The new year's fortune, which is drawn at the first login from the second to the seventh of January.
namespace LocalServer {

namespace {

constexpr int SLIPS = 3;
constexpr int FIRST_DAY = 2, LAST_DAY = 7;

struct Fortune {
    int drawn_day = 0;
    bool is_offered = false; // at the last login, so that it can be drawn after midnight too

    RECORD(Fortune, drawn_day, is_offered)
};

bool isDue(const Player& inPlayer)
{
    const Date today = DateOf(inPlayer.Now());
    const bool wasDrawn = DayOf(inPlayer.Now()) - inPlayer.Get<Fortune>().drawn_day <= LAST_DAY - FIRST_DAY;
    return today.month == 1 && today.day >= FIRST_DAY && today.day <= LAST_DAY && !wasDrawn
        && HasReached(inPlayer, TutorialStep::Summary);
}

// The secretary holds the slips, or the fox while he is away.
void offer(Call& ioCall, LoginStartApi& ioReply)
{
    Player& player = ioCall.player;
    player.Get<Fortune>().is_offered = isDue(player);
    if (!isDue(player))
        return;
    const int secretary = player.Get<Profile>().secretary;
    const bool isThere = secretary != 0 && IsAtHome(player, GetSword(player, secretary));
    ioReply.event_bonus.emplace().navigator = isThere ? GetSword(player, secretary).sword_id : 0;
}

// The presents wait in the gift box: the game books nothing from this reply.
LoginEventBonusApi draw(Call& ioCall)
{
    Player& player = ioCall.player;
    ioCall.form.Int("select_id", 0, SLIPS - 1);
    Require(std::exchange(player.Get<Fortune>().is_offered, false), "no fortune is offered");
    player.Get<Fortune>().drawn_day = DayOf(player.Now());

    LoginEventBonusApi reply {.result = player.Luck().Between(1, SLIPS)};
    reply.reward = {{ItemType::MONEY, 0, 3000 / reply.result},
                    {ItemType::CONSUMABLES, ItemData::ID_SOGONKI, 1},
                    {ItemType::CONSUMABLES, Item::AMULET, 1}};
    reply.reward.resize(size_t(SLIPS + 1 - reply.result));
    for (const RItemAmount& present : reply.reward)
        SendGift(player, present, player.Text("SERVER-GIFT-FORTUNE"));
    return reply;
}

const ReplyAddition AT_LOGIN {offer};
const Route ROUTES[] {
    {"/login/eventbonus", draw},
};

}

}
