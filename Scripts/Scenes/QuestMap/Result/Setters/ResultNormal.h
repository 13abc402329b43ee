#pragma once

#include "Scripts/Scenes/QuestMap/Result/Setters/AbstractResultSetter.h"

namespace Morvek {

// The result on a map of the eras, in sparring, and in events without one of their own.
class ResultNormal final : public AbstractResultSetter {
public:
    ResultNormal(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder);

    // The battle that wins an era, and not only a map.
    static bool IsLastArea(int inEpisodeId, int inFieldId, int inLayerNum);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayReward(CancellationToken inToken) override;
    Task<ReturnFinishType> FinishProcess(CancellationToken inToken) override;
    Task<> HomeSallyProcess(CancellationToken inToken) override;

private:
    Task<> resetMap(CancellationToken inToken);
    Task<> announcePowerfulEnemy(CancellationToken inToken);

    Ref<GameObject> m_powerfulPrefabGO;
};

}
