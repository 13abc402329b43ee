/*
 * Plays an event sortie in which every step costs a point and the squares yield keys, enemies or
 * nothing. KeyHunt, stored with the player, is the state the methods share: Prepare fills it,
 * Forward spends a step and searches the square, AfterBattle adds the keys of a won battle, and
 * EatPlum buys a step in between. Keys become items only in settleUp, which is reached from
 * Forward or AfterBattle when the sortie ends there, and from the two Settle methods when the
 * party leaves.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Form.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Stories.h"

// The free search: the player walks where he likes, as long as his points last, and finds out what the squares hold.
namespace LocalServer {

namespace {

constexpr int OPENING_SCENE_ID = 10501;
constexpr int ENDING_SCENE = 10502, ENDING_FIELD = 2; // not the last one, which is for the strongest
constexpr int KEY = 31, PLUM = 39;
constexpr int POINTS = 8, PLUMS_A_SORTIE = 3;
constexpr int KEY_PERCENT = 35, ENEMY_PERCENT = 40;

using enum ControllerFreesearch::IncidentType;

// The end time and the cleared field outlive a sortie, and Prepare carries them over. The rest
// begins anew with each one.
struct KeyHunt {
    Seconds ends_at = 0;
    int cleared = 0;

    // Of the present sortie.
    int movement = 0;
    int plums_left = 0;
    // Found, but not yet owned: settleUp turns them into items, perhaps only half of them.
    int keys = 0;
    int pass_id = 0; // the special one, if it was used
    // Square id to the incident type noted there. Resume sends it back to the game, and look uses
    // it to tell which squares were searched.
    OrderedMap<int, int> entered;

    RECORD(KeyHunt, ends_at, cleared, movement, plums_left, keys, pass_id, entered)
};

// With no step left but a plum still allowed, the sortie stays open, so that EatPlum can add one.
bool canGoOn(const KeyHunt& inHunt) { return inHunt.movement > 0 || inHunt.plums_left > 0; }

ControllerFreesearch::RMovementRecoverItem plumRecord(const Player& inPlayer)
{
    return {PLUM, CountItem(inPlayer, PLUM), inPlayer.Get<KeyHunt>().plums_left};
}

// All squares that the points are enough for, without the one where the party stands.
std::vector<int> reachable(const Sortie& inSortie, int inPoints)
{
    const BoardPlan& board = GetBoard(inSortie.board);
    // The party's own square stays in front during the search, so that ways back to it aren't
    // added, and is taken out at the end.
    std::vector<int> found {inSortie.square_id};
    for (size_t first = 0; inPoints > 0 && first < found.size(); --inPoints) {
        // The end is fixed before the layer is walked: what is added now needs one point more and
        // waits for the next round.
        const size_t end = found.size();
        for (; first < end; ++first) {
            for (const int next : board.At(found[first]).next)
                AddOnce(found, next);
        }
    }
    found.erase(found.begin());
    return found;
}

// Pays out the keys and empties the count, so a second call would pay nothing. The special pass
// always saves the whole.
ControllerFreesearch::RSettleUp settleUp(Player& ioPlayer, bool inIsWhole)
{
    KeyHunt& hunt = ioPlayer.Get<KeyHunt>();
    const int keys = std::exchange(hunt.keys, 0);
    // Half is rounded up: 5 keys bring 3, and a single key isn't lost.
    const int takeout = inIsWhole || hunt.pass_id != 0 ? keys : (keys + 1) / 2;
    if (takeout > 0)
        GrantItem(ioPlayer, KEY, takeout);
    return {.takeout = takeout, .total = CountItem(ioPlayer, KEY)};
}

class Edo final : public EventKind {
public:
    Edo() : EventKind(EventConst::EDO_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_edo_1", OPENING_SCENE_ID, "home_edo_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        SallyApi::REvent tab;
        ShowFields(inEventId, ProgressOfThisRun<KeyHunt>(ioPlayer).cleared, tab);
        tab.cost = PassRecord(ioPlayer);
        WelcomeToTab(ioPlayer, inEventId, {"edo_1", "edo_2"}, tab);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form& inForm, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        KeyHunt& hunt = ProgressOfThisRun<KeyHunt>(ioPlayer);
        PrepareField(ioPlayer, ioSortie, hunt.cleared);
        ioSortie.image_id = BackgroundOf(GetBoard(ioSortie.board));
        // A new record is assigned, so that fields not named here, the keys and the entered
        // squares, fall back to their defaults.
        hunt = {.ends_at = hunt.ends_at,
                .cleared = hunt.cleared,
                .movement = POINTS,
                .plums_left = PLUMS_A_SORTIE,
                .pass_id = PayPass(ioPlayer, inForm, outReply)};
        // Filled after the hunt, because plumRecord reads the plums left from the player's stored
        // record.
        outReply.freesearch = SallyEventSallyApi::RFreesearch {
            .movement = hunt.movement, .next = SquareOf(ioSortie).next, .movement_recover_item = plumRecord(ioPlayer)};
    }

    void Forward(Player& ioPlayer, const Form& inForm, SallyEventForwardApi& outReply) const override
    {
        KeyHunt& hunt = ioPlayer.Get<KeyHunt>();
        Sortie& sortie = ioPlayer.Get<Sortie>();
        // Asked before the party moves. A plum must be eaten first when the steps are used up.
        Require(hunt.movement > 0, "there is no step left");
        StepForward(ioPlayer, SortieKind::Event, outReply, ChosenSquare(inForm, SquareOf(sortie).next));
        --hunt.movement;

        auto& search = outReply.freesearch.emplace();
        // Comes before the numbers below are filled in, since a find changes the keys and gives a
        // step back.
        search.incident.emplace() = look(ioPlayer, sortie, hunt, outReply);
        search.next = SquareOf(sortie).next;
        search.key_num = hunt.keys;
        search.movement = hunt.movement;
        search.movement_recover_item = plumRecord(ioPlayer);
        search.reachable_square_ids = reachable(sortie, hunt.movement);
        // A battle that waits keeps the sortie open even without steps, and AfterBattle decides
        // then. A key found with the last step also goes on: 1 step becomes 0, then 1 again.
        if (sortie.encounter || canGoOn(hunt))
            return;
        search.is_finish = true;
        search.settle_up = settleUp(ioPlayer, false);
        EndSortie(ioPlayer);
    }

    bool SitOutWhenBeaten() const override { return true; }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        KeyHunt& hunt = ioPlayer.Get<KeyHunt>();
        const bool isWon = IsWon(ioReply);
        const bool isBoss = inSortie.encounter->is_boss;
        auto& search = ioReply.freesearch.emplace();
        if (isWon) {
            // The lord of field 2 is worth 3 + 2 * 2 = 7 keys, or 14 with the pass. They are added
            // before settling up, so they are part of what is taken home.
            search.bonus.emplace().key_num = keysOf(hunt, isBoss ? 3 + 2 * inSortie.field_id : 1);
            hunt.keys += search.bonus->key_num;
        }
        search.key_num = hunt.keys;
        search.movement = hunt.movement;
        search.reachable_square_ids = reachable(inSortie, hunt.movement);
        search.cost = PassRecord(ioPlayer);
        search.is_finish = IsOver(ioPlayer, inSortie, ioReply);
        // Only a won boss battle brings everything. A defeat, a fallen leader or the lack of steps
        // and plums costs half without the pass.
        if (search.is_finish)
            search.settle_up = settleUp(ioPlayer, isWon && isBoss);
        if (isWon && isBoss) {
            // Winning an earlier field again doesn't lower the progress.
            hunt.cleared = std::max(hunt.cleared, inSortie.field_id);
            if (inSortie.field_id >= ENDING_FIELD)
                TellAtHome(ioPlayer, ENDING_SCENE);
        }
    }

    // The secretary's wounds end nothing here.
    bool IsOver(Player& ioPlayer, const Sortie& inSortie, const BattleBattleApi& inReply) const override
    {
        return !IsWon(inReply) || inSortie.encounter->is_boss || IsLeaderDown(inReply)
            || !canGoOn(ioPlayer.Get<KeyHunt>());
    }

    void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const override
    {
        const KeyHunt& hunt = ioPlayer.Get<KeyHunt>();
        ioReply.freesearch =
            SallyEventResumeApi::RFreesearch {.movement = hunt.movement,
                                              .key_num = hunt.keys,
                                              .next = SquareOf(inSortie).next,
                                              .square = hunt.entered,
                                              .is_special_sally = hunt.pass_id != 0,
                                              .movement_recover_item = plumRecord(ioPlayer),
                                              .reachable_square_ids = reachable(inSortie, hunt.movement),
                                              .sally_item_id = hunt.pass_id};
    }

    void Settle(Player& ioPlayer, const Sortie&, SallyEventReturnApi& outReply) const override
    {
        // Whoever turns back with a step left keeps all keys. Without one he keeps half, even if
        // he could still eat a plum.
        outReply.freesearch.emplace().settle_up = settleUp(ioPlayer, ioPlayer.Get<KeyHunt>().movement > 0);
    }

    // Home doesn't warn, as the map does, that a party without steps loses half: only flight does.
    void Settle(Player& ioPlayer, const Sortie& inSortie, HomeDiscardEventApi& outReply) const override
    {
        auto& search = outReply.freesearch.emplace();
        search.settle_up = settleUp(ioPlayer, !IsFlight(ioPlayer, inSortie));
        // Reads the result just stored: asking settleUp again would find no keys.
        search.is_play_telop = search.settle_up->takeout > 0;
    }

    // Plums stretch the 8 steps of a sortie to 11 at most, beside the steps that found keys give
    // back. The reply is built after both counts have changed.
    static SallyRecoveryMovementApi EatPlum(Call& ioCall)
    {
        Player& player = ioCall.player;
        const Sortie& sortie = GetEventSortie(player, EventConst::EDO_TYPE);
        KeyHunt& hunt = player.Get<KeyHunt>();
        Require(ioCall.form.Int("item_id") == PLUM, "that item gives no steps");
        Require(hunt.plums_left > 0, "the party can eat no more of them");
        PayItem(player, PLUM);
        --hunt.plums_left;
        ++hunt.movement;
        return {hunt.movement, plumRecord(player), reachable(sortie, hunt.movement)};
    }

private:
    // The pass doubles what squares and battles bring, so settleUp needn't multiply again.
    static int keysOf(const KeyHunt& inHunt, int inCount) { return inHunt.pass_id != 0 ? 2 * inCount : inCount; }

    // What the party comes upon. A square that was searched stays empty.
    static SallyEventForwardApi::RFreesearch::RIncident look(Player& ioPlayer, Sortie& ioSortie, KeyHunt& ioHunt,
                                                             SallyEventForwardApi& outReply)
    {
        const int square = ioSortie.square_id;
        // An encounter that is there already after the step is noted as the boss. No lot is drawn
        // then.
        if (ioSortie.encounter)
            return {.type = ioHunt.entered[square] = Boss};
        // Must be read before the square is entered in the next line, or every square would seem
        // searched. Square 1 counts as searched from the start.
        const bool isSearched = square == 1 || ioHunt.entered.Contains(square);
        ioHunt.entered.Set(square, Nothing);
        if (isSearched)
            return {};
        // Up to 35 it is a key, from 36 to 75 an enemy, above that nothing.
        const int lot = ioPlayer.Luck().Between(1, 100);
        if (lot <= KEY_PERCENT) {
            const int keys = keysOf(ioHunt, 1);
            ioHunt.keys += keys;
            // Gives back the step that Forward took, so a key square costs nothing.
            ++ioHunt.movement;
            return {.type = Key, .key_num = keys};
        }
        if (lot > KEY_PERCENT + ENEMY_PERCENT)
            return {};
        outReply.scout = MeetEnemy(ioPlayer, ioSortie, false);
        return {.type = Enemy};
    }
};

const Edo EDO;
const Route ROUTES[] {{"/sally/recoverymovement", Edo::EatPlum}};

}

}
