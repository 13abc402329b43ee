#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

enum class MissionCategory { Main = 1, Daily, Weekly, Monthly, Event };

namespace MissionConstants {
// What the mission board shows, in the order of its tabs.
inline constexpr std::array ALL_CATEGORY_ARRAY {MissionCategory::Daily, MissionCategory::Monthly, MissionCategory::Main,
                                                MissionCategory::Event};
}

struct MissionMaster {
    int MissionId;
    int Category; // a MissionCategory
    int Type, OrderNum;
    std::string_view Name, Description;
    int VisibleFlag; // 1 shows it before it is achieved
    int EventId;
    std::string_view StartAt, EndAt;

    RECORD(MissionMaster, MissionId, Category, Type, OrderNum, Name, Description, VisibleFlag, EventId, StartAt, EndAt)
};

class MissionMasterTable final : public AbstractMasterTable<MissionMaster> {
public:
    static const Row* GetData(int inMissionId) { return firstOrException({{&Row::MissionId, inMissionId}}); }
    static Rows GetCategoryData(MissionCategory inCategory) { return where({{&Row::Category, int(inCategory)}}); }
    // What the board can show while these events run.
    static Rows GetAvailableData(std::span<const int> inEventIdList);

private:
    static bool isAvailableData(const Row& inMissionMaster, std::span<const int> inEventIdList);
};

}
