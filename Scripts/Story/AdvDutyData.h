#pragma once

#include "Scripts/Api/Repository/Records/DutyApi.h"
#include "Scripts/Story/AdvManager.h"

namespace Morvek {

// The swords report on their duty, and bring what they have found.
struct AdvDutyData final : AdvBaseData {
    explicit AdvDutyData(DutyCompleteApi inResult) : Result(std::move(inResult)) { }
    DutyCompleteApi Result;
};

}
