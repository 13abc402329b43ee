/*
 * Runs the hunt from setting out to settling, with the whole of its state in TreasureHunt. Prepare
 * clears what the last sortie left and shuffles a pile, so it must come before a step. Forward
 * deals a card and lets turnUp carry it out, while AfterBattle adds orbs and an instrument for a
 * won fight. Orbs and instruments stay with the hunt until settleUp, which every end of a hunt
 * goes through: there they turn into event points and items of the player.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventGimmickCardMasterTable.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Tables.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Stories.h"

// The treasure hunt. Each step draws a card: orbs, an enemy, a trap, or a fox fire that multiplies the orbs to come.
// The last square's card is always the ambush.
namespace LocalServer {

namespace {

using Card = EventGimmickCardMaster;

constexpr int OPENING_SCENE_ID = 10301;
constexpr int ENDING_SCENE = 10302, ENDING_FIELD = 2; // not the last one, which is for the strongest
// Prepare reads this with field_id - 1, so field 1 takes 4 and field 3 takes 8. A further field
// needs an entry here, or at() throws.
constexpr std::array BACKGROUNDS {4, 6, 8};           // as the landscapes of the fields' boards
constexpr int TREASURE_MAP = 36, POINT_UP_RATE = 2;
constexpr int FOX_FIRE = 301, AMBUSH = 502;
constexpr int ORBS = 1, ENEMY = 2, TRAP = 3; // categories
constexpr int BALL = 4, PIT = 5, ARROWS = 8; // effects of traps
// Both ends belong to the range. Loops and dice run over all of it, so the ids have to follow one
// another without a gap.
constexpr int FIRST_INSTRUMENT = 25, LAST_INSTRUMENT = 29;
constexpr int SMALL_KOBAN_BOX = 13;
constexpr int MOST_HIT = 2; // by one volley of arrows

struct TreasureHunt {
    Seconds ends_at = 0;
    // The total over the hunts. Prepare carries it over, and settleUp alone adds to it.
    int point = 0;
    // The highest field whose last square was won, 0 before the first.
    int cleared = 0;

    // Of the present sortie.
    std::vector<int> pile;      // drawn from its end
    // Feeds the multiplier, the difficulty of a card that comes again, and the counts that Resume
    // shows.
    OrderedMap<int, int> drawn; // how often, by card
    int card_id = 0;            // the last one
    // Not yet points: settleUp may halve or double them first.
    int orbs = 0;               // gathered so far
    OrderedMap<int, int> instrument;
    bool has_treasure_map = false;

    RECORD(TreasureHunt, ends_at, point, cleared, pile, drawn, card_id, orbs, instrument, has_treasure_map)
};

const Card& cardRow(int inCardId) { return Tables::Get<Card>({{&Card::Id, inCardId}}); }

// How many of it are in the pile of each hunt. Cards that only the special item brings are in none.
int countIn(const Card& inCard) { return inCard.Value2; }
// Goes to the client as order_num and has no bearing on the order in which cards are drawn.
int placeOf(const Card& inCard) { return inCard.Value3; }

// Grows by addition, not by doubling again: 0 fox fires give 1, one gives 2, two give 4, three
// give 6.
int multiplier(const TreasureHunt& inHunt) { return std::max(2 * inHunt.drawn.GetOr(FOX_FIRE), 1); }

std::vector<int> shuffledPile(Chance& ioLuck)
{
    // Each copy goes in at a random place among those already there, the end included, so the pile
    // is shuffled while it is built.
    std::vector<int> pile;
    for (const Card& card : Tables::All<Card>()) {
        // With a count of 3, two ambushes go into the pile; Forward deals the third without taking
        // it from there.
        for (int i = card.Id == AMBUSH ? 1 : 0; i < countIn(card); ++i) // one waits at the end of the road
            pile.insert(pile.begin() + ioLuck.Between(0, int(pile.size())), card.Id);
    }
    return pile;
}

// Prepare and Resume both ask here, so a resumed hunt shows the same bonus as at its start.
Maybe<ControllerTreasure::RPointUpItem> pointUpItem(const TreasureHunt& inHunt)
{
    if (!inHunt.has_treasure_map)
        return {};
    return ControllerTreasure::RPointUpItem {TREASURE_MAP, POINT_UP_RATE};
}

// What is lost hangs on this alone, the map aside. Beaten costs half the orbs and all instruments,
// TurnedBack only the instruments, the other two nothing.
enum class HuntEnd { Beaten, TurnedBack, LastSquare, GivenUpAtHome };

// All that was gathered comes home from the last square and by choice; else half of it. Instruments come home from the
// last square, and for whoever gives the hunt up at home. With the treasure map nothing is lost, and the orbs are
// doubled. For an instrument that is of no use, a box of koban comes home.
ControllerTreasure::RSettleUp settleUp(Player& ioPlayer, int inEventId, HuntEnd inEnd, bool inCanShowPrizes = true)
{
    // Gives out what the hunt has gathered and empties it, so that a second call would find no
    // orbs and no instruments to pay again.
    TreasureHunt& hunt = ioPlayer.Get<TreasureHunt>();
    const int base = std::exchange(hunt.orbs, 0);
    // An odd number is rounded down: 75 orbs leave 37 after a defeat without the map.
    const int kept = inEnd != HuntEnd::Beaten || hunt.has_treasure_map ? base : base / 2;
    // With the map, 75 orbs are all kept and become 150 points, of which 75 are the bonus.
    const int point = hunt.has_treasure_map ? kept * POINT_UP_RATE : kept;
    // The old total is kept because GrantPointRewards below needs both ends of the climb.
    const int before = std::exchange(hunt.point, hunt.point + point);

    ControllerTreasure::RSettleUp settleUp {.point = hunt.point};
    // Here before_point is what was kept ahead of the doubling, not the earlier total held in the
    // variable before.
    settleUp.takeout = ControllerTreasure::RSettleUp::RTakeOut {
        .before_point = kept, .point = point, .base_point = base, .bonus = point - kept};
    const bool areInstrumentsKept =
        inEnd == HuntEnd::LastSquare || inEnd == HuntEnd::GivenUpAtHome || hunt.has_treasure_map;
    // The exchange empties the hunt's instruments while the loop walks over the old ones. Zero
    // entries, which Prepare puts in, are passed over.
    for (const auto& [itemId, count] : std::exchange(hunt.instrument, {})) {
        if (count == 0 || !areInstrumentsKept)
            continue;
        // Added up, not set, since several kinds may end in the same box: two of 25 and one of 27
        // become three boxes of koban.
        settleUp.instrument[CanUseInstruments(ioPlayer) ? itemId : SMALL_KOBAN_BOX] += count;
    }
    // Grants from the converted list, so the reply and the player's items agree.
    for (const auto& [itemId, count] : settleUp.instrument)
        GrantItem(ioPlayer, itemId, count);
    settleUp.takeout->instrument = settleUp.instrument;
    settleUp.reward = GrantPointRewards(ioPlayer, inEventId, before, hunt.point, inCanShowPrizes);
    return settleUp;
}

// ---- The traps.

std::vector<Sword*> standingMembers(Player& ioPlayer, const Sortie& inSortie)
{
    std::vector<Sword*> members = MembersOf(ioPlayer, inSortie.party_no);
    // MembersOf still lists the beaten, so they are taken out here by serial id.
    std::erase_if(members, [&](const Sword* sword) { return Contains(inSortie.beaten, sword->serial_id); });
    return members;
}

// Whoever they fell sits out the rest, and without its leader the party turns back.
void shootArrows(Player& ioPlayer, Sortie& ioSortie, SallyEventForwardApi::RGimmick::RResult& outResult)
{
    // Taken from the full party, not from those standing. The party must have a member, as front()
    // on an empty list is undefined.
    const int leaderId = MembersOf(ioPlayer, ioSortie.party_no).front()->serial_id;
    // Rolled once for the whole volley: on field 2 it is 4 to 8 plus 4, so 8 to 12 for everyone
    // hit.
    const int damage = ioPlayer.Luck().Between(4, 8) + 2 * ioSortie.field_id;
    std::vector<Sword*> targets = standingMembers(ioPlayer, ioSortie);
    // Random members drop out until two are left. A lone member is hit alone.
    while (int(targets.size()) > MOST_HIT)
        targets.erase(targets.begin() + ioPlayer.Luck().Between(0, int(targets.size()) - 1));
    for (Sword* const sword : targets) {
        const int left = std::max(sword->hp - damage, 0);
        // A felled sword keeps 1 hp in the record, while left tells the client 0. With 7 hp and 10
        // damage, left is 0 and hp becomes 1; with 12 hp both are 2.
        sword->hp = std::max(left, 1);
        outResult.effect.push_back({sword->serial_id, {damage, left}});
        if (left > 0)
            continue;
        ioSortie.beaten.push_back(sword->serial_id);
        // Gathers over the targets, so a later one who isn't the leader can't undo it.
        outResult.is_finish |= sword->serial_id == leaderId;
    }
}

// It scatters the soldiers of one unit.
void explodeBall(Player& ioPlayer, const Sortie& inSortie, SallyEventForwardApi::RGimmick::RResult& outResult)
{
    std::vector<int> units;
    for (const Sword* const sword : standingMembers(ioPlayer, inSortie)) {
        for (const int serialId : sword->soldiers) {
            // Serial 0 marks an empty slot, and a unit without soldiers has none to lose. Each
            // remaining unit is listed once for the draw.
            if (serialId != 0 && GetEquipment(ioPlayer, serialId).soldiers_left > 0)
                units.push_back(serialId);
        }
    }
    // Without this, Pick would be asked to choose from nothing. The ball then leaves the result as
    // it was.
    if (units.empty())
        return;
    outResult.serial_ids = {ioPlayer.Luck().Pick(units)};
    // The unit stays equipped and only its soldiers go, so the next ball passes it over.
    GetEquipment(ioPlayer, outResult.serial_ids.front()).soldiers_left = 0;
    outResult.num = 1;
}

class Treasure final : public EventKind {
public:
    Treasure() : EventKind(EventConst::TREASURE_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_treasure_1", OPENING_SCENE_ID, "home_treasure_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        const TreasureHunt& hunt = ProgressOfThisRun<TreasureHunt>(ioPlayer);
        SallyApi::REvent tab {.cost = PassRecord(ioPlayer)};
        ShowFields(inEventId, hunt.cleared, tab);
        tab.point.Set(PointOf(inEventId), hunt.point);
        // Counts what the player owns; hunt.instrument holds only the finds of the present sortie.
        for (int itemId = FIRST_INSTRUMENT; itemId <= LAST_INSTRUMENT; ++itemId)
            tab.instrument.Set(itemId, CountItem(ioPlayer, itemId));
        WelcomeToTab(ioPlayer, inEventId, {"treasure_1", "treasure_2", "treasure_3"}, tab);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form& inForm, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        TreasureHunt& hunt = ProgressOfThisRun<TreasureHunt>(ioPlayer);
        // Comes first, because the background below depends on the sortie's field.
        PrepareField(ioPlayer, ioSortie, hunt.cleared);
        ioSortie.image_id = BACKGROUNDS.at(size_t(ioSortie.field_id - 1));
        // The record is replaced as a whole: what isn't named here, such as orbs, drawn and
        // card_id, falls back to its default. A new field that should outlast a sortie must be
        // carried over here too.
        hunt = {.ends_at = hunt.ends_at,
                .point = hunt.point,
                .cleared = hunt.cleared,
                .pile = shuffledPile(ioPlayer.Luck()),
                .has_treasure_map = PayPass(ioPlayer, inForm, outReply) == TREASURE_MAP};
        // The zeros matter: findInstrument knows an instrument card by its id being a key of this
        // map.
        for (int itemId = FIRST_INSTRUMENT; itemId <= LAST_INSTRUMENT; ++itemId)
            hunt.instrument.Set(itemId, 0);

        auto& gimmick = outReply.gimmick.emplace();
        for (const Card& card : Tables::All<Card>()) {
            if (countIn(card) > 0)
                gimmick.card.Set(card.Id, {.num = countIn(card), .order_num = placeOf(card)});
        }
        gimmick.instrument = hunt.instrument;
        gimmick.point_up_item = pointUpItem(hunt);
        // Comes after the counts are put in the reply, which therefore start at zero; the find
        // itself is told by first_card.
        if (hunt.has_treasure_map)
            gimmick.first_card = findInstrument(ioPlayer, hunt);
    }

    void Forward(Player& ioPlayer, const Form&, SallyEventForwardApi& outReply) const override
    {
        TreasureHunt& hunt = ioPlayer.Get<TreasureHunt>();
        Sortie& sortie = GetSortie(ioPlayer, SortieKind::Event);
        Require(!SquareOf(sortie).next.empty(), "the road ends here");
        // Looks one square ahead: the step is the last if the square it leads to has no way on.
        const bool isLast = GetBoard(sortie.board).At(SquareOf(sortie).next.front()).next.empty();
        // Also keeps back() below from being called on an empty pile.
        Require(isLast || !hunt.pile.empty(), "no card is left"); // the hunt has begun anew since the party set out
        hunt.card_id = isLast ? AMBUSH : hunt.pile.back();
        if (!isLast)
            hunt.pile.pop_back();
        // Set ahead of StepForward and turnUp, where the enemy may be met. The present draw isn't
        // counted yet, so a card drawn twice before adds 4.
        sortie.difficulty = DifficultyOf(FieldRow(sortie)) + 2 * hunt.drawn.GetOr(hunt.card_id);
        StepForward(ioPlayer, SortieKind::Event, outReply);

        auto& gimmick = outReply.gimmick.emplace();
        gimmick.draw = hunt.card_id;
        // turnUp writes into this result, so it has to exist by then.
        gimmick.result.emplace();
        turnUp(ioPlayer, sortie, cardRow(hunt.card_id), outReply);
        // Counted only after the card has taken effect, so a fox fire multiplies what follows it.
        ++hunt.drawn[hunt.card_id];
        gimmick.instrument = hunt.instrument;
        gimmick.point = hunt.orbs;
        // Of all that turnUp does, only arrows that fell the leader set this. settleUp needs the
        // sortie's episode, so it runs before EndSortie.
        if (gimmick.result->is_finish) {
            gimmick.settle_up = settleUp(ioPlayer, sortie.episode_id, HuntEnd::Beaten);
            EndSortie(ioPlayer);
        }
    }

    bool SitOutWhenBeaten() const override { return true; }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        TreasureHunt& hunt = ioPlayer.Get<TreasureHunt>();
        const bool isWon = IsWon(ioReply);
        // Needs the encounter still in place, and a lost fight on the last square doesn't count.
        const bool isAtEnd = isWon && inSortie.encounter->is_boss;
        auto& gimmick = ioReply.gimmick.emplace();
        if (isWon) {
            gimmick.point_up_rate = multiplier(hunt);
            // On field 2 with one fox fire, a common fight brings 2 * (2 + 1) = 6 orbs and the
            // last one 2 * (2 + 3) = 10.
            gimmick.bonus = gimmick.point_up_rate * (inSortie.field_id + (isAtEnd ? 3 : 1));
            hunt.orbs += gimmick.bonus;
            const int instrumentId = ioPlayer.Luck().Between(FIRST_INSTRUMENT, LAST_INSTRUMENT);
            // The drop is only shown here. The instrument is counted in the hunt below and reaches
            // the player's items in settleUp, if it is kept.
            ioReply.result->drop_reward->push_back(
                {.item_type = ItemType::CONSUMABLES, .item_id = instrumentId, .item_num = 1});
            ++hunt.instrument[instrumentId];
        }
        if (isAtEnd) {
            // The maximum keeps a win on an easier field from taking back progress.
            hunt.cleared = std::max(hunt.cleared, inSortie.field_id);
            if (inSortie.field_id >= ENDING_FIELD)
                TellAtHome(ioPlayer, ENDING_SCENE);
        }
        gimmick.is_finish = IsOver(ioPlayer, inSortie, ioReply);
        // A hunt that is over without the last square won can only be a defeat here.
        if (gimmick.is_finish)
            gimmick.settle_up =
                settleUp(ioPlayer, inSortie.episode_id, isAtEnd ? HuntEnd::LastSquare : HuntEnd::Beaten);
    }

    void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const override
    {
        const TreasureHunt& hunt = ioPlayer.Get<TreasureHunt>();
        auto& gimmick = ioReply.gimmick.emplace();
        gimmick.point = hunt.orbs;
        gimmick.square_id = inSortie.square_id;
        gimmick.draw = hunt.card_id;
        for (const Card& card : Tables::All<Card>()) {
            // Unlike in Prepare, the draws so far go along, between count and place, so the client
            // can show what is left.
            if (countIn(card) > 0)
                gimmick.card.Set(card.Id, {countIn(card), hunt.drawn.GetOr(card.Id), placeOf(card)});
        }
        gimmick.is_special_sally = hunt.has_treasure_map;
        gimmick.point_up_item = pointUpItem(hunt);
        gimmick.instrument = hunt.instrument;
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const override
    {
        outReply.gimmick.emplace().settle_up = settleUp(ioPlayer, inSortie.episode_id, HuntEnd::TurnedBack);
    }

    // Home doesn't warn, as the map does, that instruments would be lost: only flight loses them. Nor does it show the
    // prizes.
    void Settle(Player& ioPlayer, const Sortie& inSortie, HomeDiscardEventApi& outReply) const override
    {
        // Flight is settled like a defeat, with half the orbs and the instruments lost unless the
        // map was used.
        const HuntEnd end = IsFlight(ioPlayer, inSortie) ? HuntEnd::Beaten : HuntEnd::GivenUpAtHome;
        settleUp(ioPlayer, inSortie.episode_id, end, false);
        // Read after settling, so that what was just granted is in it.
        outReply.item = ItemRecords(ioPlayer);
    }

private:
    static SallyEventSallyApi::RGimmick::RFirstCard findInstrument(Player& ioPlayer, TreasureHunt& ioHunt)
    {
        std::vector<int> cards;
        for (const Card& card : Tables::All<Card>()) {
            // Takes cards that stand for an instrument and are in no pile. At least one must exist
            // for Pick.
            if (ioHunt.instrument.Contains(card.Value1) && countIn(card) == 0)
                cards.push_back(card.Id);
        }
        ioHunt.card_id = ioPlayer.Luck().Pick(cards);
        const Card& card = cardRow(ioHunt.card_id);
        // Counted as an instrument only, not in drawn, so it makes no later card harder.
        ++ioHunt.instrument[card.Value1];
        return {card.Id, card.Category};
    }

    static void turnUp(Player& ioPlayer, Sortie& ioSortie, const Card& inCard, SallyEventForwardApi& ioReply)
    {
        TreasureHunt& hunt = ioPlayer.Get<TreasureHunt>();
        // A card that fits no branch below changes nothing here, but Forward still counts it as
        // drawn.
        auto& result = *ioReply.gimmick->result;
        if (inCard.Category == ORBS) {
            result.num = inCard.Value1;
            // The reply tells the card's own number, the hunt gets the multiplied one: 5 orbs with
            // two fox fires add 20.
            hunt.orbs += result.num * multiplier(hunt);
        } else if (inCard.Category == ENEMY && !ioSortie.encounter) {
            // Reached only if StepForward has left no encounter, so one already met isn't
            // replaced.
            ioReply.scout = MeetEnemy(ioPlayer, ioSortie, false);
        } else if (inCard.Category == TRAP && inCard.EffectType == PIT) {
            // The pit takes no more than there is: with 12 orbs and a depth of 20, num is 12 and
            // none are left.
            result.num = std::min(hunt.orbs, inCard.Value1);
            hunt.orbs -= result.num;
        } else if (inCard.Category == TRAP && inCard.EffectType == BALL) {
            explodeBall(ioPlayer, ioSortie, result);
        } else if (inCard.Category == TRAP && inCard.EffectType == ARROWS) {
            shootArrows(ioPlayer, ioSortie, result);
        }
    }
};

const Treasure TREASURE;

// treasure-hunt 1 square=7 cards=301,102: the first party has come as far as that on this field, and draws these next.
const PlayerWord TREASURE_HUNT {"treasure-hunt", [](Player& ioPlayer, PlayerLine& ioLine) {
                                    EventKind::SetOut(ioPlayer, ioLine.Int(0)).square_id = ioLine.Int("square", 1);
                                    // Fetched after setting out, as Prepare would replace a pile
                                    // stacked before it.
                                    std::vector<int>& pile = ioPlayer.Get<TreasureHunt>().pile;
                                    const std::vector<int> next = ioLine.Ints("cards");
                                    // Put on in reverse, since the end is drawn first: 301,102 is
                                    // stored as 102, 301. The shuffled cards stay beneath.
                                    pile.insert(pile.end(), next.rbegin(), next.rend());
                                }};

}

}
