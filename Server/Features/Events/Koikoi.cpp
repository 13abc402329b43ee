/*
 * Runs an event in which each battle on a branching board wins a flower card, and the hands
 * completed by these cards bring points and healing. Prepare shuffles the pile and deals cards to
 * the squares ahead; Forward takes one of them, and AfterBattle books the victory and deals again.
 * If a hand was completed, the dealing waits until Choose has the player's answer. FlowerCards
 * carries all this from call to call, beside the player's Sortie. The points gather there unscaled
 * until settleUp turns them into the lasting total when the sortie ends.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventKoikoiCardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Form.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/FlowerHands.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Stories.h"

// The flower cards. Each battle wins the card that lies on its square. Whoever has completed a hand may go on against
// stronger enemies, or face the leader at once.
namespace LocalServer {

namespace {

using Fox = TextInfoData::FoxSituation;
using CardsBySquare = OrderedMap<int, ControllerKoikoi::RNextCards>;
using Roads = OrderedMap<int, std::vector<int>>;

constexpr int OPENING_SCENE_ID = 11301;
constexpr int ENDING_SCENE = 11302, ENDING_FIELD = 3; // not the last one, which is for the strongest
// The rates are percents of the points gathered in a sortie.
constexpr int POINT_UP_ITEM = 34, POINT_UP_RATE = 300, HALF_RATE = 50;
constexpr int INSTRUMENTS[] {25, 26, 27, 28, 29};
constexpr std::array BACKGROUNDS {1, 4, 12, 5}; // as the landscapes of the fields' boards
constexpr int LIGHT = 1;                        // the category of rare cards
constexpr size_t BOSS_CARDS = 3;
constexpr int MOST_BANISHED = 8; // as many as the view has places
constexpr int CONTINUE = 1, FINISH = 2;
constexpr int HARDER_BY = 4;              // each time that the player goes on
constexpr std::array POINTS {2, 3, 4, 7}; // for a victory, by field

// During a sortie a card is in one place only: the pile, dealt, chosen, aside or won. Forward
// moves the card of the taken square to chosen and the others aside, and book moves chosen to won.
// A new step has to move cards too, not copy them, or one could be won twice.
struct FlowerCards {
    Seconds ends_at = 0;
    // Kept from sortie to sortie and already scaled. Only settleUp adds to it, while enemy_point
    // and hand_point below hold the raw points of the present sortie.
    int point = 0;
    // The highest field whose leader was beaten, 0 for none.
    int cleared = 0;

    // Of the present sortie.
    std::vector<int> pile; // dealt from its end
    std::vector<int> won;  // in this order
    std::vector<int> aside;
    OrderedMap<int, int> dealt; // by the square that it lies on
    int chosen = 0;             // the card that the next victory wins
    int enemy_point = 0, hand_point = 0;
    // How often the player has gone on, up to the event's maximum. It raises both the difficulty
    // and the points for a victory.
    int koikoi_count = 0;
    // Set by book when an ordinary victory completes a hand, and cleared by Choose. While it is
    // set, Forward refuses and nextSquares is empty.
    bool must_choose = false;
    bool goes_to_boss = false;
    bool has_point_up_item = false;

    RECORD(FlowerCards, ends_at, point, cleared, pile, won, aside, dealt, chosen, enemy_point, hand_point, koikoi_count,
           must_choose, goes_to_boss, has_point_up_item)
};

// ---- The way. All roads of a board are equally long.

int movesToBoss(const Sortie& inSortie)
{
    // The first branch stands for all of them, and the walk ends at the square without a next.
    // With roads of unequal length the count would be wrong, and with it Forward's test for the
    // last step.
    int moves = 0;
    for (const auto* square = &SquareOf(inSortie); !square->next.empty(); ++moves)
        square = &GetBoard(inSortie.board).At(square->next.front());
    return moves;
}

int bossOf(const Sortie& inSortie)
{
    // The board must have a square of the category BOSS, as the result is used at once. With
    // several, the first in the board's order counts.
    return std::ranges::find(GetBoard(inSortie.board).squares, BoardPlan::Square::BOSS, &BoardPlan::Square::category)
        ->id;
}

// Whoever has chosen the leader jumps to him, so the rest of the road counts as one step: 5 moves
// become 1, and 0 stays 0.
int movesLeft(const Sortie& inSortie, const FlowerCards& inCards)
{
    const int moves = movesToBoss(inSortie);
    return inCards.goes_to_boss ? std::min(moves, 1) : moves;
}

// While a battle or the choice waits, the way on isn't known.
std::vector<int> nextSquares(const Sortie& inSortie, const FlowerCards& inCards)
{
    // This also keeps deal from laying out cards, since it deals to these squares only.
    if (inSortie.encounter || inCards.must_choose)
        return {};
    return inCards.goes_to_boss ? std::vector {bossOf(inSortie)} : SquareOf(inSortie).next;
}

// The roads from where the party has been, and always those that end at the leader.
Roads knownRoads(const Sortie& inSortie, const FlowerCards& inCards)
{
    const bool isHeldBack = inSortie.encounter || inCards.must_choose;
    Roads roads;
    for (const BoardPlan::Square& square : GetBoard(inSortie.board).squares) {
        // Square 1 is the start and counts even if the history doesn't name it. The present square
        // is left out while something waits, as its roads are what nextSquares holds back.
        const bool wasLeft = (square.id == 1 || Contains(inSortie.history, square.id))
            && !(isHeldBack && square.id == inSortie.square_id);
        // The test for an empty list has to come first, because front() needs an element. The
        // leader's square, which leads nowhere, thus gets no entry.
        if (!square.next.empty() && (wasLeft || square.next.front() == bossOf(inSortie)))
            roads.Set(square.id, square.next);
    }
    return roads;
}

OrderedMap<int, int> categoriesOf(const Sortie& inSortie)
{
    OrderedMap<int, int> categories;
    for (const BoardPlan::Square& square : GetBoard(inSortie.board).squares)
        categories.Set(square.id, square.category);
    return categories;
}

// ---- The cards.

bool isLight(int inCardId)
{
    return Tables::Get<EventKoikoiCardMaster>({{&EventKoikoiCardMaster::CardId, inCardId}}).Category == LIGHT;
}

int draw(FlowerCards& ioCards)
{
    // The pile must not be empty here. deal and book look first, and Prepare draws from a pile
    // that it has just filled.
    const int cardId = ioCards.pile.back();
    ioCards.pile.pop_back();
    return cardId;
}

// One for each of the next squares, of which at most one is a light. The leader's has none.
void deal(const Sortie& inSortie, FlowerCards& ioCards)
{
    ioCards.dealt = {};
    bool hasLight = false;
    for (const int squareId : nextSquares(inSortie, ioCards)) {
        if (squareId == bossOf(inSortie) || ioCards.pile.empty())
            continue;
        // The search from the end finds the dark card that would have come up soonest, and the
        // light takes its place in the pile. From dark, light, light the dark one is drawn. If
        // only lights are left, a second one is dealt after all.
        if (hasLight) {
            const auto dark = std::ranges::find_if_not(ioCards.pile.rbegin(), ioCards.pile.rend(), isLight);
            if (dark != ioCards.pile.rend())
                std::swap(*dark, ioCards.pile.back());
        }
        const int cardId = draw(ioCards);
        hasLight |= isLight(cardId);
        ioCards.dealt.Set(squareId, cardId);
    }
}

CardsBySquare nextCards(const FlowerCards& inCards)
{
    // Each dealt card is held against the won ones alone, so the preview of one square doesn't
    // count the cards of the others.
    const FlowerHands hands(inCards.won);
    CardsBySquare records;
    for (const auto& [squareId, cardId] : inCards.dealt)
        records.Set(squareId, {cardId, hands.AddedToBy(cardId), isLight(cardId)});
    return records;
}

Maybe<ControllerKoikoi::RPointUpItem> pointUpItem(const FlowerCards& inCards)
{
    if (!inCards.has_point_up_item)
        return {};
    return ControllerKoikoi::RPointUpItem {POINT_UP_ITEM, POINT_UP_RATE};
}

// What the replies of a start, a resume, a battle and a choice have in common.
void writeWay(const Sortie& inSortie, const FlowerCards& inCards, auto& outReply)
{
    outReply.square = categoriesOf(inSortie);
    outReply.next = nextSquares(inSortie, inCards);
    outReply.next_cards = nextCards(inCards);
    outReply.map = knownRoads(inSortie, inCards);
}

// ---- What a sortie brings.

// Swords that were beaten fight again.
void heal(Player& ioPlayer, Sortie& ioSortie, const OrderedMap<int, int>& inPercents)
{
    const int swords = inPercents.GetOr(ControllerKoikoi::SWORD), soldiers = inPercents.GetOr(ControllerKoikoi::EQUIP);
    for (Sword* const sword : MembersOf(ioPlayer, ioSortie.party_no)) {
        const int most = MostHealth(ioPlayer, *sword);
        // Rounds down and stops at the maximum: 10 percent of 45 gives 4.
        sword->hp = std::min(most, sword->hp + most * swords / 100);
        for (const int serialId : sword->soldiers) {
            if (serialId == 0)
                continue;
            Equipment& unit = GetEquipment(ioPlayer, serialId);
            const int all = EquipRow(unit.equip_id).Soldier;
            // Rounds up, so a small percentage still brings somebody back: 10 percent of 14 is
            // (140 + 99) / 100 = 2.
            unit.soldiers_left = std::min(all, unit.soldiers_left + (all * soldiers + 99) / 100);
        }
    }
    if (swords > 0)
        ioSortie.beaten.clear();
}

// The points count whole after the leader or by choice, and with the item that triples them in any case.
ControllerKoikoi::RSettleUp settleUp(Player& ioPlayer, int inEventId, bool inIsWhole)
{
    FlowerCards& cards = ioPlayer.Get<FlowerCards>();
    const int rate = cards.has_point_up_item ? POINT_UP_RATE : inIsWhole ? 100 : HALF_RATE;
    // The total is scaled in one piece, and the hands' share is what remains after the enemies',
    // so the parts add up in spite of rounding. At 50 percent, 5 and 2 points give 7 * 50 / 100 =
    // 3 in all: 2 for the enemies and 1 for the hands.
    const int base = cards.enemy_point + cards.hand_point, point = base * rate / 100;
    const int enemyPoint = cards.enemy_point * rate / 100;
    // The exchange stores the new total and gives back the old one, so that GrantPointRewards gets
    // both ends of the span just crossed.
    const int before = std::exchange(cards.point, cards.point + point);

    ControllerKoikoi::RSettleUp settleUp {.point = cards.point};
    // A halved rate is reported as 100. The loss shows only in point against base_point.
    settleUp.takeout = ControllerKoikoi::RSettleUp::RTakeOut {.point = point,
                                                              .base_point = base,
                                                              .point_up_rate = std::max(rate, 100),
                                                              .enemy_point = enemyPoint,
                                                              .base_enemy_point = cards.enemy_point,
                                                              .hand_point = point - enemyPoint,
                                                              .base_hand_point = cards.hand_point};
    settleUp.reward = GrantPointRewards(ioPlayer, inEventId, before, cards.point);
    return settleUp;
}

class Koikoi final : public EventKind {
public:
    Koikoi() : EventKind(EventConst::KOIKOI_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_koikoi_1", OPENING_SCENE_ID, "home_koikoi_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        const FlowerCards& cards = ProgressOfThisRun<FlowerCards>(ioPlayer);
        SallyApi::REvent tab;
        ShowFields(inEventId, cards.cleared, tab);
        tab.cost = PassRecord(ioPlayer);
        tab.point.Set(PointOf(inEventId), cards.point);
        for (const int itemId : INSTRUMENTS)
            tab.instrument.Set(itemId, CountItem(ioPlayer, itemId));
        WelcomeToTab(ioPlayer, inEventId, {"koikoi_1", "koikoi_2", "koikoi_3"}, tab);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form& inForm, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        FlowerCards& cards = ProgressOfThisRun<FlowerCards>(ioPlayer);
        PrepareField(ioPlayer, ioSortie, cards.cleared);
        // Fields count from 1 and the array from 0; at() throws for a field outside 1 to 4.
        ioSortie.image_id = BACKGROUNDS.at(size_t(ioSortie.field_id - 1));

        // The new value is complete before it replaces the old one, so the old fields can still be
        // read. Whatever isn't named falls back to its default, which clears the cards, points and
        // choices of the last sortie.
        cards = {.ends_at = cards.ends_at,
                 .point = cards.point,
                 .cleared = cards.cleared,
                 .has_point_up_item = PayPass(ioPlayer, inForm, outReply) == POINT_UP_ITEM};
        // Each card goes in at a random place among those already there, which shuffles the pile
        // while it is filled.
        for (const EventKoikoiCardMaster& card : Tables::All<EventKoikoiCardMaster>())
            cards.pile.insert(cards.pile.begin() + ioPlayer.Luck().Between(0, int(cards.pile.size())), card.CardId);

        auto& koikoi = outReply.koikoi.emplace();
        // This first card is drawn before the deal, so it can't lie on a square as well. Being in
        // won, it counts for the hands below.
        if (cards.has_point_up_item)
            cards.won.push_back(koikoi.first_card_id = draw(cards));
        // Has to come before writeWay, which only reads what has been dealt.
        deal(ioSortie, cards);
        writeWay(ioSortie, cards, koikoi);
        koikoi.hands = FlowerHands(cards.won).Records();
        koikoi.remain_move_count = movesLeft(ioSortie, cards);
        koikoi.point_up_item = pointUpItem(cards);
    }

    void Forward(Player& ioPlayer, const Form& inForm, SallyEventForwardApi& outReply) const override
    {
        FlowerCards& cards = ioPlayer.Get<FlowerCards>();
        // A reference and not a copy, so that the reply below shows what StepForward has changed.
        const Sortie& sortie = ioPlayer.Get<Sortie>();
        Require(!cards.must_choose, "the player has to choose first");
        // With one step left the form isn't read, as only the leader remains. The jump to him
        // works the same way, since movesLeft then gives 1 from wherever the party stands.
        const int squareId =
            movesLeft(sortie, cards) == 1 ? bossOf(sortie) : ChosenSquare(inForm, nextSquares(sortie, cards));
        // Has to be read before the exchange below empties dealt.
        cards.chosen = cards.dealt.GetOr(squareId);
        // The cards of the squares not taken go aside, where a victory over the leader can still
        // win some of them.
        for (const auto& [otherId, cardId] : std::exchange(cards.dealt, {})) {
            if (otherId != squareId)
                cards.aside.push_back(cardId);
        }
        StepForward(ioPlayer, SortieKind::Event, outReply, squareId);
        auto& koikoi = outReply.koikoi.emplace();
        koikoi.square = categoriesOf(sortie);
        koikoi.remain_move_count = movesLeft(sortie, cards);
    }

    bool SitOutWhenBeaten() const override { return true; }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        FlowerCards& cards = ioPlayer.Get<FlowerCards>();
        Sortie& sortie = ioPlayer.Get<Sortie>();
        auto& koikoi = ioReply.koikoi.emplace();
        const bool isWon = IsWon(ioReply);
        // This comes before IsOver and deal. Its healing can lift the leader out of bad wounds,
        // about which IsOver asks, and it sets must_choose, under which deal finds no squares.
        if (isWon)
            book(ioPlayer, inSortie.encounter->is_boss, ioReply);

        const bool isOver = IsOver(ioPlayer, inSortie, ioReply);
        if (isWon && !isOver)
            deal(sortie, cards);
        writeWay(sortie, cards, koikoi);
        koikoi.hands = FlowerHands(cards.won).Records();
        koikoi.point = cards.enemy_point + cards.hand_point;
        koikoi.is_koikoi = cards.must_choose;
        if (!isOver)
            return;
        // Whole only for a beaten enemy leader. If the party's own leader is badly hurt after an
        // ordinary victory, the sortie ends and pays as a defeat does.
        koikoi.settle_up = settleUp(ioPlayer, inSortie.episode_id, isWon && inSortie.encounter->is_boss);
        if (isWon && inSortie.encounter->is_boss) {
            // A victory on an easier field doesn't lower it: with 3 cleared, winning on 1 leaves
            // 3.
            cards.cleared = std::max(cards.cleared, inSortie.field_id);
            if (inSortie.field_id >= ENDING_FIELD)
                TellAtHome(ioPlayer, ENDING_SCENE);
        }
    }

    // The secretary's wounds send nobody home, and those of a leader whom a hand has healed don't either.
    bool IsOver(Player& ioPlayer, const Sortie& inSortie, const BattleBattleApi& inReply) const override
    {
        // A defeat decides at once; the encounter is looked at only after a victory and has to be
        // filled then.
        return !IsWon(inReply) || inSortie.encounter->is_boss || IsLeaderBadlyHurt(ioPlayer, inSortie.party_no);
    }

    // Builds the reply from the stored state without changing it: no card is dealt anew, and a
    // choice that still waits shows as is_koikoi.
    void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const override
    {
        const FlowerCards& cards = ioPlayer.Get<FlowerCards>();
        auto& koikoi = ioReply.koikoi.emplace();
        writeWay(inSortie, cards, koikoi);
        koikoi.hands = FlowerHands(cards.won).Records();
        koikoi.point = cards.enemy_point + cards.hand_point;
        koikoi.remain_move_count = movesLeft(inSortie, cards);
        koikoi.koikoi_count = cards.koikoi_count;
        koikoi.point_up_item = pointUpItem(cards);
        koikoi.is_koikoi = cards.must_choose;
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const override
    {
        outReply.koikoi.emplace().settle_up = settleUp(ioPlayer, inSortie.episode_id, true);
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, HomeDiscardEventApi& outReply) const override
    {
        const FlowerCards& cards = ioPlayer.Get<FlowerCards>();
        // Giving up from home pays in full unless it counts as flight; the item's rate goes before
        // both.
        const bool isWhole = !IsFlight(ioPlayer, inSortie);
        outReply.koikoi = HomeDiscardEventApi::RKoikoi {.settle_up = settleUp(ioPlayer, inSortie.episode_id, isWhole),
                                                        .hands = FlowerHands(cards.won).Records(),
                                                        .point_up_item = pointUpItem(cards)};
    }

    static SallyKoikoiApi Choose(Call& ioCall)
    {
        Player& player = ioCall.player;
        Sortie& sortie = GetEventSortie(player, EventConst::KOIKOI_TYPE);
        FlowerCards& cards = player.Get<FlowerCards>();
        const int type = ioCall.form.Int("type", CONTINUE, FINISH);
        // The type has been checked by now, so a bad value fails with the choice still open. The
        // exchange tests the flag and clears it in one go, and it has to be cleared before deal,
        // which would otherwise find no squares.
        Require(std::exchange(cards.must_choose, false), "there is nothing to choose");
        if (type == CONTINUE) {
            const auto settings = SettingsOf<EventSettings::SettingsColumnForKoikoi>(sortie.episode_id);
            cards.koikoi_count = std::min(cards.koikoi_count + 1, settings.max_koikoi_count);
            // Counted from the field's own difficulty, not from the present one, so the additions
            // don't pile up: 20 becomes 24 and then 28, not 32. Once the count is at its maximum,
            // going on makes nothing harder.
            sortie.difficulty = DifficultyOf(FieldRow(sortie)) + HARDER_BY * cards.koikoi_count;
        } else {
            cards.goes_to_boss = true;
        }
        // If the leader was chosen, this leaves dealt empty, as his square gets no card.
        deal(sortie, cards);
        SallyKoikoiApi reply {.remain_move_count = movesLeft(sortie, cards), .koikoi_count = cards.koikoi_count};
        writeWay(sortie, cards, reply);
        if (std::ranges::any_of(reply.next_cards, [](const auto& next) { return next.second.is_rare; }))
            FoxSaysOnce(player, sortie.episode_id, Fox::KoikoiRareCardKoikoiAfter, "koikoi_rare", reply.info);
        return reply;
    }

private:
    // The cards that a victory wins, what their hands heal, and the points.
    static void book(Player& ioPlayer, bool inIsBoss, BattleBattleApi& ioReply)
    {
        FlowerCards& cards = ioPlayer.Get<FlowerCards>();
        Sortie& sortie = ioPlayer.Get<Sortie>();
        auto& koikoi = *ioReply.koikoi;
        // Taken before a card is added, because the new hands are the difference between this and
        // the state after.
        const FlowerHands before(cards.won);
        auto& added = koikoi.add_cards.emplace();
        if (inIsBoss) {
            // Half of the cards set aside, rounded up, but at most three: 1 gives 1, 4 give 2, 9
            // give 3 and none gives none. That is never more than there are, so the loop can't run
            // dry.
            const size_t wins = std::min(BOSS_CARDS, (cards.aside.size() + 1) / 2);
            while (added.bonus_card_ids.size() < wins) {
                const auto card = cards.aside.begin() + ioPlayer.Luck().Between(0, int(cards.aside.size()) - 1);
                // Copied before the erase, which makes the iterator invalid. As the card leaves
                // aside, it can't be picked twice.
                added.bonus_card_ids.push_back(*card);
                cards.aside.erase(card);
            }
            // The cards just won are added back in, so this is the number that lay aside before,
            // cut to the view's places.
            koikoi.banish_card_num = std::min(int(cards.aside.size() + added.bonus_card_ids.size()), MOST_BANISHED);
        } else {
            // The exchange leaves nothing behind that a later victory could win again.
            added.card_id = std::exchange(cards.chosen, 0);
            cards.won.push_back(added.card_id);
            // S and the ranks that stand before it bring one more card, as long as the pile has
            // any.
            if (ioReply.result->rank <= BattleData::Rank::S && !cards.pile.empty())
                added.bonus_card_ids.push_back(draw(cards));
        }
        cards.won.insert(cards.won.end(), added.bonus_card_ids.begin(), added.bonus_card_ids.end());

        const FlowerHands after(cards.won);
        koikoi.complete_hands = after.GainsSince(before);
        for (const auto& [handId, hand] : koikoi.complete_hands)
            koikoi.hand_point += hand.hand_point;
        const std::vector<const EventKoikoiHandMaster*> completed = after.CompletedSince(before);
        for (const EventKoikoiHandMaster* const hand : completed) {
            // Of several hands with the same effect only the strongest counts: 10 and 20 give 20,
            // not 30. Type 0 is no effect.
            if (hand->EffectType != 0)
                koikoi.hand_effects[hand->EffectType] =
                    std::max(koikoi.hand_effects[hand->EffectType], hand->EffectValue);
        }
        heal(ioPlayer, sortie, koikoi.hand_effects);
        // Comes after heal, so that a leader whom this very hand has healed may still choose. With
        // a badly hurt one the sortie ends, and nothing is asked.
        cards.must_choose = !completed.empty() && !inIsBoss && !IsLeaderBadlyHurt(ioPlayer, sortie.party_no);
        if (cards.must_choose)
            FoxSaysOnce(ioPlayer, sortie.episode_id, Fox::KoikoiCompleteHandResult, "koikoi_hand", ioReply.info);

        // On field 3, having gone on twice, an ordinary victory brings 4 * 3 = 12 points and the
        // leader 4 * 3 * 3 = 36. The points for hands aren't multiplied.
        koikoi.enemy_point = POINTS.at(size_t(sortie.field_id - 1)) * (1 + cards.koikoi_count) * (inIsBoss ? 3 : 1);
        koikoi.add_point = koikoi.enemy_point + koikoi.hand_point;
        cards.enemy_point += koikoi.enemy_point;
        cards.hand_point += koikoi.hand_point;
    }
};

const Koikoi KOIKOI;
const Route ROUTES[] {{"/sally/koikoi", Koikoi::Choose}};

}

}
