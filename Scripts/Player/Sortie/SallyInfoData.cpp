#include "Scripts/Player/Sortie/SallyInfoData.h"

#include "Engine/Data/JsonValue.h"

namespace Morvek {

bool SallyInfoData::CheckInfoAvailable(const JsonValue& inInfo) { return inInfo.Count() > 0; }

SallyInfoData SallyInfoData::CreateInfo(const JsonValue& inInfo) { return {.info = inInfo.To<std::vector<Info>>()}; }

std::vector<QuestMapInfo> SallyInfoData::MakeInfoData() const
{
    std::vector<QuestMapInfo> result;
    for (const Info& one : info)
        result.push_back({.file_name = one.file_name, .type = one.type});
    return result;
}

}
