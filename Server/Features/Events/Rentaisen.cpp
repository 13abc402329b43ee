/*
 * Runs an event whose sortie is a series of battles, with points and experience held back until
 * the series ends. Prepare checks the field, takes the payment, resets what belongs to one sortie
 * and meets the first enemy. After a battle, AfterBattle books the gains and either meets the next
 * enemy or calls settleUp; a sortie that is broken off gets there through Settle. Between battles
 * changeParty can put another party in. All of them work on the player's BattleSeries, whose list
 * of parties settleUp empties once it has paid, so that nothing is paid twice.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Encounters.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Stories.h"

// The battles by the sea. One party after another fights on the same beach, against one enemy after another; what they
// have earned is paid when the sortie is settled.
namespace LocalServer {

namespace {

using SettleUp = ControllerAllout::RSettleUp;
using Guide = TextInfoData::FoxGuideSituation;

constexpr int OPENING_SCENE_ID = 10401;
constexpr int ENDING_SCENE = 10402;
constexpr int DAY_BEACH = 21, EVENING_BEACH = 22; // backgrounds
// Whoever pays with this item at the start has the sortie's points multiplied by the rate when
// they are settled.
constexpr int POINT_UP_ITEM = 108, POINT_UP_RATE = 2;
// In percent. The game's float would lose a point at 130 or 140.
constexpr int CLEAR_RATE = 150;

// Normal fields are 1 to 4 and special ones 5 and 6. Of the special ones no more than one is open
// at a time.
constexpr int NORMAL_FIELDS = 4, FIRST_SPECIAL = 5, LAST_SPECIAL = 6;
constexpr int SPECIAL_HOST = 1; // the field on whose thumbnail special ones open
constexpr int BONUS_STAGE = 2;  // the layer

// The index is the field id less one, so field 4 has five battles. The bonus stage doesn't look
// here: it is a single battle.
constexpr std::array BATTLES {3, 4, 4, 5, 4, 4}; // by field
constexpr int BONUS_STAGE_POINT_RATE = 4;

// Those whose names know the water bring more points, and shellfish at the end.
constexpr int FRIENDS_OF_WATER[] {21, 29, 33, 41, 73, 81, 85, 93, 113};
// The percentage is for each such sword in the party, the points for each white shellfish.
constexpr int FRIEND_PERCENT = 10, SHELLFISH_POINTS = 5;

// Of one sword or one party in the present sortie.
struct Earnings {
    // A party's entry uses only exp; bonus_exp is filled in for swords.
    int exp = 0, bonus_exp = 0;

    RECORD(Earnings, exp, bonus_exp)
};

// The first part outlasts a sortie and holds the progress in the event. The second part is set
// anew by Prepare, so nothing that has to last may be put there.
struct BattleSeries {
    // Begins anew each time that the event is held.
    Seconds ends_at = 0;
    // The total of the settled sorties. It grows only in settleUp, which needs the old and the new
    // value to hand out the rewards.
    int point = 0;
    // Rainbow shellfish fill it at once, and a won sortie with a friend of water adds one when it
    // is settled. Starting the bonus stage takes its price off.
    int gauge = 0;
    // The highest normal field that may be entered, from 1 to NORMAL_FIELDS.
    int open_fields = 1;
    std::vector<int> finished;
    // 0 until the last normal field is open; from then on it is FIRST_SPECIAL or LAST_SPECIAL.
    int special_field = 0;
    bool is_special_new = false; // until the next sortie

    // Of the present sortie.
    int step = 1, last_step = 1;
    // As earned in the battles, before the item's rate and the rate for a won series are applied.
    int sortie_point = 0;
    bool has_point_up_item = false;
    int player_exp = 0;
    // An empty map means that there is nothing to settle: settleUp goes by that.
    OrderedMap<int, Earnings> parties; // that have fought, with the base of their experience
    OrderedMap<int, Earnings> swords;  // by serial id

    RECORD(BattleSeries, ends_at, point, gauge, open_fields, finished, special_field, is_special_new, step, last_step,
           sortie_point, has_point_up_item, player_exp, parties, swords)
};

// Both the mark that the gauge must reach and the price that Prepare takes off. What lies above it
// stays: a gauge of 12 at a price of 10 leaves 2.
int gaugeOfBonusStage(int inEventId)
{
    return SettingsOf<EventSettings::SettingsColumnRentaisen>(inEventId).bonus_stage->gauge_max;
}

bool isSpecial(int inFieldId) { return inFieldId >= FIRST_SPECIAL; }
// Field 6 gives 1, and field 3 gives 3.
int baseFieldOf(int inFieldId) { return isSpecial(inFieldId) ? SPECIAL_HOST : inFieldId; }

// ---- What the replies of a start, a resume, a battle and a change have in common.

RConsumable itemRecord(const Player& inPlayer, int inItemId)
{
    return {ItemRow(inItemId).Type, inItemId, CountItem(inPlayer, inItemId)};
}

// Goes by the flag and not by the number owned, since the effect holds for the whole sortie even
// if the last such item was spent on it.
Maybe<ControllerSally::RPointUpItem> pointUpItem(const Player& inPlayer, const BattleSeries& inSeries)
{
    if (!inSeries.has_point_up_item)
        return {};
    return itemRecord(inPlayer, POINT_UP_ITEM);
}

// Only describes an encounter that has been met already, so meetNextEnemy has to run before it.
ControllerBattle::RNext nextEnemy(const Player& inPlayer, const Encounter& inEncounter)
{
    return {.weather_effect = inEncounter.weather,
            .image_id = inEncounter.image_id,
            .is_effective_horse = true,
            .enemy = SideRecord(EnemyParty(inPlayer, inEncounter))};
}

OrderedMap<int, ControllerAllout::PartyChangeStatus> partyStates(Player& ioPlayer, const Sortie& inSortie)
{
    using enum ControllerAllout::PartyChangeStatus;
    OrderedMap<int, ControllerAllout::PartyChangeStatus> states;
    for (int partyNo = 1; partyNo <= Army::PARTIES; ++partyNo) {
        // The party that is fighting counts as possible without being asked whether it is ready.
        // Having been relieved outweighs being ready: such a party is shown as impossible until
        // changeParty calls it back.
        const bool isReady = partyNo == inSortie.party_no || IsReady(ioPlayer, partyNo);
        states.Set(partyNo, Contains(inSortie.relieved, partyNo) ? Impossible : isReady ? Possible : PartyEmpty);
    }
    return states;
}

// ---- The way from battle to battle.

// The last one is as strong as the field's stars tell, and those before him are weaker.
void meetNextEnemy(Player& ioPlayer, const BattleSeries& inSeries, Sortie& ioSortie)
{
    // Beyond the last step are castles whose series once lost its record when the event ended.
    const bool isLast = inSeries.step >= inSeries.last_step;
    // For a field of difficulty 10 with four battles this gives 7, 8, 9 and 10. With difficulty 2
    // and five battles the first would come to -2, so it is raised to 1.
    ioSortie.difficulty = std::max(DifficultyOf(FieldRow(ioSortie)) - (inSeries.last_step - inSeries.step), 1);
    ioSortie.image_id = isLast ? EVENING_BEACH : DAY_BEACH;
    // What is passed as isLast matters beyond this enemy: AfterBattle and IsOver recognise the end
    // of the series by the encounter's is_boss, not by the step.
    MeetEnemy(ioPlayer, ioSortie, isLast);
}

// Compares the base id, so different swords that share a base count alike. It looks at the party
// in the battle's reply, which is the one that fought.
int countFriendsOfWater(const BattleBattleApi& inBattle)
{
    return int(std::ranges::count_if(inBattle.result->player->party->slot, [](const auto& entry) {
        return Contains(FRIENDS_OF_WATER, SwordRow(entry.second.sword_id).BaseId);
    }));
}

struct Shellfish {
    int white = 0, rainbow = 0;
};

// Kind 1 is white and kind 2 rainbow; other values add nothing. An enemy who drops 1, 2 and 1
// brings two white ones and one rainbow one. A battle without a water phase gives zeros.
Shellfish shellfishOf(const BattleBattleApi& inBattle)
{
    Shellfish found;
    if (!inBattle.water_battle)
        return found;
    for (const auto& turn : inBattle.water_battle->turn) {
        for (const auto& [serialId, drop] : turn.enemy_drop) {
            for (const int kind : {drop.soldier1, drop.soldier2, drop.soldier3}) {
                found.white += kind == 1;
                found.rainbow += kind == 2;
            }
        }
    }
    return found;
}

// Runs after lost battles too. The entry that it makes in parties tells settleUp that somebody has
// fought, even if the experience was 0. Sums are kept by party and by sword, so a party that hands
// over and comes back goes on adding to its own.
void saveEarnings(const BattleBattleApi& inBattle, BattleSeries& ioSeries)
{
    const auto& side = *inBattle.result->player;
    ioSeries.player_exp += side.get_exp;
    ioSeries.parties[side.party->party_no].exp += side.sword_exp;
    for (const auto& [order, slot] : side.party->slot) {
        ioSeries.swords[slot.serial_id].exp += slot.get_exp;
        ioSeries.swords[slot.serial_id].bonus_exp += slot.get_bonus_exp;
    }
}

// One that nobody sees explained twice.
void explainShellfish(Player& ioPlayer, int inEventId, BattleBattleApi::RWaterBattle& ioWater)
{
    const RInfoForGuide words {.situation = int(Guide::AlloutWaterBattle),
                               .file_name = {"rentaisen_shell_1", "rentaisen_shell_2"},
                               .guide_flg = 1};
    if (HasSeenEventInfo(ioPlayer, inEventId, words))
        return;
    // Noted in the same reply that shows the words, so the next battle with shellfish passes them
    // over.
    RecordEventInfo(ioPlayer, inEventId, words.situation, words.guide_flg);
    ioWater.info.push_back(words);
}

// ---- The end.

void turnTo(int inSpecialField, BattleSeries& ioSeries)
{
    // The mark for a new field stays until the next Prepare clears it.
    ioSeries.special_field = inSpecialField;
    ioSeries.is_special_new = true;
}

// Called only for a won sortie; the bonus stage opens nothing. Winning field 3 opens field 4 and,
// the first time, special field 5 along with it. After that the special fields take turns: a win
// on 5 leads to 6, and a win on 6 leads back to 5.
void openFields(const Sortie& inSortie, BattleSeries& ioSeries)
{
    if (inSortie.layer_id == BONUS_STAGE)
        return;
    if (!Contains(ioSeries.finished, inSortie.field_id))
        ioSeries.finished.push_back(inSortie.field_id);
    // Winning field 2 opens 3, but winning field 1 again later doesn't close it. The smaller of
    // the two bounds keeps field 4 from opening a fifth. Special fields are left out, since their
    // ids are higher than those of all normal ones.
    if (!isSpecial(inSortie.field_id))
        ioSeries.open_fields = std::max(ioSeries.open_fields, std::min(inSortie.field_id + 1, NORMAL_FIELDS));
    // The first one is as hard as the field that opens the last of the others.
    if (isSpecial(inSortie.field_id) || (ioSeries.special_field == 0 && ioSeries.open_fields == NORMAL_FIELDS))
        turnTo(inSortie.field_id == FIRST_SPECIAL ? LAST_SPECIAL : FIRST_SPECIAL, ioSeries);
}

// Hands out the experience that the battles have only booked, and builds the record of it for the
// reply. It doesn't clear the series, so the caller has to do that before it could be called
// again.
SettleUp::RPlayer payEarnings(Player& ioPlayer, const BattleSeries& inSeries)
{
    SettleUp::RPlayer side {.get_exp = inSeries.player_exp};
    AddPlayerExperience(ioPlayer, inSeries.player_exp, side);
    for (const auto& [partyNo, earnings] : inSeries.parties) {
        auto& party = side.party.emplace_back(partyNo, PartyName(ioPlayer, partyNo), earnings.exp);
        int place = 0;
        // These are the members as the party stands now, while the earnings were booked by serial
        // id. Whoever has no earnings is still settled, with 0, so that he appears in the list.
        for (const int serialId : GetParty(ioPlayer, partyNo).members) {
            // Counted before empty places are skipped, so that the others keep their position:
            // with members 7, 0 and 9 the last one is shown in place 3.
            ++place;
            if (serialId == 0)
                continue;
            const Earnings* const own = inSeries.swords.Find(serialId); // none for one who sat out
            party.slot.Set(place,
                           SettleMember(ioPlayer, GetSword(ioPlayer, serialId), own ? own->exp : 0,
                                        own ? own->bonus_exp : 0, side.evolution));
        }
    }
    return side;
}

// One is enough: the first one found is named in the settlement, by sword id and not by serial id.
// 0 means that none took part.
int friendOfWaterIn(Player& ioPlayer, const BattleSeries& inSeries)
{
    for (const auto& [serialId, earnings] : inSeries.swords) {
        if (const int swordId = GetSword(ioPlayer, serialId).sword_id;
            Contains(FRIENDS_OF_WATER, SwordRow(swordId).BaseId))
            return swordId;
    }
    return 0;
}

// None for a sortie that was given up before its first battle: the game can't show one without a party.
Maybe<SettleUp> settleUp(Player& ioPlayer, const Sortie& inSortie, bool inIsWon)
{
    BattleSeries& series = ioPlayer.Get<BattleSeries>(); // the event may have ended meanwhile
    // Also catches a second settlement of the same sortie, since the first one leaves this map
    // empty.
    if (series.parties.IsEmpty())
        return {};
    const int rate = series.has_point_up_item ? POINT_UP_RATE : 1;
    const int clearRate = inIsWon ? CLEAR_RATE : 100;
    // Multiplies before it divides, so that only the end result is rounded down. 130 points with
    // the item and a won series give 130 * 2 * 150 / 100 = 390; without either they stay 130.
    const int point = series.sortie_point * rate * clearRate / 100;
    const int before = std::exchange(series.point, series.point + point);

    SettleUp settled {.point = series.point, .point_up_rate = rate};
    SettleUp::RTakeOut& takeout = settled.takeout.emplace();
    // Replaces the whole record, so the sword and the gauge have to be filled in after it.
    takeout = {.bonus_rate = clearRate, .point = point};
    takeout.effective_sword_id = friendOfWaterIn(ioPlayer, series);
    if (inIsWon && inSortie.layer_id != BONUS_STAGE && takeout.effective_sword_id != 0)
        takeout.gauge = 1;
    series.gauge += takeout.gauge;
    // Asked after the gauge has grown, so the sortie that fills it already offers the bonus stage.
    settled.can_sally_bonus_stage = series.gauge >= gaugeOfBonusStage(inSortie.episode_id);
    settled.player = payEarnings(ioPlayer, series);
    settled.reward = GrantPointRewards(ioPlayer, inSortie.episode_id, before, series.point);
    // Must come before the next question: winning field 3 opens the last normal field here, and
    // the ending scene is due with that same win.
    if (inIsWon)
        openFields(inSortie, series);
    if (inIsWon && series.open_fields == NORMAL_FIELDS)
        TellAtHome(ioPlayer, ENDING_SCENE);
    // Only after payEarnings and friendOfWaterIn have read them. The points of the sortie stay
    // until the next Prepare.
    series.parties = series.swords = {};
    return settled;
}

class Rentaisen final : public EventKind {
public:
    Rentaisen() : EventKind(EventConst::RENTAISEN_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_rentaisen_1", OPENING_SCENE_ID, "home_rentaisen_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        const BattleSeries& series = ProgressOfThisRun<BattleSeries>(ioPlayer);
        SallyApi::REvent tab {.now_field = series.open_fields};
        // Lists the special fields too, whether open or not; which of them is open is told by
        // mode_change_field below.
        for (int field = 1; field <= LAST_SPECIAL; ++field)
            tab.field.Set(field, {field, Contains(series.finished, field), 1});
        tab.cost = PassRecord(ioPlayer);
        tab.point.Set(PointOf(inEventId), series.point);
        SallyApi::REvent::RAllout& allout = tab.allout.emplace();
        allout.gauge = series.gauge;
        for (int field = 1; field <= NORMAL_FIELDS; ++field)
            allout.mode_change_field.Set(field, {});
        // Replaces the empty entry that the loop has just set for this field, so it can't come
        // earlier.
        allout.mode_change_field.Set(SPECIAL_HOST, {series.special_field, series.is_special_new});

        const auto offer = [&](Guide situation, std::vector<std::string> texts) {
            const RInfoForGuide info {.situation = int(situation), .file_name = std::move(texts), .guide_flg = 1};
            // At most one explanation goes out with a tab, the first unseen one in the order of
            // the calls. The one for special stages therefore waits for a visit on which the first
            // has been seen.
            if (tab.info.empty() && !HasSeenEventInfo(ioPlayer, inEventId, info))
                tab.info.push_back(info);
        };
        offer(Guide::EventTop, {"rentaisen_1", "rentaisen_2", "rentaisen_3"});
        if (series.special_field != 0 || series.gauge >= gaugeOfBonusStage(inEventId))
            offer(Guide::AlloutSpecialStage, {"rentaisen_special_1", "rentaisen_special_2"});
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form& inForm, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        BattleSeries& series = ProgressOfThisRun<BattleSeries>(ioPlayer);
        const int field = ioSortie.field_id;
        ioSortie.layer_id = inForm.Int("event_layer_id", 1, BONUS_STAGE);
        // Of the special fields only the one whose turn it is may be entered, while the normal
        // ones are open up to a bound. That bound alone would let 0 and negative ids through,
        // hence the check for 1 below.
        const bool isOpen = isSpecial(field) ? field == series.special_field : field <= series.open_fields;
        Require(field >= 1 && isOpen, "that field isn't open");
        RequireReady(ioPlayer, ioSortie.party_no);
        ioSortie.fatigue = FieldRow(ioSortie).Fatigue;

        // Has to stand before turnTo, which may set the mark again for the field that comes next.
        series.is_special_new = false;
        if (field == LAST_SPECIAL) // whoever is beaten there finds the easier one again
            turnTo(FIRST_SPECIAL, series);
        series.sortie_point = series.player_exp = 0;
        series.parties = series.swords = {};
        series.step = 1;
        if (ioSortie.layer_id == BONUS_STAGE) {
            const int price = gaugeOfBonusStage(ioSortie.episode_id);
            Require(!isSpecial(field) && series.gauge >= price, "the bonus stage isn't open");
            // Taken off at the start and not given back by a defeat.
            series.gauge -= price;
            // The item is optional here. Without an item id the && stops before PayPass, so
            // nothing is paid; outside the bonus stage PayPass is called in any case.
            series.has_point_up_item =
                inForm.IntOr("item_id", 0) != 0 && PayPass(ioPlayer, inForm, outReply) == POINT_UP_ITEM;
            series.last_step = 1;
        } else {
            series.has_point_up_item = PayPass(ioPlayer, inForm, outReply) == POINT_UP_ITEM;
            series.last_step = BATTLES.at(size_t(field - 1));
        }
        // Needs step and last_step as set above, since they decide the enemy's strength and
        // whether he is the last. The reply below then describes the encounter made here.
        meetNextEnemy(ioPlayer, series, ioSortie);
        outReply.allout =
            SallyEventSallyApi::RAllOut {.step_max = series.last_step,
                                         .party_reset_item = itemRecord(ioPlayer, ItemData::ID_PARTY_RESURRECTION),
                                         .point_up_item = pointUpItem(ioPlayer, series),
                                         .gauge = series.gauge,
                                         .next = nextEnemy(ioPlayer, *ioSortie.encounter)};
    }

    void Forward(Player&, const Form&, SallyEventForwardApi&) const override
    {
        Require(false, "there is no road to walk");
    }

    bool SitOutWhenBeaten() const override { return true; }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        BattleSeries& series = ioPlayer.Get<BattleSeries>();
        // Has to come before settleUp, which would otherwise find no party after the first battle
        // and lack the experience of the last one.
        saveEarnings(ioReply, series);
        const Shellfish shellfish = shellfishOf(ioReply);
        // Goes into the gauge at once, whatever the outcome of the battle, and isn't taken back if
        // the series is lost.
        series.gauge += shellfish.rainbow;
        if (shellfish.white + shellfish.rainbow > 0)
            explainShellfish(ioPlayer, inSortie.episode_id, *ioReply.water_battle);

        const bool isWon = IsWon(ioReply);
        const int rate = inSortie.layer_id == BONUS_STAGE ? BONUS_STAGE_POINT_RATE : 1;
        BattleBattleApi::RAllout& allout = ioReply.allout.emplace();
        // A win at difficulty 10 brings 40 points, or 160 in the bonus stage. A defeat brings 5 on
        // either layer.
        allout.get_point = isWon ? rate * (20 + 2 * inSortie.difficulty) : 5;
        // Three friends of water turn 40 points into 12 more. After a defeat the same three add 5
        // * 10 * 3 / 100, rounded down to 1.
        allout.sword_bonus_point = allout.get_point * FRIEND_PERCENT * countFriendsOfWater(ioReply) / 100;
        allout.equip_break_point = shellfish.white * SHELLFISH_POINTS;
        series.sortie_point += allout.get_point + allout.sword_bonus_point + allout.equip_break_point;
        allout.point_total = series.sortie_point;
        allout.is_finish = isWon && inSortie.encounter->is_boss;

        // The player's own sortie, because the next enemy has to be written into it and inSortie
        // can't be changed.
        Sortie& sortie = ioPlayer.Get<Sortie>();
        allout.party = partyStates(ioPlayer, sortie);
        if (IsOver(ioPlayer, inSortie, ioReply)) {
            allout.settle_up = settleUp(ioPlayer, inSortie, isWon);
        } else {
            // Counted up before the next enemy is met, since his strength and background depend on
            // the step.
            ++series.step;
            meetNextEnemy(ioPlayer, series, sortie);
            allout.next = nextEnemy(ioPlayer, *sortie.encounter);
        }
        // The settlement's rewards may have brought more of it.
        allout.party_reset_item = itemRecord(ioPlayer, ItemData::ID_PARTY_RESURRECTION);
    }

    // Wounds send nobody home: provisions heal them, or another party takes over.
    bool IsOver(Player&, const Sortie& inSortie, const BattleBattleApi& inReply) const override
    {
        // A defeat ends the series at whatever step it comes. A win ends it only against the last
        // enemy.
        return !IsWon(inReply) || inSortie.encounter->is_boss;
    }

    void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const override
    {
        const BattleSeries& series = ioPlayer.Get<BattleSeries>();
        for (auto& [partyNo, party] : ioReply.party) {
            // An empty place has no serial id, so the flag stays false there.
            for (auto& [place, slot] : party.slot)
                slot.deadly_flg = slot.serial_id && Contains(inSortie.beaten, *slot.serial_id);
        }
        ioReply.is_encount = false; // the panel comes before the battle
        ioReply.scout = {};
        // Shows the series as it was left: no step is counted and no new enemy is met, so resuming
        // repeatedly changes nothing in it.
        ioReply.allout =
            SallyEventResumeApi::RAllOut {.point = series.sortie_point,
                                          .step = series.step,
                                          .step_max = series.last_step,
                                          .party_reset_item = itemRecord(ioPlayer, ItemData::ID_PARTY_RESURRECTION),
                                          .point_up_item = pointUpItem(ioPlayer, series),
                                          .gauge = series.gauge,
                                          .party = partyStates(ioPlayer, inSortie),
                                          .next = nextEnemy(ioPlayer, *inSortie.encounter),
                                          .base_field_id = baseFieldOf(inSortie.field_id)};
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const override
    {
        // Broken off counts as not won: the points come without the clear rate, the gauge gets
        // nothing for a friend of water, and no field opens.
        outReply.allout.emplace().settle_up = settleUp(ioPlayer, inSortie, false);
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, HomeDiscardEventApi& outReply) const override
    {
        const BattleSeries& series = ioPlayer.Get<BattleSeries>();
        HomeDiscardEventApi::RAllOut& allout = outReply.allout.emplace();
        // Replaces the whole record, so the settlement has to be put in afterwards.
        allout = {.field_id = inSortie.field_id,
                  .base_field_id = baseFieldOf(inSortie.field_id),
                  .point = series.sortie_point,
                  .image_id = inSortie.image_id,
                  .point_up_item = pointUpItem(ioPlayer, series)};
        allout.settle_up = settleUp(ioPlayer, inSortie, false);
        if (allout.settle_up) {
            for (const auto& party : allout.settle_up->player->party) {
                // Read after the settlement, so that the records show the swords as it has left
                // them.
                for (const Sword* const member : MembersOf(ioPlayer, party.party_no))
                    outReply.sword.Set(member->serial_id, SwordRecord(ioPlayer, *member));
            }
        }
    }
};

const Rentaisen KIND;

Sortie& openSeries(Player& ioPlayer) { return GetEventSortie(ioPlayer, EventConst::RENTAISEN_TYPE); }

// Nobody chooses a formation: both sides stand in the same one. Every second enemy brings water guns.
BattleRecord battle(Call& ioCall)
{
    Player& player = ioCall.player;
    ioCall.EncryptReply();
    // Turns away a request that still names the party from before a change, rather than letting
    // the present one fight in its place.
    Require(openSeries(player).party_no == ioCall.form.Int("party_no"), "another party has taken over");
    const BattleSeries& series = player.Get<BattleSeries>();
    const Encounter encounter = PendingEncounter(player);
    // The enemy's formation is handed over as the player's own, which is why no choice is read
    // from the form.
    Matchup matchup = MatchupWith(player, encounter, EnemyParty(player, encounter).formation_id);
    // Goes by the step: a series of four battles has 1, 0, 1 and 2 water turns. The last enemy has
    // two, whether his step is odd or even.
    matchup.waterTurns = encounter.is_boss ? 2 : series.step % 2;
    BattleRecord battle = Fight(matchup, player.Luck().Next());

    // The game introduces only what the last enemy has left.
    if (IsWon(battle) && encounter.is_boss)
        DropSword(player, encounter, *battle.result);
    Stakes stakes = StakesOf(player, encounter);
    // Has to be set before the encounter is concluded. The experience is booked by saveEarnings
    // and paid by payEarnings, so paying it here as well would count it twice.
    stakes.paysLater = true;
    ConcludeEncounter(player, encounter, stakes, battle);
    return battle;
}

// Whoever has handed over comes back only when he is called. That heals nobody.
ChangeBattlePartyApi changeParty(Call& ioCall)
{
    Player& player = ioCall.player;
    Sortie& sortie = openSeries(player);
    const int partyNo = ioCall.form.Int("party_no", 1, Army::PARTIES);
    Require(partyNo != sortie.party_no, "that party is fighting already");
    // A relieved party costs an item but isn't asked whether it is ready. A fresh one costs
    // nothing but has to be ready, and is marked as being on the sortie from then on.
    if (Contains(sortie.relieved, partyNo)) {
        Require(ioCall.form.IntOr("item_id", 0) == ItemData::ID_PARTY_RESURRECTION, "that party has to be called");
        PayItem(player, ItemData::ID_PARTY_RESURRECTION);
        std::erase(sortie.relieved, partyNo);
    } else {
        RequireReady(player, partyNo);
        GetParty(player, partyNo).is_on_sortie = true;
    }
    // Puts the new party in and the old one on the list in one step. If party 2 takes over from 1,
    // the list holds 1; if 1 is then called back, it was erased above and the list holds 2. The
    // fighting party is thus never on it.
    sortie.relieved.push_back(std::exchange(sortie.party_no, partyNo));
    return {itemRecord(player, ItemData::ID_PARTY_RESURRECTION), partyStates(player, sortie)};
}

const Route ROUTES[] {
    {"/battle/alloutbattle", battle},
    {"/party/change_battle_party", changeParty},
};

}

}
