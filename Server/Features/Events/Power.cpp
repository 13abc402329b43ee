/*
 * Runs an event of four fields whose bosses keep a count of their defeats and whose boards hold
 * one-time items until they are found. Tab shows how the fields stand, Prepare sets up a sortie
 * and lays out the items still missing, Forward notes what a step has brought, and AfterBattle
 * counts a beaten boss and pays for him. They share the player's Dojos record: what Forward and
 * AfterBattle write there decides what the next Tab shows and the next Prepare lays out.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventRewardMasterTable.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Stories.h"

// The power event: four masters, who count their defeats. What hides on the way to them can be found once.
namespace LocalServer {

namespace {

constexpr int OPENING_SCENE_ID = 10201;
constexpr int ENDING_SCENE = 10202;
constexpr int SUGAR = 1000; // what a master leaves behind: the more of it, the better he is
// Here and in MASTERS the index is the field id less one: field 3 has background 2 and master
// 100009. An id outside 1 to 4 makes at() throw. The length of MASTERS also tells AfterBattle
// which field is the last.
constexpr std::array BACKGROUNDS {13, 4, 2, 35};
constexpr std::array MASTERS {100002, 100003, 100009, 100008};

struct Dojos {
    Seconds ends_at = 0;
    // The highest field whose boss was beaten, not a number of wins: winning field 2 after field 3
    // leaves it at 3.
    int cleared = 0;
    OrderedMap<int, int> defeats;            // of each field's master
    OrderedMap<int, std::vector<int>> found; // items that can be found once

    RECORD(Dojos, ends_at, cleared, defeats, found)
};

std::vector<const EventRewardMaster*> onetimeItems(int inEventId, int inFieldId)
{
    return Tables::Where<EventRewardMaster>(
        {{&EventRewardMaster::EventId, inEventId}, {&EventRewardMaster::EventFieldId, inFieldId}});
}

class Power final : public EventKind {
public:
    Power() : EventKind(EventConst::POWER_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_power_1", OPENING_SCENE_ID, "home_power_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        Dojos& dojos = ProgressOfThisRun<Dojos>(ioPlayer);
        SallyApi::REvent tab;
        // Has to come before the loop, which walks through the fields that the tab holds by then.
        ShowFields(inEventId, dojos.cleared, tab);
        auto& expansion = tab.expansion.emplace();
        for (const auto& [fieldId, field] : tab.field) {
            expansion.boss_defeat_count.Set(fieldId, dojos.defeats[fieldId]);
            for (const EventRewardMaster* const item : onetimeItems(inEventId, fieldId))
                expansion.onetime_item_status[fieldId].push_back(
                    {item->ItemType, item->ItemId, Contains(dojos.found[fieldId], item->ItemId)});
        }
        WelcomeToTab(ioPlayer, inEventId, {"power_1", "power_2"}, tab);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form&, Sortie& ioSortie, SallyEventSallyApi&) const override
    {
        Dojos& dojos = ProgressOfThisRun<Dojos>(ioPlayer);
        PrepareField(ioPlayer, ioSortie, dojos.cleared);
        ioSortie.image_id = BACKGROUNDS.at(size_t(ioSortie.field_id - 1));
        // Trades the finds that the sortie already has for others, so it has to follow
        // PrepareField.
        hideOnetimeItems(ioSortie, dojos.found[ioSortie.field_id]);
    }

    void Forward(Player& ioPlayer, const Form&, SallyEventForwardApi& outReply) const override
    {
        // Comes first, because the encounter and the rewards below are read as the step has left
        // them.
        StepForward(ioPlayer, SortieKind::Event, outReply);
        Sortie& sortie = ioPlayer.Get<Sortie>();
        if (sortie.encounter && sortie.encounter->is_boss)
            outReply.scout = MeetEnemy(ioPlayer, sortie, true, MASTERS.at(size_t(sortie.field_id - 1)));
        std::vector<int>& found = ioPlayer.Get<Dojos>().found[sortie.field_id];
        for (const ControllerSally::RReward& find : outReply.reward) {
            const bool isOnetime =
                std::ranges::any_of(onetimeItems(sortie.episode_id, sortie.field_id), [&](const auto* item) {
                    return item->ItemType == find.item_type && item->ItemId == find.item_id;
                });
            // AddOnce is asked only about one-time items, so ordinary finds never enter the list.
            if (isOnetime && AddOnce(found, find.item_id))
                outReply.item_effect = SallyEventForwardApi::EVENT_ITEM_POPUP;
        }
    }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        Dojos& dojos = ioPlayer.Get<Dojos>();
        // A reference, so the reply at the end carries the new count after a win over the master
        // and the old one after other battles.
        int& defeats = dojos.defeats[inSortie.field_id];
        if (inSortie.encounter->is_boss && IsWon(ioReply)) {
            ++defeats;
            dojos.cleared = std::max(dojos.cleared, inSortie.field_id);
            if (inSortie.field_id == int(std::size(MASTERS)))
                TellAtHome(ioPlayer, ENDING_SCENE);
            // One more than the field's number: 2 from the first master, 5 from the last.
            const RItemAmount prize {ItemType::CONSUMABLES, SUGAR, 1 + inSortie.field_id};
            Grant(ioPlayer, prize);
            ioReply.result->drop_reward->push_back({prize.item_type, prize.item_id, prize.item_num});
        }
        ioReply.expansion.emplace().boss_defeat_count = defeats;
    }

    bool LetsFoxSayWhyHome() const override { return true; }

    void Resume(Player&, const Sortie&, SallyEventResumeApi&) const override { }

private:
    // Each find of the board hides one, until it is found; then there is what the field usually has.
    static void hideOnetimeItems(Sortie& ioSortie, const std::vector<int>& inFound)
    {
        const std::vector<RItemAmount> usual = std::exchange(ioSortie.finds, {});
        // The remainder below divides by the number of usual finds, so an empty list must not get
        // that far.
        Require(!usual.empty(), "this field has no usual finds");
        for (const EventRewardMaster* const item : onetimeItems(ioSortie.episode_id, ioSortie.field_id)) {
            // With usual finds A and B and one-time items 1 to 3, of which the third is found, the
            // board gets 1, 2, A: two entries stand there already, and 2 % 2 picks the first usual
            // one.
            if (Contains(inFound, item->ItemId))
                ioSortie.finds.push_back(usual[ioSortie.finds.size() % usual.size()]);
            else
                ioSortie.finds.push_back({item->ItemType, item->ItemId, item->ItemNum});
        }
    }
};

const Power POWER;

}

}
