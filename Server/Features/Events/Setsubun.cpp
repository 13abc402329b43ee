/*
 * The player moves over a board of squares and gathers beans, with the counts kept in one
 * BeanThrowing record. Prepare empties what belongs to a single sortie, Forward moves the party
 * and decides what the entered square holds, and AfterBattle counts the enemies and adds beans.
 * Beans stay mere numbers until settleUp turns them into items, either when AfterBattle finds the
 * sortie over or when Settle is called for one that is given up. Resume reads the squares entered
 * so far from the same record.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Stories.h"

// The bean throwing: ogres hold the mountain villages. The player chooses the way where it forks, and what some squares
// hold shows when they are entered.
namespace LocalServer {

namespace {

constexpr int OPENING_SCENE_ID = 10701;
constexpr int ENDING_SCENE = 10702;
constexpr int SNOW = 5; // the background of its battles
constexpr int LUCKY_BEANS = 2101;
constexpr int BEANS_OF_A_BOSS = 20;
constexpr int FIND_PERCENT = 35, ENEMY_PERCENT = 35; // of the squares that show nothing before

// Prepare resets the fields of the present sortie but not the two counts above them, which Tab
// shows as running totals.
struct BeanThrowing : FieldsInTurn {
    int enemies_driven_away = 0;
    int soldiers_driven_away = 0;

    // Of the present sortie.
    int ogre_beans = 0;
    int boss_beans = 0;
    OrderedMap<int, int> entered; // categories by square, the present one last

    RECORD_OF(BeanThrowing, FieldsInTurn, enemies_driven_away, soldiers_driven_away, ogre_beans, boss_beans, entered)
};

// A template because the battle reply and the return reply each have a settle-up type of their own
// with the same two fields. The exchange sets both counts to 0 while reading them, so a second
// call grants nothing. Three ogre battles won on field 2 give 3 * 10 = 30 beans; with the boss's
// 20 the player gets 50 in one grant. With nothing gathered no grant is made, but the reply still
// gets its zeros.
template<typename TSettleUp>
TSettleUp settleUp(Player& ioPlayer)
{
    BeanThrowing& beans = ioPlayer.Get<BeanThrowing>();
    const TSettleUp gathered {.boss_bean_num = std::exchange(beans.boss_beans, 0),
                              .equip_bean_num = std::exchange(beans.ogre_beans, 0)};
    if (const int count = gathered.boss_bean_num + gathered.equip_bean_num)
        GrantItem(ioPlayer, LUCKY_BEANS, count);
    return gathered;
}

class Setsubun final : public EventKind {
public:
    Setsubun() : EventKind(EventConst::SETSUBUN_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_setsubun_1", OPENING_SCENE_ID, "home_setsubun_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        const BeanThrowing& beans = ProgressOfThisRun<BeanThrowing>(ioPlayer);
        SallyApi::REvent tab;
        ShowFields(inEventId, beans, tab);
        tab.setsubun = SallyApi::REvent::RSetsubun {beans.enemies_driven_away, beans.soldiers_driven_away};
        WelcomeToTab(ioPlayer, inEventId, {"setsubun_1", "setsubun_2"}, tab);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form&, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        BeanThrowing& beans = ProgressOfThisRun<BeanThrowing>(ioPlayer);
        PrepareField(ioPlayer, ioSortie, beans.cleared);
        beans.SetOut(ioSortie.field_id);
        ioSortie.has_ogres = true;
        ioSortie.image_id = SNOW;
        beans.ogre_beans = beans.boss_beans = 0;
        beans.entered = {};
        // Square 1 counts as entered from the start, so a sortie resumed before its first step
        // already has a square to show.
        beans.entered.Set(1, BoardPlan::Square::NOTHING);
        outReply.setsubun.emplace().next = SquareOf(ioSortie).next;
    }

    void Forward(Player& ioPlayer, const Form& inForm, SallyEventForwardApi& outReply) const override
    {
        BeanThrowing& beans = ioPlayer.Get<BeanThrowing>();
        Sortie& sortie = GetSortie(ioPlayer, SortieKind::Event);
        const std::vector<int>& ways = SquareOf(sortie).next;
        // The ways are those of the square the party is leaving, so the choice is worked out
        // before StepForward moves it. The form's choice is read only at a fork; otherwise 0 is
        // passed.
        StepForward(ioPlayer, SortieKind::Event, outReply, ways.size() > 1 ? ChosenSquare(inForm, ways) : 0);

        const BoardPlan::Square& square = SquareOf(sortie);
        // What a random square turns out to be is drawn on entering and then kept in the record,
        // so that Resume shows the same result instead of the random tile.
        const int category =
            square.category == BattleData::TILE_RANDOM ? look(ioPlayer, sortie, outReply) : square.category;
        beans.entered[square.id] = category;
        auto& step = outReply.setsubun.emplace();
        step.square.Set(square.id, category);
        step.next = square.next;
    }

    // A lost battle adds neither counts nor beans, yet if it ends the sortie the beans of earlier
    // battles are still paid out. The settlement has to come last, or the beans of this battle
    // would be missing from it.
    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        BeanThrowing& beans = ioPlayer.Get<BeanThrowing>();
        const bool isBoss = inSortie.encounter->is_boss;
        auto& step = ioReply.setsubun.emplace();
        step.next = SquareOf(inSortie).next;
        if (IsWon(ioReply)) {
            const auto& enemy = *ioReply.result->enemy;
            beans.enemies_driven_away += enemy.retire;
            // Counts the soldiers the enemy lost: of 100 with 35 left, 65 are added.
            beans.soldiers_driven_away += enemy.soldier_max - enemy.soldier;
            if (isBoss) { // whose beans the settlement tells
                beans.boss_beans += BEANS_OF_A_BOSS;
                beans.Clear(inSortie.field_id);
                // Field numbers are compared with the count of fields, so only a win over the boss
                // of the last field brings the ending.
                if (inSortie.field_id == CountFields(inSortie.episode_id))
                    TellAtHome(ioPlayer, ENDING_SCENE);
            } else {
                // The beans grow with the field: 5 on field 1, 15 on field 3. A boss gives a fixed
                // number instead, which isn't written here.
                step.get_bean_num = 5 * inSortie.field_id;
                beans.ogre_beans += step.get_bean_num;
            }
        }
        if (IsOver(ioPlayer, inSortie, ioReply))
            step.settle_up = settleUp<BattleBattleApi::RSetsubun::RSettleUp>(ioPlayer);
    }

    void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const override
    {
        ioReply.setsubun = SallyEventResumeApi::RSetsubun {.square = ioPlayer.Get<BeanThrowing>().entered,
                                                           .next = SquareOf(inSortie).next};
    }

    void Settle(Player& ioPlayer, const Sortie&, SallyEventReturnApi& outReply) const override
    {
        outReply.setsubun.emplace().settle_up = settleUp<SallyEventReturnApi::RSetsubun::RSettleUp>(ioPlayer);
    }

private:
    // One draw from 1 to 100 decides among three outcomes: 1 to 35 is a find, 36 to 70 an enemy
    // and 71 to 100 nothing. The find is granted at once, not held back like the beans. The
    // returned category is what Forward records and shows for the square.
    static int look(Player& ioPlayer, Sortie& ioSortie, SallyEventForwardApi& outReply)
    {
        const int lot = ioPlayer.Luck().Between(1, 100);
        if (lot <= FIND_PERCENT) {
            const RItemAmount find = ioPlayer.Luck().Pick(ioSortie.finds);
            Grant(ioPlayer, find);
            outReply.reward = {{.item_type = find.item_type, .item_id = find.item_id, .item_num = find.item_num}};
            return BoardPlan::Square::FIND;
        }
        if (lot > FIND_PERCENT + ENEMY_PERCENT)
            return BoardPlan::Square::NOTHING;
        outReply.scout = MeetEnemy(ioPlayer, ioSortie, false);
        return BoardPlan::Square::ENEMY;
    }
};

const Setsubun SETSUBUN;

// bean-throwing 1: the first party stands at the beginning of this field.
const PlayerWord BEAN_THROWING {
    "bean-throwing", [](Player& ioPlayer, PlayerLine& ioLine) { EventKind::SetOut(ioPlayer, ioLine.Int(0)); }};

}

}
