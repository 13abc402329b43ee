#pragma once

#include "Scripts/Scenes/Events/QuestMap/AbstractQuestMapTegata.h"

namespace Morvek {

class EdoData;
class EdoMapUI;

// The map of a free search: the player chooses each square, as long as there are points.
class QuestMapEdoNew final : public AbstractQuestMapTegata {
public:
    using AbstractQuestMapTegata::AbstractQuestMapTegata;

    Task<> InitializeSceneApi(CancellationToken inToken) override;
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> InitializeQuestMap(CancellationToken inToken) override;
    void InitializeSquareSprites() override;
    void BeforeMapStartFlow() override;
    void SetupTilesToTap() override;
    Task<> MapSquareProcess(CancellationToken inToken) override;

    // The line that tells how many keys come home, and their new sum.
    void RegisterPointTakeoutInfo(bool inIsFinish);

private:
    static int categoryOf(int inIncident);

    std::optional<std::string> orientationLink() const override;
    bool isReturnToMapUIEvent() const override { return true; }
    void setForwardApiParameterData(FormFields& ioFields) const override;
    Maybe<ControllerSally::RCost> getRestartCost() const override;
    Task<> showMapUI(CancellationToken inToken) override;
    Task<> hideMapUI(CancellationToken inToken) override;
    int getCategory(int inSquareId) const override;
    bool isIconViewSquare() const override;
    void setItemObtained() override;
    void playItemGetVoice() override;
    Shared<AdvGetResourceData> getAdvGetResourceData() const override;

    bool hasNoChoice() const; // the party goes on by itself
    void listenToUI();
    void createCanMovedEffect();
    void destroyCanMovedEffect();
    Task<> returnHomeProcess(CancellationToken inToken);
    void setReturnTelopFromSetupEventApi();

    Shared<EdoData> m_edoData;
    Ref<EdoMapUI> m_mapUI;
    Ref<GameObject> m_canMovedEffectPrefab;
    std::vector<Ref<GameObject>> m_canMovedEffectList;
    int m_selectedMoveDirection = 0;
};

}
