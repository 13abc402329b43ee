#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Common/SwordCells/StatusEnum.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/PracticeApi.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Button;
}

namespace Morvek {

class PracticeOpponentNames;
class ViewpagerPartyRadarChartView;

// One sword of an opponent's party, labelled with its place. It shows neither wounds nor fatigue.
class PracticeOpponentInfoItem final : public ScrollviewSwordItem {
    COMPONENT(PracticeOpponentInfoItem, ScrollviewSwordItem)

public:
    void ShowVacancy(bool inIsVacant);
    void ShowAsOpponent(bool inIsSecretary); // after UpdateData with a sword

private:
    void setPartyId() override;
    bool canFatigueRecover() const override { return false; }
};

// The party of the opponent that was chosen, in a store of its own.
class PracticeOpponentInfo final : public Component {
    COMPONENT(PracticeOpponentInfo, Component)

public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) { m_scrollviewSwordSettings.SetAssetLoad(ioAssetList); }
    void Initialize();
    // Asks the server for the party of that row.
    Task<> SetOpponent(int inRow, RPracticeSummary inOpponent, CancellationToken inToken);

    const Observable<Unit>& OnPressSelectOpponentObservable() const;

private:
    void updateStatuses();
    Task<> bundleLoad(CancellationToken inToken);
    void setupEnemyData(const RPracticeSummary& inOpponent);

    Ref<PracticeOpponentNames> m_names;
    Ref<Button> m_selectOpponentButton, m_statusButton;
    std::vector<Ref<PracticeOpponentInfoItem>> m_enemyItemList;
    Ref<GameObject> m_radarChartContentGO;
    ScrollviewSwordSettings m_scrollviewSwordSettings;

    SwordPartyData m_swordEnemyPartyData;
    StatusEnum m_currentStatus = StatusEnum::None;
    Subject<StatusEnum> m_statusUpdateSubject;
    Ref<ViewpagerPartyRadarChartView> m_viewpagerPartyRadarChartView;
};

}
