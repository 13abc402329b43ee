#pragma once

#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"

namespace Engine {
class Image;
}

namespace Morvek {

class GetHanafudaCard;
class KoikoiCards;
class KoikoiData;
class KoikoiMapUI;
class KoikoiMapUITopContentView;
class MapScrollPathManager;
class RoadPathAutoLine;

// The map of flower cards. The player moves by choosing a card; the board shows only the roads that are known.
class QuestMapKoikoiNew final : public QuestMapEventNew {
public:
    QuestMapKoikoiNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData, Shared<EventData> inEventData);
    ~QuestMapKoikoiNew() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> InitializeSceneApi(CancellationToken inToken) override;
    void InitializeMapManager(Ref<SpriteAtlas> inAtlas) override;
    Task<> InitializeQuestMap(CancellationToken inToken) override;
    void InitializeSquareSprites() override;
    void BeforeMapStartFlow() override;
    void SetAssetAfterBattle(std::vector<Asset>& ioAssetList) override;
    bool IsBossTile() const override;
    Task<> ReturnHomeFromContinue(CancellationToken inToken) override;
    Shared<ContinuePopupArguments> AppendMapUI(Shared<ContinuePopupArguments> inArguments) override;

    // ---- For the result.
    // Whom the hands of a battle have healed, by the serial ids of swords: them, and their soldiers.
    struct RecoverResult {
        std::vector<int> SwordRecoveredSerialIdList, EquipRecoveredSerialIdList;
    };

    Task<> OnResultInitialize(CancellationToken inToken);
    Task<RecoverResult> ApplyRecoveryHandEffect(CancellationToken inToken); // into the player's records
    bool IsLeaderSeriouslyInjured() const;                                  // as the hands have left him
    void OnResultEnd() { m_resultRecoveredSallyPartyInfo = {}; }
    Task<bool> PlayAchievementEffect(bool inIsContinueQuestEnable, CancellationToken inToken); // true: go on
    Task<> PlayReturnHomeEffect(std::function<void()> inOnScreenCovered, CancellationToken inToken);
    KoikoiMapUITopContentView& CloneUITopContent(GameObject& inParent) const;

    Ref<GetHanafudaCard> GetHanafudaCardPrefab; // once it was needed

protected:
    std::optional<std::string> orientationLink() const override;
    Task<> showMapUI(CancellationToken inToken) override;
    Task<> hideMapUI(CancellationToken inToken) override;
    int getCategory(int inSquareId) const override;
    void setForwardApiParameterData(FormFields& ioFields) const override;

private:
    void setAssetNextCardAssetLoad(std::vector<Asset>& ioAssetList);
    void setRoadPath();
    std::vector<Ref<Image>> drawRoads(const OrderedMap<int, std::vector<int>>& inRoads) const; // and their ends
    void setNextSquareCard();
    void setTapAvailable();
    void pressForwardTap();
    Task<> playFirstCard(CancellationToken inToken);
    Task<> continueKoikoi(CancellationToken inToken);
    Task<> FadeInNextSquare(CancellationToken inToken);
    MapScrollPathManager& board() const;

    Shared<KoikoiData> m_koikoiData;
    const Shared<KoikoiCards> m_cards;
    Ref<GameObject> m_mapUIPrefab;
    Ref<KoikoiMapUI> m_mapUI;
    Ref<RoadPathAutoLine> m_roadPathAutoLine;
    Ref<GetHanafudaCard> m_getHanafudaCard; // for the first card
    int m_selectedMoveDirection = 0;
    bool m_isEventReturn = false; // resumed, and its panel is still to come
    Maybe<PartyGetSallyPartyInfoApi> m_resultRecoveredSallyPartyInfo;
};

}
