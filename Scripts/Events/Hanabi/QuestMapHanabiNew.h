#pragma once

#include "Scripts/Scenes/Events/QuestMap/NextEventSortie.h"
#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"

namespace Morvek {

class HanabiData;
class HanabiMapUi;

// The map of the fireworks event. Its sorties end with a settlement of their points.
class QuestMapHanabiNew final : public QuestMapEventNew {
public:
    using QuestMapEventNew::QuestMapEventNew;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> InitializeQuestMap(CancellationToken inToken) override;
    Task<> MovingHorseFlow(CancellationToken inToken) override;
    Task<> ReturnHomeFromContinue(CancellationToken inToken) override;
    Shared<ContinuePopupArguments> AppendMapUI(Shared<ContinuePopupArguments> inArguments) override;

    const Ref<HanabiMapUi>& MapUi() const { return m_mapUi; } // for the earlier map's menu

    // ---- For the result.
    Task<> SettleUp(CancellationToken inToken); // ends the sortie on the server
    // Nothing without points to settle. The screen is dark afterwards, with the panel below, if the party goes home.
    Task<> PlayAchievementEffect(FoxSituation inSituation, bool inIsWin, bool inIsFadeOut, CancellationToken inToken);
    Task<> SetHanabiBgAssetLoad(CancellationToken inToken); // the fireworks, behind all that follows
    bool IsNextSallyGranted() const { return m_nextSortie->IsGranted(); }
    Task<> ContinueEventSally(int inUseItemId, CancellationToken inToken); // 0: without an item

private:
    std::optional<std::string> orientationLink() const override;
    Task<> showMapUI(CancellationToken inToken) override;
    Shared<HanabiData> hanabi() const;

    Ref<GameObject> m_mapUiPrefab;
    Ref<HanabiMapUi> m_mapUi;
    const Shared<NextEventSortie> m_nextSortie = Make<NextEventSortie>();
};

}
