/*
 * Runs an event whose floors open one after another, and keeps the player's progress in a Vault
 * record. Tab shows how far the player may go, Prepare turns the chosen floor into a sortie,
 * Forward takes it a step further, and AfterBattle pays coins and, once the leader is beaten, the
 * floor's rewards. Vault links these calls: Prepare stores the square to jump to, Forward uses it
 * on the first step and notes whether the leader is the rare one, and AfterBattle reads that note
 * and raises the cleared floor.
 */
#include "Engine/Data/Json.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Server/Core/Form.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Stories.h"
#include "Server/Rules/Tallies.h"

// The gold-coin event: floor below floor, each opened by the leader of the one above. Whoever comes every day takes
// home about the price of a costume.
namespace LocalServer {

namespace {

using Reward = ControllerSally::RReward;
using Replacement = EventRewardMasterTable::ReplaceSettingsColumn;

constexpr int OPENING_SCENE_ID = 10001;
constexpr int FIELD_ID = 1, BACKGROUND = 11, HARDEST = 32;
constexpr int KEEP_MAP = 47; // leads straight to the last square before the leader
constexpr int MILESTONES[] {10, 20, 30, 40, 50, 60, 70, 80, 90, 99}; // by the voice's type, from 1
constexpr int RARE_PERCENT = 15, CAMPAIGN_PERCENT = 20;
constexpr int USUAL_RESULT = 1, LAST_RESULT = 2;
constexpr int ENDING_SCENE = 10002;

// cleared is the deepest floor whose leader has been beaten, 0 at first. The floors from 1 to
// cleared + 1 are open, as far as the event goes.
struct Vault {
    Seconds ends_at = 0;
    int cleared = 0;
    // The floor chosen last or, once its leader is beaten, the next one. It is not the event's
    // deepest floor, which lastFloor() gives.
    int last_floor = 1;
    // Of the present sortie.
    int transfer_square_id = 0;
    bool is_rare_enemy = false;

