/*
 * Lets the rabbit run a random way over the board when the party sets out, and pays dumplings by
 * how well the player follows. Prepare stores the way in MoonViewing and sends it along; Forward
 * moves the party, by the player's choice at a fork. AfterBattle compares the square with the
 * stored way and grants the dumplings at once. Resume sends the way again from the same record.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"

// The moon viewing: a rabbit has run off with the dumplings, along one of the ways to the last square. The player
// chooses his own where the road forks: it pays to have watched.
namespace LocalServer {

namespace {

using RabbitPath = SallyEventSallyApi::RTsukimi::RRabbit;

constexpr int OPENING_SCENE_ID = 10601;
constexpr int BACKGROUND = 6;
constexpr int DUMPLING = 37;
constexpr int DUMPLINGS_OF_THE_RABBIT = 10, TRAIL_BONUS = 8; // times as many, where it has run

// The progress over the fields comes from the base; only the way belongs to a single sortie, and
// Prepare overwrites it.
struct MoonViewing : FieldsInTurn {
    std::vector<int> rabbit_path; // of the present sortie

    RECORD_OF(MoonViewing, FieldsInTurn, rabbit_path)
};

std::vector<int> runFromStart(const Sortie& inSortie, Chance& ioLuck)
{
    const BoardPlan& board = GetBoard(inSortie.board);
    // Starts on square 1 and picks one of the ways on until a square has none, so both the start
    // and the last square are in the path. The board must not lead in a circle, or this wouldn't
    // be sure to end.
    std::vector<int> path {1};
    while (!board.At(path.back()).next.empty())
        path.push_back(ioLuck.Pick(board.At(path.back()).next));
    return path;
}

class Tsukimi final : public EventKind {
public:
    Tsukimi() : EventKind(EventConst::TSUKIMI_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_tsukimi_1", OPENING_SCENE_ID, "home_tsukimi_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        SallyApi::REvent tab;
        ShowFields(inEventId, ProgressOfThisRun<MoonViewing>(ioPlayer), tab);
        tab.collection_item.Set(DUMPLING, {CountItem(ioPlayer, DUMPLING), ItemRow(DUMPLING).LimitNum});
        WelcomeToTab(ioPlayer, inEventId, {"tsukimi_1", "tsukimi_2"}, tab);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form&, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        MoonViewing& moon = ProgressOfThisRun<MoonViewing>(ioPlayer);
        // Has to come before the run, which reads the sortie's board.
        PrepareField(ioPlayer, ioSortie, moon.cleared);
        moon.SetOut(ioSortie.field_id);
        ioSortie.image_id = BACKGROUND;
        moon.rabbit_path = runFromStart(ioSortie, ioPlayer.Luck());
        outReply.tsukimi = wayOf(ioSortie, moon);
    }

    // A single way needs no choice, and the first step has none.
    void Forward(Player& ioPlayer, const Form& inForm, SallyEventForwardApi& outReply) const override
    {
        const Sortie& sortie = GetSortie(ioPlayer, SortieKind::Event);
        const std::vector<int>& ways = SquareOf(sortie).next;
        // The form is asked only at a real fork; 0 stands for no choice.
        StepForward(ioPlayer, SortieKind::Event, outReply, ways.size() > 1 ? ChosenSquare(inForm, ways) : 0);
        outReply.tsukimi.emplace().rabbit.emplace();
        // Read after the step, so these are the ways on from the new square.
        outReply.tsukimi->next = SquareOf(sortie).next;
    }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        auto& tsukimi = ioReply.tsukimi.emplace();
        auto& rabbit = tsukimi.rabbit.emplace();
        tsukimi.next = SquareOf(inSortie).next;
        // A lost fight still answers with the ways on and an empty rabbit, but brings no
        // dumplings.
        if (!IsWon(ioReply))
            return;
        const bool isOnTrail = Contains(ioPlayer.Get<MoonViewing>().rabbit_path, inSortie.square_id);
        // On field 2 a win brings 3 dumplings, or 24 where the rabbit ran. The last square is left
        // out of the bonus, since every run ends on such a square.
        const int dropped = (1 + inSortie.field_id) * (isOnTrail && !inSortie.encounter->is_boss ? TRAIL_BONUS : 1);
        ioReply.result->drop_reward->push_back(
            {.item_type = ItemType::CONSUMABLES, .item_id = DUMPLING, .item_num = dropped});
        // The drop in the reply doesn't grant anything here, so the same number is granted beside
        // it.
        GrantItem(ioPlayer, DUMPLING, dropped);
        if (!inSortie.encounter->is_boss)
            return;
        ioPlayer.Get<MoonViewing>().Clear(inSortie.field_id);
        // The catch comes on top of the drop: on field 2 that is 20 and 3. It is written through
        // the reference into the reply, and the grant reads its number from there.
        rabbit = {ItemType::CONSUMABLES, DUMPLING, true, DUMPLINGS_OF_THE_RABBIT * inSortie.field_id};
        GrantItem(ioPlayer, DUMPLING, rabbit.num);
    }

    void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const override
    {
        // Built by the same wayOf as at the start, so the client gets the same path, with the ways
        // from the present square.
        ioReply.tsukimi = wayOf(inSortie, ioPlayer.Get<MoonViewing>());
    }

private:
    static SallyEventSallyApi::RTsukimi wayOf(const Sortie& inSortie, const MoonViewing& inMoon)
    {
        return {.rabbit = RabbitPath {inMoon.rabbit_path}, .next = SquareOf(inSortie).next};
    }
};

const Tsukimi TSUKIMI;

// moon-viewing 1 square=7: the first party has come as far as that on this field.
const PlayerWord MOON_VIEWING {"moon-viewing", [](Player& ioPlayer, PlayerLine& ioLine) {
                                   // Only the square is moved; the rabbit's path stays, so the
                                   // square given may lie off it.
                                   EventKind::SetOut(ioPlayer, ioLine.Int(0)).square_id = ioLine.Int("square", 1);
                               }};

}

}
