/*
 * Runs an event sortie that collects points in battle and banks them at its end. Fireworks, stored
 * with the player, keeps the sortie's points apart from the total: Prepare zeroes the former,
 * AfterBattle adds to them, and settleUp moves them to the total and grants the rewards on the
 * way. It is called from AfterBattle when the sortie is over, or from either Settle when the party
 * leaves, and nothing is lost in any of these cases.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Form.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"

// The fireworks event: battles win shells, which count when the party is home again.
namespace LocalServer {

namespace {

constexpr int OPENING_SCENE_ID = 11201;
constexpr int BACKGROUND = 471;
constexpr int LURING_LANTERN = 3404;
constexpr int RARE_PERCENT = 15, LURED_PERCENT = 60;

struct Fireworks {
    Seconds ends_at = 0;
    int cleared = 0;
    int point = 0;

    // Of the present sortie.
    int gathered = 0;
    // The item taken along, 0 for none. Resume reports it again.
    int item_id = 0;

    RECORD(Fireworks, ends_at, cleared, point, gathered, item_id)
};

// With 100 points and 12 gathered, the total becomes 112, and the rewards are asked for from 100
// to 112. Emptying the gathered points first keeps them from counting twice.
ControllerHanabi::RSettleUp settleUp(Player& ioPlayer, int inEventId)
{
    Fireworks& fireworks = ioPlayer.Get<Fireworks>();
    const int gained = std::exchange(fireworks.gathered, 0);
    const int before = std::exchange(fireworks.point, fireworks.point + gained);
    return {.takeout = ControllerHanabi::RSettleUp::RTakeOut {gained},
            .point = fireworks.point,
            .reward = GrantPointRewards(ioPlayer, inEventId, before, fireworks.point)};
}

SallyEventSallyApi::RHanabi sortieRecord(const Fireworks& inFireworks)
{
    return {.point = inFireworks.gathered, .rare_enemy_up_item = ControllerHanabi::RHanabiItem {inFireworks.item_id}};
}

class Hanabi final : public EventKind {
public:
    Hanabi() : EventKind(EventConst::HANABI_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_hanabi_1", OPENING_SCENE_ID, "home_hanabi_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        const Fireworks& fireworks = ProgressOfThisRun<Fireworks>(ioPlayer);
        SallyApi::REvent tab;
        ShowFields(inEventId, fireworks.cleared, tab);
        tab.point.Set(PointOf(inEventId), fireworks.point);
        WelcomeToTab(ioPlayer, inEventId, {"hanabi_1", "hanabi_2"}, tab);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form& inForm, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        Fireworks& fireworks = ProgressOfThisRun<Fireworks>(ioPlayer);
        PrepareField(ioPlayer, ioSortie, fireworks.cleared);
        ioSortie.image_id = BACKGROUND;
        fireworks.gathered = 0;
        // Written also when no item was chosen, so that the last sortie's lantern doesn't go on
        // working.
        fireworks.item_id = inForm.IntOr("item_id", 0);
        if (fireworks.item_id != 0) {
            // The check stands before the payment, so no other item is used up. The count in the
            // reply is taken after it and shows what remains.
            Require(fireworks.item_id == LURING_LANTERN, "that item is of no use here");
            PayItem(ioPlayer, fireworks.item_id);
            outReply.sally_item.Set(fireworks.item_id, CountItem(ioPlayer, fireworks.item_id));
        }
        ioSortie.powerful_percent = fireworks.item_id != 0 ? LURED_PERCENT : RARE_PERCENT;
        outReply.hanabi = sortieRecord(fireworks);
    }

    void Forward(Player& ioPlayer, const Form&, SallyEventForwardApi& outReply) const override
    {
        StepForward(ioPlayer, SortieKind::Event, outReply);
    }

    // Behind the last target there is nothing more to win.
    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        Fireworks& fireworks = ioPlayer.Get<Fireworks>();
        const auto targets = SettingsOf<EventSettings::SettingsColumnForHanabi>(inSortie.episode_id).target_points;
        // What was gathered isn't in the total yet, so both are added to see how far the targets
        // are. It must be read before this battle's points come in.
        const int before = fireworks.point + fireworks.gathered;
        auto& hanabi = ioReply.hanabi.emplace();
        if (IsWon(ioReply)) {
            // The boss is asked about first, so a powerful boss would still count 5 times. In
            // field 2 a plain win brings 2 + 2 * 2 = 6, a powerful enemy 36, the boss 30.
            const int times = inSortie.encounter->is_boss ? 5 : inSortie.encounter->is_powerful ? 6 : 1;
            // The last target is the limit, so the list mustn't be empty. If it is 1000 and 990
            // are reached, a win worth 30 adds 10, and beyond it 0.
            hanabi.add_point = std::min(times * (2 + 2 * inSortie.field_id), std::max(targets.back() - before, 0));
            fireworks.gathered += hanabi.add_point;
            if (inSortie.encounter->is_boss)
                fireworks.cleared = std::max(fireworks.cleared, inSortie.field_id);
        }
        // When one battle passes several targets, the last in the list stays: from 95 with 10
        // more, targets 100 and 104 report 104.
        for (const int target : targets) {
            if (target > before && target <= before + hanabi.add_point)
                hanabi.achieve_point = target;
        }
        // Must come before settleUp, which sets the gathered points to 0.
        hanabi.point = fireworks.gathered;
        if (IsOver(ioPlayer, inSortie, ioReply))
            hanabi.settle_up = settleUp(ioPlayer, inSortie.episode_id);
    }

    void Resume(Player& ioPlayer, const Sortie&, SallyEventResumeApi& ioReply) const override
    {
        ioReply.hanabi = sortieRecord(ioPlayer.Get<Fireworks>());
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const override
    {
        outReply.hanabi.emplace() = {settleUp(ioPlayer, inSortie.episode_id), {goodbye()}};
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, HomeDiscardEventApi& outReply) const override
    {
        outReply.hanabi.emplace() = {settleUp(ioPlayer, inSortie.episode_id), {goodbye()}};
    }

private:
    static RInfoForSituation goodbye() { return FoxSays(TextInfoData::FoxSituation::EventReturn, "hanabi_return"); }
};

const Hanabi HANABI;

}

}