    RECORD(Vault, ends_at, cleared, last_floor, transfer_square_id, is_rare_enemy)
};

// Takes the id of the last row, so the event needs at least one row, and the deepest floor has to
// stand last among them.
int lastFloor(int inEventId)
{
    return Tables::Where<EventLayerMaster>({{&EventLayerMaster::EventId, inEventId}}).back()->EventLayerId;
}

// On top of the reward's koban, while the event brings more of them.
void payExtraKoban(Player& ioPlayer, int inEventId, Reward& ioReward)
{
    if (ioReward.item_type != ItemType::MONEY
        || !SettingsOf<EventSettings::SettingsColumnForKoban>(inEventId).is_campaign)
        return;
    // The division drops the fraction: a find of 22 brings 22 * 20 / 100 = 4 more. item_num stays
    // as it is, because the bonus is reported and granted apart from it.
    ioReward.bonus = ioReward.item_num * CAMPAIGN_PERCENT / 100;
    GrantMoney(ioPlayer, ioReward.bonus);
}

ControllerSally::RCutinVoice voiceOf(const Sword& inSword, int inCategory, int inType = 1)
{
    return {.sword_id = inSword.sword_id, .category = inCategory, .type = inType};
}

Maybe<ControllerSally::RCutinVoice> startVoice(const Sword& inLeader, int inFloor)
{
    if (inFloor == 1)
        return voiceOf(inLeader, VoiceCategory::KOBAN_FIRST_FLOOR_SALLY);
    // The position in MILESTONES gives the type, counted from 1: floor 10 is type 1, floor 30 type
    // 3 and floor 99 type 10. On other floors beyond the first nothing is said.
    if (const auto milestone = Find(MILESTONES, inFloor))
        return voiceOf(inLeader, VoiceCategory::KOBAN_SPECIAL_FLOOR_SALLY, int(milestone - MILESTONES) + 1);
    return {};
}

// Finds the leader's square and then the first square that leads to it. Neither search is checked
// for failure, so the board must have a BOSS square and a way into it.
int squareBeforeLeader(const BoardPlan& inBoard)
{
    const auto leader = std::ranges::find(inBoard.squares, BoardPlan::Square::BOSS, &BoardPlan::Square::category);
    return std::ranges::find_if(inBoard.squares, [&](const auto& square) { return Contains(square.next, leader->id); })
        ->id;
}

Replacement replacementOf(const EventRewardMaster& inRow)
{
    // A row without settings gives an empty rule. ownsTarget() then answers false, and the row is
    // paid as it stands.
    return inRow.Settings.empty() ? Replacement() : Json::Read<Replacement>(inRow.Settings);
}

// Only swords are asked for. One that waits in the gift box is the player's, too.
bool ownsTarget(const Player& inPlayer, const Replacement& inRule)
{
    if (!inRule.check_target)
        return false;
    const int swordId = inRule.check_target->item_id;
    return HasSword(inPlayer, swordId) || std::ranges::any_of(inPlayer.Get<GiftBox>().gifts, [&](const Gift& gift) {
               return gift.item.item_type == ItemType::SWORD && gift.item.item_id == swordId
                   && !IsExpired(inPlayer, gift);
           });
}

// A sword is presented as one that the battle has brought, or waits in the gift box.
void payFloorRewards(Player& ioPlayer, const Sortie& inSortie, bool inIsFirst, BattleBattleApi& ioReply)
{
    BattleBattleApi::RResult& result = *ioReply.result;
    for (const EventRewardMaster* row :
         Tables::Where<EventRewardMaster>({{&EventRewardMaster::EventId, inSortie.episode_id},
                                           {&EventRewardMaster::EventLayerId, inSortie.layer_id}})) {
        // Ownership is asked before the grant, or a sword paid by this row would count as owned
        // already. A row is skipped if it is for the first victory and this is a later one, or if
        // its target is owned and nothing is named to replace it.
        const Replacement rule = replacementOf(*row);
        const bool isOwned = ownsTarget(ioPlayer, rule);
        if ((row->IsFirst != 0 && !inIsFirst) || (isOwned && !rule.replace_item))
            continue;
        const RItemAmount item = isOwned
            ? RItemAmount {rule.replace_item->item_type, rule.replace_item->item_id, rule.replace_item->item_num}
            : RItemAmount {row->ItemType, row->ItemId, row->ItemNum};
        const Granted granted = Grant(ioPlayer, item);
        result.reward.push_back({item.item_type, item.item_id, item.item_num});
        // Writes the bonus into the entry just added, so it has to run before that entry is copied
        // to drop_reward below.
        payExtraKoban(ioPlayer, inSortie.episode_id, result.reward.back());
        if (granted.swords.empty())
            continue;
        // The koban block must exist by now; AfterBattle creates it before it calls this.
        ioReply.koban->is_reserve = granted.is_in_gift_box;
        if (!granted.is_in_gift_box) {
            granted.swords.front().Describe(result);
            result.drop_reward->push_back(result.reward.back());
        }
    }
}

class Koban final : public EventKind {
public:
    Koban() : EventKind(EventConst::KOBAN_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_event_1", OPENING_SCENE_ID, "home_event_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        const Vault& vault = ProgressOfThisRun<Vault>(ioPlayer);
        // One floor beyond the cleared ones is open: with nothing cleared that is floor 1, and
        // with all of them cleared it stays at the last.
        const int last = lastFloor(inEventId), deepest = std::min(vault.cleared + 1, last);
        SallyApi::REvent tab {.now_field = FIELD_ID};
        tab.field.Set(FIELD_ID, {FIELD_ID, vault.cleared >= last, deepest});
        tab.select_layer.Set(FIELD_ID, {1, deepest, last, vault.last_floor});
        std::vector<int>& owned = tab.koban.emplace().possession_item;
        for (const auto* row : Tables::Where<EventRewardMaster>({{&EventRewardMaster::EventId, inEventId}})) {
            if (const Replacement rule = replacementOf(*row); ownsTarget(ioPlayer, rule))
                owned.push_back(rule.check_target->item_id);
        }
        WelcomeToTab(ioPlayer, inEventId, {"koban_1", "koban_2"}, tab);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form& inForm, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        Vault& vault = ProgressOfThisRun<Vault>(ioPlayer);
        const int eventId = ioSortie.episode_id, last = lastFloor(eventId);
        // The upper bound keeps the player from asking for a floor whose predecessor has not been
        // cleared.
        const int floor = inForm.Int("event_layer_id", 1, std::min(vault.cleared + 1, last));
        const EventFieldMaster& field = FieldRow(ioSortie);
        const auto& layer = Tables::Get<EventLayerMaster>(
            {{&EventLayerMaster::EventId, eventId}, {&EventLayerMaster::EventLayerId, floor}});
        ioSortie.layer_id = vault.last_floor = floor;
        ioSortie.board = Format("event {} {} {}", eventId, ioSortie.field_id, layer.MapType);
        // Spreads the floors over 1 to HARDEST, multiplying first so that the division loses
        // little. With 99 floors, floor 1 gives 1 + 31 / 99 = 1, floor 50 gives 1 + 1550 / 99 =
        // 16, and floor 99 gives 32.
        ioSortie.difficulty = 1 + floor * (HARDEST - 1) / last;
        ioSortie.image_id = BACKGROUND;
        ioSortie.fatigue = field.Fatigue;
        ioSortie.finds = {{ItemType::MONEY, 0, 20 + 2 * floor}, ioPlayer.Luck().Pick(FindsOf(field.Item, 1))};

        // The record outlives a sortie, so a jump left from the one before has to be cleared even
        // when no item is used now.
        vault.transfer_square_id = 0;
        if (const int itemId = inForm.Int("item_id"); itemId != 0) {
            Require(itemId == KEEP_MAP, "that item is of no use here");
            PayItem(ioPlayer, itemId);
            outReply.sally_item.Set(itemId, CountItem(ioPlayer, itemId));
            // Needs the board's name, which is why ioSortie.board is filled in above.
            vault.transfer_square_id = squareBeforeLeader(GetBoard(ioSortie.board));
        }
        RequireReady(ioPlayer, ioSortie.party_no);
        outReply.koban.emplace() = {floor, floor == last, vault.transfer_square_id,
                                    startVoice(*MembersOf(ioPlayer, ioSortie.party_no).front(), floor)};
    }

