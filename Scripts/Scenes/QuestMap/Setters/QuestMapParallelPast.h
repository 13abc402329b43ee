#pragma once

#include "Scripts/Scenes/QuestMap/Setters/AbstractQuestMapSetter.h"

namespace Morvek {

struct ParallelPastFieldSquareMaster;
struct ParallelPastLayerMaster;

// A sortie in the parallel past, which has tables and requests of its own. It may open with a movie, ends with the
// lantern going out, and can be resumed after an interruption.
class QuestMapParallelPast final : public AbstractQuestMapSetter {
public:
    using AbstractQuestMapSetter::AbstractQuestMapSetter;

    bool IsReturnSally() const; // it was resumed
    // The lantern stays on the screen: the caller leaves the map next.
    Task<> PlayEndingEffect(CancellationToken inToken);

    Task<> InitializeSceneApi(CancellationToken inToken) override;
    std::string GetMapPrefabPath() const override;
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    std::string GetMapTitleName() const override;
    std::string GetMapBgmPath() const override;
    Task<> InitializeTutorial(CancellationToken inToken) override;
    Task<> ForwardProcess(CancellationToken inToken) override;
    Task<> MapSquareProcess(CancellationToken inToken) override;
    Task<> ReturnHomeFromContinue(CancellationToken inToken) override;

protected:
    std::vector<int> getSquareIdList() const override;
    int getSquareCategory(int inSquareId) const override;
    int getSquareBgmId() const override;
    std::string getFoxTextMasterData(const std::string& inFileName) const override;
    void setEnemyIconAssetLoad(std::vector<Asset>& ioAssetList, int inCategory) override;

private:
    Task<> startUp(CancellationToken inToken);
    Task<> resume(CancellationToken inToken);
    CancellationSource linkedWith(CancellationToken inToken) const;
    bool isFirstMap() const { return m_sallyData->EpisodeId == 1 && m_sallyData->FieldId == 1; }
    ParallelPastSallyData& sortie() const { return dynamic_cast<ParallelPastSallyData&>(*m_sallyData); }
    const ParallelPastLayerMaster& layerRow() const;
    const ParallelPastFieldSquareMaster& squareRow(int inSquareId) const;

    Ref<GameObject> m_openingEffectGO;
    Ref<GameObject> m_endingEffectPrefabGO;
};

}
