#include "Scripts/MasterData/MasterTable/Stories/EventSceneDetailMasterTable.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/EventOpening.h"
#include "Server/Rules/Sorties/EventReward.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Stories.h"
#include "Server/Rules/Visits.h"

// What the running event shows at home: the fox's words, its opening, and a sword that was earned in it.
namespace LocalServer {

namespace {

void addEvent(Call& ioCall, HomeIndexApi& ioReply)
{
    Player& player = ioCall.player;
    const int eventId = EventWithTab(player).event_id;
    const EventReward& reward = player.Get<EventReward>(); // comes also when his event has ended meanwhile
    if (IsQuiet(player) || (eventId == 0 && reward.sword_id == 0))
        return;
    HomeIndexApi::REvent& event = ioReply.event.emplace();
    if (reward.sword_id != 0) {
        event.reward.emplace() = {.event_id = reward.event_id, .get_sword_id = reward.sword_id};
        Expect(player, reward.sword_id).Describe(*event.reward);
        if (reward.special_scene != 0) {
            event.special_clear_flag = true;
            OfferScene(player, reward.special_scene);
            event.scene.push_back({reward.special_scene});
            return; // the opening can wait
        }
    }
    // The castle's own story is told first, and the event opens on the next visit.
    if (eventId == 0 || !ScenesDueAtHome(player).empty())
        return;
    // No words of the fox explain a raid's opening: it comes when he leads there.
    if (eventId == CurrentRaid(player).event_id && !IsReadyForRaid(player))
        return;
    OfferOpening(player, eventId, event);
}

// What a sortie has told on its way is among the memories once its party is home: the game doesn't report it. It does
// report what home tells, such as an event's opening, the first scene of each sheet.
void remember(Call& ioCall, HomeIndexApi&)
{
    Player& player = ioCall.player;
    std::vector<int> toldAtHome = ScenesDueAtHome(player);
    toldAtHome.push_back(player.Get<EventReward>().special_scene);
    for (const EventSceneDetailMaster& scene : Tables::All<EventSceneDetailMaster>()) {
        const bool isOpening = scene.OrderNum == 1;
        if (!isOpening && WasOffered(player, scene.SceneId) && !Contains(toldAtHome, scene.SceneId))
            RecordScene(player, scene.SceneId);
    }
}

HomeUpdateEventEffectFlagApi rewardAnnounced(Call& ioCall)
{
    Player& player = ioCall.player;
    const EventReward reward = std::exchange(player.Get<EventReward>(), {});
    if (reward.special_scene != 0)
        RecordScene(player, reward.special_scene); // the game plays it next, and doesn't report it
    const bool isInGiftBox = reward.sword_id != 0 && GrantSword(player, reward.sword_id).serial_id == 0;
    return {.receive = CountGifts(player), .is_reserve = isInGiftBox};
}

// Both look at what home has yet to tell, before Home/Story.cpp tells it.
const ReplyAddition AT_HOME {addEvent, ReplyAddition::Rank::First};
const ReplyAddition MEMORIES {remember, ReplyAddition::Rank::First};
const Route ROUTES[] {
    {"/home/update_event_effect_flag", rewardAnnounced},
};

}

}
