#include "Scripts/System/Sound/SceneBgmDataTable.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Data/Json.h"

namespace Morvek {

namespace {

const bool s_isRegistered = AssetKinds::Register("scenebgm", [](AssetFile inFile) -> AssetKinds::Make {
    return [rows = Json::Read<std::vector<SceneBgmData>>(AsText(inFile.bytes))](const AssetReferences&) {
        return new SceneBgmDataTable(rows);
    };
});

}

SceneBgmDataTable::SceneBgmDataTable(std::vector<SceneBgmData> inSceneBgmDataList)
    : m_sceneBgmDataList(std::move(inSceneBgmDataList))
{
}

const SceneBgmData* SceneBgmDataTable::GetSceneBgmData(std::string_view inSceneName) const
{
    for (const auto* rows : {&m_tempSceneBgmDataList, &m_sceneBgmDataList}) {
        if (const auto found = Find(*rows, inSceneName, &SceneBgmData::TargetScene))
            return found;
    }
    return nullptr;
}

void SceneBgmDataTable::SetSceneBgmData(SceneBgmData inSceneBgmData)
{
    const auto found = Find(m_tempSceneBgmDataList, inSceneBgmData.TargetScene(), &SceneBgmData::TargetScene);
    if (!found)
        m_tempSceneBgmDataList.push_back(std::move(inSceneBgmData));
    else
        *found = std::move(inSceneBgmData);
}

void SceneBgmDataTable::Reset() { m_tempSceneBgmDataList.clear(); }

}
