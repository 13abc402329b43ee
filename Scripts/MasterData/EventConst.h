#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The kinds of time-limited events.
class EventConst {
public:
    static constexpr int NONE_TYPE = 0;
    static constexpr int KOBAN_TYPE = 1;
    static constexpr int POWER_TYPE = 2;
    static constexpr int TREASURE_TYPE = 3;
    static constexpr int RENTAISEN_TYPE = 4;
    static constexpr int EDO_TYPE = 5;
    static constexpr int TSUKIMI_TYPE = 6;
    static constexpr int SETSUBUN_TYPE = 7;
    static constexpr int JURAKUDAI_TYPE = 8;
    static constexpr int TOSA_TYPE = 9;
    static constexpr int TEMPO_EDO_TYPE = 10;
    static constexpr int KUMAMOTO_TYPE = 11;
    static constexpr int HANABI_TYPE = 12;
    static constexpr int KOIKOI_TYPE = 13;
    static constexpr int KOFU_TYPE = 14;
    static constexpr int KUNREN_TYPE = 15;
    static constexpr int RAID_TYPE = 16;

    // The surveys among themselves, as ResearchFieldConditionMaster names them.
    static constexpr int RESEARCH_NONE_TYPE = 0;
    static constexpr int RESEARCH_JURAKUDAI_TYPE = 1;
    static constexpr int RESEARCH_TOSA_TYPE = 2;
    static constexpr int RESEARCH_TEMPO_EDO_TYPE = 3;
    static constexpr int RESEARCH_KUMAMOTO_TYPE = 4;
    static constexpr int RESEARCH_KOFU_TYPE = 5;

    // Events whose sorties cost passes, and those that survey a region.
    static bool IsTegataEvent(int inType);
    static bool GetIsResearchEvent(int inType);
    static bool IsDefensiveBattleEvent(int inType) { return inType == KUNREN_TYPE || inType == RAID_TYPE; }
    static bool IsMultiPartyBattleEvent(int inType) { return inType == RENTAISEN_TYPE; }

    // Of the running event.
    static bool IsTapTileEvent();                   // the player chooses each square
    static bool GetIsFourFieldByOneImageType();     // its four fields share a picture,
    static bool GetIsFourFieldBySeveralImageType(); // or have one each

    // Also the folder of the event's assets. Empty for what is no event.
    static std::string GetEventCodeName(int inType);
};

}
