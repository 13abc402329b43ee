#pragma once

#include "Scripts/MasterData/EventTraits.h"

namespace Morvek {

// The kinds of time-limited events.
class EventConst {
public:
    enum : int {
        NONE_TYPE = 0,
        KOBAN_TYPE = 1,
        POWER_TYPE = 2,
        TREASURE_TYPE = 3,
        RENTAISEN_TYPE = 4,
        EDO_TYPE = 5,
        TSUKIMI_TYPE = 6,
        SETSUBUN_TYPE = 7,
        JURAKUDAI_TYPE = 8,
        TOSA_TYPE = 9,
        TEMPO_EDO_TYPE = 10,
        KUMAMOTO_TYPE = 11,
        HANABI_TYPE = 12,
        KOIKOI_TYPE = 13,
        KOFU_TYPE = 14,
        KUNREN_TYPE = 15,
        RAID_TYPE = 16,
        TYPE_COUNT // a new type stands before it, and has a row in EventConst.cpp
    };

    // The surveys among themselves, as ResearchFieldConditionMaster names them.
    static constexpr int RESEARCH_NONE_TYPE = 0;
    static constexpr int RESEARCH_JURAKUDAI_TYPE = 1;
    static constexpr int RESEARCH_TOSA_TYPE = 2;
    static constexpr int RESEARCH_TEMPO_EDO_TYPE = 3;
    static constexpr int RESEARCH_KUMAMOTO_TYPE = 4;
    static constexpr int RESEARCH_KOFU_TYPE = 5;

    static const EventTraits& Traits(int inType); // what is no event has those of a normal sortie
    static const EventTraits& RunningTraits();

    static bool IsTegataEvent(int inType); // a sortie costs a pass
    static bool GetIsResearchEvent(int inType);
    static bool IsDefensiveBattleEvent(int inType);
    static bool IsMultiPartyBattleEvent(int inType);

    // Of the running event.
    static bool IsTapTileEvent();                   // the player chooses each square
    static bool GetIsFourFieldByOneImageType();     // its four fields share a picture,
    static bool GetIsFourFieldBySeveralImageType(); // or have one each

    // Also the folder of the event's assets. Empty for what is no event.
    static std::string GetEventCodeName(int inType) { return std::string(Traits(inType).CodeName); }
};

}
