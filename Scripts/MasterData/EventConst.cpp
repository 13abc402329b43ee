#include "Scripts/MasterData/EventConst.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

namespace {

bool isAmong(int inType, std::initializer_list<int> inTypes) { return Contains(inTypes, inType); }

int runningType()
{
    const EventMaster* const event = EventMasterTable::GetData();
    return event ? event->Type : EventConst::NONE_TYPE;
}

}

bool EventConst::IsTegataEvent(int inType)
{
    return isAmong(inType, {TREASURE_TYPE, RENTAISEN_TYPE, EDO_TYPE, KOIKOI_TYPE, KUNREN_TYPE, RAID_TYPE});
}

bool EventConst::GetIsResearchEvent(int inType)
{
    return isAmong(inType, {JURAKUDAI_TYPE, TOSA_TYPE, TEMPO_EDO_TYPE, KUMAMOTO_TYPE, KOFU_TYPE});
}

bool EventConst::IsTapTileEvent()
{
    const int type = runningType();
    return GetIsResearchEvent(type) || isAmong(type, {EDO_TYPE, TSUKIMI_TYPE, SETSUBUN_TYPE, KOIKOI_TYPE});
}

bool EventConst::GetIsFourFieldByOneImageType()
{
    return isAmong(runningType(), {TREASURE_TYPE, RENTAISEN_TYPE, EDO_TYPE, KOIKOI_TYPE});
}

bool EventConst::GetIsFourFieldBySeveralImageType() { return isAmong(runningType(), {POWER_TYPE, KUNREN_TYPE}); }

std::string EventConst::GetEventCodeName(int inType)
{
    static constexpr const char* CODE_NAMES[] = {
        "",     "Koban",    "Power",    "Treasure", "Rentaisen", "Edo",  "Tsukimi", "Setsubun", "Jurakudai",
        "Tosa", "TempoEdo", "Kumamoto", "Hanabi",   "Koikoi",    "Kofu", "Kunren",  "Raid"};
    return inType >= 0 && inType < int(std::size(CODE_NAMES)) ? CODE_NAMES[inType] : "";
}

}
