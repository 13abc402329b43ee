#pragma once

#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"

namespace Morvek {

class QuestMapPowerNew;

// After a battle of the power event. A beaten master is counted, and can be met again at once.
class ResultPower final : public ResultEvent {
public:
    using ResultEvent::ResultEvent;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    bool IsFinish() const override { return false; }
    Task<> PlayReward(CancellationToken inToken) override;
    Shared<ContinuePopupArguments> GetContinuePopupArguments() override;
    Task<> RestartMapProcess(CancellationToken inToken) override;

private:
    std::optional<std::string> orientationLink() const override;
    bool isMapFinished() const { return m_arguments->Finish().is_finish; }

    Ref<GameObject> m_resultContentPrefab; // once the map has ended
};

}
