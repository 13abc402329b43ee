#pragma once

#include "Scripts/Events/Treasure/TreasureData.h"

namespace Morvek {

struct EventGimmickCardMaster;

// What the treasure hunt says of its cards, and of what comes home.
struct TreasureTexts {
    // The pages of a drawn card. Enemies tell how often this kind was drawn before, orbs by how much they are
    // multiplied, and a fox fire by how much they will be. Some cards have none.
    static std::vector<std::string> OfCard(const EventGimmickCardMaster& inCard, const TreasureData& inData,
                                           int inDrawnBefore, int inMultiplier);
    static std::string OfMultiplier(int inMultiplier);
    // The hunt has ended before its last square.
    static std::string OfEnd(const std::string& inPrefix, const TreasureData& inData, bool inAreInstrumentsLost);
};

}