    void Forward(Player& ioPlayer, const Form&, SallyEventForwardApi& outReply) const override
    {
        Vault& vault = ioPlayer.Get<Vault>();
        const Sortie& sortie = ioPlayer.Get<Sortie>();
        // The jump belongs to the first step, and this is settled before StepForward while the
        // history still tells. A target of 0 stands for an ordinary step.
        outReply.is_transfer_effect = vault.transfer_square_id != 0 && sortie.history.empty();
        StepForward(ioPlayer, SortieKind::Event, outReply, outReply.is_transfer_effect ? vault.transfer_square_id : 0);
        for (Reward& find : outReply.reward)
            payExtraKoban(ioPlayer, sortie.episode_id, find);

        // He is sure to wait where it pays to come, once on each milestone.
        const bool isRareSure = Contains(MILESTONES, sortie.layer_id) && sortie.layer_id > vault.cleared;
        auto& koban = outReply.koban.emplace();
        // Written anew on every step, so it is false unless the leader is met now. Luck is asked
        // only when he is met and not already sure to be the rare one. AfterBattle pays threefold
        // for this flag.
        koban.is_rare_boss = vault.is_rare_enemy =
            sortie.encounter && sortie.encounter->is_boss && (isRareSure || ioPlayer.Luck().Percent(RARE_PERCENT));
        if (koban.is_rare_boss)
            koban.cutin_voice = voiceOf(*MembersOf(ioPlayer, sortie.party_no).back(), VoiceCategory::KOBAN_BOSS_DROP);
    }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        // Created before the rank is looked at, so the reply to a lost battle carries the block as
        // well.
        auto& koban = ioReply.koban.emplace();
        BattleBattleApi::RResult& result = *ioReply.result;
        if (result.rank == BattleData::Rank::Lose)
            return;
        Vault& vault = ioPlayer.Get<Vault>();
        const bool isBoss = inSortie.encounter->is_boss;
        // 3 * layer is worked out before it is halved: floor 5 gives 10 + 15 / 2 = 17 coins, its
        // leader 51, and the rare leader 153.
        const int coins = (10 + 3 * inSortie.layer_id / 2) * (isBoss ? 3 : 1) * (vault.is_rare_enemy ? 3 : 1);
        GrantMoney(ioPlayer, coins);
        // The entry goes in first, because payExtraKoban writes the bonus into it.
        result.drop_reward->push_back({ItemType::MONEY, 0, coins});
        payExtraKoban(ioPlayer, inSortie.episode_id, result.drop_reward->back());
        if (!isBoss)
            return;

        const int last = lastFloor(inSortie.episode_id);
        // Has to be read before cleared is raised below, or no victory would count as the first.
        const bool isFirst = inSortie.layer_id > vault.cleared;
        koban.is_boss_defeat = true;
        if (const auto members = MembersOf(ioPlayer, inSortie.party_no); !members.empty())
            koban.cutin_voice = voiceOf(*members.front(), VoiceCategory::KOBAN_FIRST_WIN);
        payFloorRewards(ioPlayer, inSortie, isFirst, ioReply);
        result.event_reward_image_id = inSortie.layer_id == last ? LAST_RESULT : USUAL_RESULT;
        if (isFirst)
            AddTally(ioPlayer, Tally::EventFloors);
        if (inSortie.layer_id == last)
            TellAtHome(ioPlayer, ENDING_SCENE);
        // The maximum keeps a victory on a higher floor from taking progress back: with 40
        // cleared, winning on floor 12 leaves cleared at 40 and sets last_floor to 13.
        vault.cleared = std::max(vault.cleared, inSortie.layer_id);
        vault.last_floor = std::min(inSortie.layer_id + 1, last);

        // Works on a copy, since the sortie is handed in as const, and keeps it without the battle
        // that has just been fought.
        Sortie cleared = inSortie;
        cleared.encounter.reset();
        cleared.scout.reset();
        ioPlayer.Get<ClearedSortie>() = {.sortie = cleared};
    }

    bool LetsFoxSayWhyHome() const override { return true; }

    void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const override
    {
        // The leader counts as beaten once the player's current sortie is no longer one of an
        // event.
        ioReply.koban.emplace() = {.transfer_square_id = ioPlayer.Get<Vault>().transfer_square_id,
                                   .is_layer_loop = inSortie.layer_id == lastFloor(inSortie.episode_id),
                                   .is_boss_defeat = ioPlayer.Get<Sortie>().kind != SortieKind::Event};
    }
};

const Koban KOBAN;

}

}
