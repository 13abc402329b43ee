/*
 * Gives the survey's map its own panel and plays the fog and the story after a battle ahead of the
 * base's map display. The panel exists only after the callback from SetAssetLoad has run; ownPanel
 * and showMapUI use it unchecked, so loading must be finished before them.
 */
#include "Scripts/Events/Jurakudai/QuestMapJurakudai.h"

#include "Scripts/Events/Jurakudai/JurakudaiMapUi.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

QuestMapJurakudai::QuestMapJurakudai(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                     Shared<EventData> inEventData)
    : QuestMapResearchNew(inMapHolder, std::move(inSallyData), std::move(inEventData))
{
}

QuestMapJurakudai::~QuestMapJurakudai() = default;

AbstractResearchMapUi& QuestMapJurakudai::ownPanel() const { return *m_jurakudaiMapUiClass; }

void QuestMapJurakudai::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapResearchNew::SetAssetLoad(ioAssetList);
    // The callback holds this, so the map has to outlive the loading.
    ioAssetList.emplace_back(AssetPathUtil::EventView(JURAKUDAI_UI_PREFAB_PATH), [this](GameObject& prefab) {
        m_jurakudaiMapUiClass = &m_mapHolder->InstantiatePrefabToCanvas<JurakudaiMapUi>(prefab);
    });
}

Task<> QuestMapJurakudai::showMapUI(CancellationToken inToken)
{
    // Updated first, so that the panel doesn't show an old count during the fog and the story.
    m_jurakudaiMapUiClass->UpdateEnemyBreakCount();
    co_await executeFogEffect(inToken);
    co_await executeAfterBattleRecollection(inToken);
    co_await QuestMapResearchNew::showMapUI(inToken);
}

}
