/*
 * Handles what a party meets on a survey: throws of the die, rests, finds, changes of board and
 * guests who join a battle. RestParty and MakeFind change the player first and then hand back
 * records of the result. The sortie remembers a guest from JoinForBattle by his serial id, and
 * WriteNewcomer uses that id to put him into the reply.
 */
#include "Server/Rules/Sorties/Surveys.h"

#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Server/Rules/Guests.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/Passes.h"

namespace LocalServer {

namespace {

constexpr int REST_PERCENT = 30; // of their full health

ControllerResearch::RItem itemRecord(const Player& inPlayer, int inItemId)
{
    return {ItemRow(inItemId).Type, inItemId, CountItem(inPlayer, inItemId)};
}

void writeDice(Player& ioPlayer, auto& outReply)
{
    const ControllerSally::RCost dice = PassRecord(ioPlayer);
    outReply.dice_num = dice.rest;
    outReply.dice_max = dice.max;
    outReply.dice_item = itemRecord(ioPlayer, SurveyItem::EXTRA_DIE);
}

}

void WriteSurveyItems(Player& ioPlayer, ControllerResearch::AbstractResearchApi& outBlock)
{
    writeDice(ioPlayer, outBlock);
    outBlock.warp_item = itemRecord(ioPlayer, SurveyItem::FERRY_TICKET);
    outBlock.recovery_item = itemRecord(ioPlayer, SurveyItem::SALVE);
}

int ThrowDie(Player& ioPlayer, int inItemId, SallyShakeDiceApi& outReply)
{
    Require(inItemId == 0 || inItemId == SurveyItem::EXTRA_DIE, "that is no die");
    if (inItemId == 0)
        PayPass(ioPlayer);
    else
        PayItem(ioPlayer, inItemId);
    // Written after the payment, so that the reply counts what is left and not what there was
    // before the throw.
    writeDice(ioPlayer, outReply);
    return outReply.movement = ioPlayer.Luck().Between(1, DIE_FACES);
}

AbstractForwardResearch::RRecoveryParty RestParty(Player& ioPlayer, int inPartyNo)
{
    AbstractForwardResearch::RRecoveryParty rested;
    for (Sword* const sword : MembersOf(ioPlayer, inPartyNo)) {
        const int most = MostHealth(ioPlayer, *sword);
        // Integer division rounds the share down, and the sum stops at full health: with 45 at
        // most a rest gives 1350 / 100 = 13, so 20 becomes 33 and 40 becomes 45.
        sword->hp = std::min(sword->hp + most * REST_PERCENT / 100, most);
        RefillSoldiers(ioPlayer, *sword);
        rested.sword.Set(sword->serial_id, SwordRecord(ioPlayer, *sword));
        // A 0 is an empty place, for which there is no equipment to look up.
        for (const int serialId : sword->soldiers) {
            if (serialId != 0)
                rested.equip.Set(serialId, EquipRecord(GetEquipment(ioPlayer, serialId)));
        }
    }
    rested.party.Set(inPartyNo, PartyRecord(ioPlayer, inPartyNo));
    return rested;
}

ControllerSally::RReward MakeFind(Player& ioPlayer, const Sortie& inSortie)
{
    const RItemAmount find = ioPlayer.Luck().Pick(FindsOf(FieldRow(inSortie).Item, inSortie.difficulty));
    Grant(ioPlayer, find);
    return {.item_type = find.item_type, .item_id = find.item_id, .item_num = find.item_num};
}

// The first member speaks for the party; an empty party gives sword id 0.
ControllerResearch::RCutInVoice LeaderSays(Player& ioPlayer, int inPartyNo, int inVoiceCategory)
{
    const std::vector<Sword*> members = MembersOf(ioPlayer, inPartyNo);
    return {.sword_id = members.empty() ? 0 : members.front()->sword_id, .category = inVoiceCategory, .type = 1};
}

void EnterBoard(Sortie& ioSortie, int inLayerId, int inSquareId)
{
    ioSortie.layer_id = inLayerId;
    // Event, field and layer name the board, so episode 7, field 2 and layer 3 give "event 7 2 3".
    // It must be set before the background, which is looked up by this key.
    ioSortie.board = Format("event {} {} {}", ioSortie.episode_id, ioSortie.field_id, inLayerId);
    ioSortie.square_id = inSquareId;
    ioSortie.image_id = BackgroundOf(GetBoard(ioSortie.board));
    ioSortie.history.clear();
}

void JoinForBattle(Player& ioPlayer, Sortie& ioSortie, int inSwordId, int64_t inExp)
{
    ioSortie.newcomer = WelcomeGuest(ioPlayer, ioSortie.party_no, inSwordId, inExp).serial_id;
}

void WriteNewcomer(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi::RResearch& outBlock)
{
    // Serial id 0 means that nobody has joined, and the reply then goes out without this block.
    if (inSortie.newcomer == 0)
        return;
    auto& entry = outBlock.entry_sword_info.emplace();
    entry.party.Set(inSortie.party_no, PartyRecord(ioPlayer, inSortie.party_no));
    entry.sword = SwordRecords(ioPlayer, std::array {inSortie.newcomer});
}

}
