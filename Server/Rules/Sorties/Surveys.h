#pragma once

#include "Scripts/Records/Sorties/ControllerResearch.h"
#include "Server/Rules/Sorties/Sorties.h"

// What all surveys share. Each throw of a die gives movement points, and each step takes them.
namespace LocalServer {

namespace SurveyItem {
constexpr int SALVE = 32, FERRY_TICKET = 45, EXTRA_DIE = 52;
}

// Its dice, and the items that help on the way.
void WriteSurveyItems(Player& ioPlayer, ControllerResearch::AbstractResearchApi& outBlock);
// One of the day's free dice, or for its id one that was bought. The result is what it shows.
int ThrowDie(Player& ioPlayer, int inItemId, SallyShakeDiceApi& outReply);

// On a resting place: part of their health, and all soldiers.
AbstractForwardResearch::RRecoveryParty RestParty(Player& ioPlayer, int inPartyNo);
// One of the field's own finds, which the player has from now on.
ControllerSally::RReward MakeFind(Player& ioPlayer, const Sortie& inSortie);
ControllerResearch::RCutInVoice LeaderSays(Player& ioPlayer, int inPartyNo, int inVoiceCategory);

// Onto another of the event's boards.
void EnterBoard(Sortie& ioSortie, int inLayerId, int inSquareId);
// How the game gets there: from the reached square, which shows itself as a gate. The game stands on the first square
// of the new board then, and takes the next step by itself after any other.
void WriteWarp(const Sortie& inSortie, int inFromSquareId, auto& ioBlock)
{
    ioBlock.warp.emplace() = {.layer_id = inSortie.layer_id,
                              .square_id = inSortie.square_id,
                              .square = ioBlock.square,
                              .progress_status = ioBlock.progress_status};
    ioBlock.square.Set(inFromSquareId, BattleData::TILE_CHANGE_MAP);
}

// A guest comes for the battle that begins. He stays until the sortie ends.
void JoinForBattle(Player& ioPlayer, Sortie& ioSortie, int inSwordId, int64_t inExp);
// Into that battle's reply, and no other. The sortie is as it was before the battle.
void WriteNewcomer(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi::RResearch& outBlock);

}
