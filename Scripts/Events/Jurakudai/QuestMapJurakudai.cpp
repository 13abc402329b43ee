#include "Scripts/Events/Jurakudai/QuestMapJurakudai.h"

#include "Scripts/Common/System/AssetBundleManager/Asset.h"
#include "Scripts/Events/Jurakudai/JurakudaiData.h"
#include "Scripts/Events/Jurakudai/JurakudaiMapUi.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"

namespace Morvek {

QuestMapJurakudai::QuestMapJurakudai(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                     Shared<EventData> inEventData)
    : QuestMapResearchNew(inMapHolder, std::move(inSallyData), std::move(inEventData))
{
}

QuestMapJurakudai::~QuestMapJurakudai() = default;

void QuestMapJurakudai::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapResearchNew::SetAssetLoad(ioAssetList);
    ioAssetList.emplace_back(OwnPath(JURAKUDAI_UI_PREFAB_PATH), [this](Object* prefab) {
        m_jurakudaiMapUiClass =
            &m_mapHolder->InstantiatePrefabToCanvas<JurakudaiMapUi>(dynamic_cast<GameObject&>(*prefab));
    });
}

Task<> QuestMapJurakudai::InitializeQuestMap(CancellationToken inToken)
{
    m_jurakudaiMapUiClass->Initialize(GetEventData<JurakudaiData>());
    return QuestMapResearchNew::InitializeQuestMap(inToken);
}

Task<> QuestMapJurakudai::initializeUIAtStart(CancellationToken inToken)
{
    return WhenAll({QuestMapResearchNew::initializeUIAtStart(inToken),
                    research().IsFirstSally ? m_jurakudaiMapUiClass->ShowUI(inToken) : Task<>()});
}

Task<> QuestMapJurakudai::showMapUI(CancellationToken inToken)
{
    m_jurakudaiMapUiClass->UpdateEnemyBreakCount();
    co_await executeFogEffect(inToken);
    co_await executeAfterBattleRecollection(inToken);
    co_await QuestMapResearchNew::showMapUI(inToken);
}

Task<> QuestMapJurakudai::showUI(CancellationToken inToken)
{
    return WhenAll({QuestMapResearchNew::showUI(inToken), m_jurakudaiMapUiClass->ShowUI(inToken)});
}

Task<> QuestMapJurakudai::hideMapUI(CancellationToken inToken)
{
    return WhenAll({QuestMapResearchNew::hideMapUI(inToken), m_jurakudaiMapUiClass->HideUI(inToken)});
}

void QuestMapJurakudai::updateActionPointAmount() { m_jurakudaiMapUiClass->UpdateActionPointAmount(); }

}
