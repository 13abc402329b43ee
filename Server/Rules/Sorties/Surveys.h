#pragma once

#include "Scripts/Api/Repository/Records/ControllerResearch.h"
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

}
