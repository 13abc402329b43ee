#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct DutyApi;
struct DutyCompleteApi;
struct DutyStartApi;

// The duties of the castle. The swords are six serial ids, 0 for a vacant place: two each with the horses, in the
// field and in the bout.
class DutyApiRepository {
public:
    using SerialIds = std::array<int, 6>;

    static constexpr const char* HORSE_ID_1 = "horse_id1";
    static constexpr const char* HORSE_ID_2 = "horse_id2";
    static constexpr const char* FIELD_ID_1 = "field_id1";
    static constexpr const char* FIELD_ID_2 = "field_id2";
    static constexpr const char* BOUT_ID_1 = "bout_id1";
    static constexpr const char* BOUT_ID_2 = "bout_id2";
    static constexpr const char* ITEM_ID = "item_id";

    static Task<DutyApi> Index(CancellationToken inToken);
    static Task<DutyStartApi> Start(SerialIds inSelectSwordIdList, std::vector<int> inItemIdList,
                                    CancellationToken inToken);
    static Task<> PresetUpdate(SerialIds inSelectSwordIdList, CancellationToken inToken); // for the next duty
    static Task<DutyCompleteApi> Complete(CancellationToken inToken);
};

}
