#pragma once

#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

// Numbers of parties that the screens share.
class PartyData {
public:
    static constexpr int STATUS_NOT_OPEN = 0;
    static constexpr int STATUS_WAITING = 1;
    static constexpr int STATUS_EXPEDITION = 2;
    static constexpr int STATUS_QUEST = 3;
    static constexpr int STATUS_CANNOT_USE = 4;

    // Why a party can't go out: see PartyHelper.
    static constexpr int REASON_NONE = 0;
    static constexpr int REASON_PARTY_CONQUEST = 1;
    static constexpr int REASON_PARTY_EMPTY = 2; // or not opened
    static constexpr int REASON_STATUS_REPAIR = 3;
    static constexpr int REASON_STATUS_ADSENCE = 4;
    static constexpr int REASON_LEADER_INJURY = 5;
    static constexpr int REASON_PARTY_QUEST = 6;
    static constexpr int REASON_SECRETARY_INJURY = 7;
    static constexpr int REASON_EXIST_SECRETARY = 8;
    static constexpr int REASON_STATUS_UNKNOWN = 9;
    static constexpr int REASON_STATUS_NOT_SALLY = 10;
    static constexpr int REASON_RESTRICT_SWORD = 11;
    static constexpr int REASON_PARTY_5TH = 12;
    static constexpr int REASON_RESTRICT_PARTY_MEMBER = 13;

    static constexpr int MAX_PARTY_SWORD_SLOT_COUNT = 6;
    static constexpr int MAX_PARTY_COUNT = 5;
    static constexpr PartyPlace PARTY_5TH_ID {4};
    // On its first field, one event takes only parties of this size, as long as somebody joins them there.
    static constexpr int RESTRICT_FIELD_ID = 1;
    static constexpr int RESTRICT_MEMBER_COUNT = 5;
};

}
