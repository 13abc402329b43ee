#pragma once

#include "Scripts/Battle/Views/RankBanner.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"
#include "Scripts/System/CacheManager/KeptSprites.h"

namespace Morvek {

class BattleRentaisen;
class PointGetTelop;
class RentaisenBonusStageGauge;
class RentaisenData;
class RentaisenMapUi;
class SallyFadeInEffect;

// The map of a series of battles. It has no board: each cycle is one battle, which the panel's party fights on the same
// background, until the server settles the sortie or the player goes home.
class QuestMapRentaisenNew final : public QuestMapEventNew {
public:
    QuestMapRentaisenNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData, Shared<EventData> inEventData);
    ~QuestMapRentaisenNew() override;
    void Dispose() override;

    // None in a season without a bonus stage.
    Ref<RentaisenBonusStageGauge> GetBonusStageGaugeClass() const;

    bool IsReturnOverriden() const override { return true; }
    Task<> InitializeSceneApi(CancellationToken inToken) override;
    std::string GetMapPrefabPath() const override { return {}; }
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> InitializeQuestMap(CancellationToken inToken) override;
    Task<MapFlowOverrideStateEnum> MapFlowProcess(CancellationToken inToken) override;
    Task<bool> BattleProcess(CancellationToken inToken) override;
    void SetBattleData(const BattleBattleApi& inReply) override;
    void ReturnToHome(bool inDoFadeOut) override;

private:
    RentaisenData& series() const;
    BattleRentaisen& battle() const;

    void addBannerLoads(std::vector<Asset>& ioAssetList);
    void setMapFlowAssetLoad(std::vector<Asset>& ioAssetList);
    Task<> choose(CancellationToken inToken); // who goes on, or the way home
    Task<> goHomeShowResultProcess(CancellationToken inToken);

    Task<std::vector<std::string>> loadBattleAssets(CancellationToken inToken);
    Task<> battleEndTelopProcess(CancellationToken inToken);
    Task<> settleProcess(CancellationToken inToken);
    Task<> battleEndReturnToMapUiProcess(CancellationToken inToken);

    PartyPlace m_selectedPartyId = FIRST_PARTY;
    Ref<RentaisenMapUi> m_mapUi;
    Ref<SallyFadeInEffect> m_sallyFadeInEffect;
    Ref<PointGetTelop> m_pointGetTelopClass;
    RankBanner m_rankBanner;
    std::map<int, Ref<Sprite>> m_battleBgDic;
    KeptSprites m_keptSprites;
    Maybe<BattleBattleApi::RResult> m_battleResultApi; // of the last battle
};

}
