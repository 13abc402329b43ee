#pragma once

#include "Scripts/Records/Rows/RGuide.h"
#include "Server/Core/Player.h"

// What the fox has explained to a player, so that he explains nothing twice.
namespace LocalServer {

// For a screen's reply: the guide while it is due, and none afterwards. One that the game records (types 1 and 11) is
// due until it has been; of any other the game says nothing, so it is offered once.
Maybe<RGuide> OfferGuide(Player& ioPlayer, RGuide inGuide);
Maybe<RGuide> OfferGuide(Player& ioPlayer, int inGuideNo, std::vector<std::string> inTexts = {}); // one that it records
bool HasSeenGuide(const Player& inPlayer, int inGuideNo);
void RecordGuide(Player& ioPlayer, int inGuideNo);

// The fox's words about an event, which the game reports by their situation and flag.
bool HasSeenEventInfo(const Player& inPlayer, int inEventId, const RInfoForGuide& inInfo);
void RecordEventInfo(Player& ioPlayer, int inEventId, int inSituation, int inGuideFlg);
void ForgetEventInfo(Player& ioPlayer, int inEventId, int inSituation);

}
