#pragma once

#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

// The sound of a sword or a piece of equipment that has taken its place.
constexpr int CHANGE_MEMBER_SOUND_ID = 5;

constexpr int LEADER = 0, SIXTH_SLOT = 5;

// A slot of a party, and the sword that stands there or is to stand there. None is an empty slot.
struct PartySlot {
    static constexpr int NONE = -1;

    int Slot = NONE; // 0 leads
    Shared<SwordBaseData> Sword;
};

// What was dragged where: a sword from slot to slot, or a party from tab to tab.
struct SlotMove {
    int From = 0;
    int To = 0;

    bool Touches(int inSlot) const { return From == inSlot || To == inSlot; }
};

}
