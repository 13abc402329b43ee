#include "Scripts/MasterData/EventConst.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

bool EventConst::IsTegataEvent(int inType)
{
    constexpr std::array TYPES {TREASURE_TYPE, RENTAISEN_TYPE, EDO_TYPE, KOIKOI_TYPE, KUNREN_TYPE, RAID_TYPE};
    return Contains(TYPES, inType);
}

bool EventConst::GetIsResearchEvent(int inType)
{
    constexpr std::array TYPES {JURAKUDAI_TYPE, TOSA_TYPE, TEMPO_EDO_TYPE, KUMAMOTO_TYPE, KOFU_TYPE};
    return Contains(TYPES, inType);
}

bool EventConst::IsTapTileEvent(int inType)
{
    return (inType >= EDO_TYPE && inType <= KUMAMOTO_TYPE) || inType == KOIKOI_TYPE || inType == KOFU_TYPE;
}

std::string EventConst::GetEventCodeName(int inType)
{
    static constexpr const char* CODE_NAMES[] = {
        "",     "Koban",    "Power",    "Treasure", "Rentaisen", "Edo",  "Tsukimi", "Setsubun", "Jurakudai",
        "Tosa", "TempoEdo", "Kumamoto", "Hanabi",   "Koikoi",    "Kofu", "Kunren",  "Raid"};
    return inType >= 0 && inType < int(std::size(CODE_NAMES)) ? CODE_NAMES[inType] : "";
}

}
