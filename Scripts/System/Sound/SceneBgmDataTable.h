#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/System/Sound/SceneBgmData.h"

namespace Morvek {

// Which music each scene plays: an asset, over whose rows screens can lay others for a while.
class SceneBgmDataTable final : public Object {
public:
    explicit SceneBgmDataTable(std::vector<SceneBgmData> inSceneBgmDataList);

    const SceneBgmData* GetSceneBgmData(std::string_view inSceneName) const; // or none
    void SetSceneBgmData(SceneBgmData inSceneBgmData);
    void Reset();

private:
    std::vector<SceneBgmData> m_sceneBgmDataList;
    std::vector<SceneBgmData> m_tempSceneBgmDataList; // one for a scene
};

}
