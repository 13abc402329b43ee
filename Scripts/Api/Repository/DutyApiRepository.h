#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

struct DutyApi;
struct DutyCompleteApi;
struct DutyStartApi;

// The duties of the castle. The swords are six serial ids, 0 for a vacant place: two each with the horses, in the
// field and in the bout.
class DutyApiRepository {
public:
    using SerialIds = std::array<int, 6>;

    static Task<DutyApi> Index(CancellationToken inToken);
    static Task<DutyStartApi> Start(SerialIds inSwords, std::vector<int> inItemIds, CancellationToken inToken);
    static Task<> PresetUpdate(SerialIds inSwords, CancellationToken inToken); // for the next duty
    static Task<DutyCompleteApi> Complete(CancellationToken inToken);
};

}
