#pragma once

#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Scenes/Organization/OrganizationPossessionInfoView.h"

namespace Morvek {

// How often the player has tried something, and how often it went well.
struct RecordData {
    int Total = 0;
    int Win = 0;
    std::string TotalUnit, WinUnit, LoseUnit;

    int Lose() const { return Total - Win; }
    int Percentage() const { return Total < 1 ? 0 : int(int64_t(Win) * 100 / Total); }
};

// The player's totals, and what was collected of all that there is.
struct OrganizationRecordData {
    static constexpr int COSTUME_ID_YUKATA = 3;

    explicit OrganizationRecordData(const OrganizationIndexApi::RRecord& inRecord);

    RecordData Sortie, Practice, Conquest;
    PossessionData AllFurniture, Garden, Seasons, Scenic, Others;
    PossessionData AllCostume, Yukata;
    PossessionData AllBgm, Secretary;
    PossessionData AllRecollection, AllScene, Event, Story;
};

}
