#include "Scripts/System/Sound/SceneBgmDataTable.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Data/Json.h"

namespace Morvek {

namespace {

const bool s_isRegistered = AssetKinds::Register("scenebgm", [](AssetFile inFile) -> AssetKinds::Make {
    return [rows = Json::Read<std::vector<SceneBgmData>>(AsText(inFile.bytes))](const AssetReferences&) {
        return new SceneBgmDataTable(rows);
    };
});

auto find(auto& inRows, std::string_view inSceneName)
{
    return std::ranges::find(inRows, inSceneName, &SceneBgmData::TargetScene);
}

}

SceneBgmDataTable::SceneBgmDataTable(std::vector<SceneBgmData> inSceneBgmDataList)
    : m_sceneBgmDataList(std::move(inSceneBgmDataList))
{
}

const SceneBgmData* SceneBgmDataTable::GetSceneBgmData(std::string_view inSceneName) const
{
    for (const auto* rows : {&m_tempSceneBgmDataList, &m_sceneBgmDataList}) {
        const auto found = find(*rows, inSceneName);
        if (found != rows->end())
            return &*found;
    }
    return nullptr;
}

void SceneBgmDataTable::SetSceneBgmData(SceneBgmData inSceneBgmData)
{
    const auto found = find(m_tempSceneBgmDataList, inSceneBgmData.TargetScene());
    if (found == m_tempSceneBgmDataList.end())
        m_tempSceneBgmDataList.push_back(std::move(inSceneBgmData));
    else
        *found = std::move(inSceneBgmData);
}

void SceneBgmDataTable::Reset() { m_tempSceneBgmDataList.clear(); }

}
