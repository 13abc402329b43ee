#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

namespace TileConst {
// Not numbered as the raid's TimeOfDay, nor as TimeSlotType.
enum class TimeOfDay { Night, Morning, Evening, Afternoon };
constexpr const char* STYLES[] {"jovwalk-night", "jovwalk-morning", "jovwalk-evening", "jovwalk-afternoon"};
constexpr const char* TimeOfDayToStyle(TimeOfDay inTimeOfDay) { return STYLES[size_t(inTimeOfDay)]; }
int StyleToTimeOfDay(std::string_view inStyleName); // -1 when there is none
}

enum class TileTextureType { None, Astc, Png };

// Names one picture of a tile.
struct TileLoadArgs {
    int TileX = 0;
    int TileY = 0;
    int ZoomLevel = 0;
    TileConst::TimeOfDay Time = TileConst::TimeOfDay::Night;

    bool operator==(const TileLoadArgs&) const = default;
    std::string FileName() const { return Format("{}_{}_{}", TileX, TileY, ZoomLevel); } // among those of its style
    std::string ToString() const { return Format("{}_{}", TileConst::TimeOfDayToStyle(Time), FileName()); }
};

}

template<>
struct std::hash<Morvek::TileLoadArgs> {
    size_t operator()(const Morvek::TileLoadArgs& inArgs) const
    {
        uint32_t hash = 17;
        for (const int part : {inArgs.TileX, inArgs.TileY, inArgs.ZoomLevel, int(inArgs.Time)})
            hash = hash * 23 + uint32_t(part);
        return hash;
    }
};
