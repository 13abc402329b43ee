#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/StatusCells/EpisodeItemData.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"

namespace Morvek {

class ChargeLanternConfirmPopup;

// What is selected in each mode, and all that only the parallel past has: its lanterns, its stories and their popups.
class QuestTopSallyModeControllerModel final : public Counted {
public:
    using ItemChoice = std::pair<int, bool>; // an item's id, and whether it is to be used

    SallyMode GetSallyMode() const { return m_currentSallyMode; }
    void SetSallyMode(SallyMode inMode) { m_currentSallyMode = inMode; }

    // None until one is selected.
    const Shared<EpisodeItemData>& GetEpisodeData(SallyMode inMode) const { return selectionOf(inMode).episode; }
    const Shared<QuestTopFieldItemData>& GetFieldData(SallyMode inMode) const { return selectionOf(inMode).field; }
    void SetEpisodeData(SallyMode inMode, Shared<EpisodeItemData> inEpisode);
    void SetFieldData(SallyMode inMode, Shared<QuestTopFieldItemData> inField);
    bool IsSameEpisode(SallyMode inMode) const;        // the selected map lies in the selected era
    int GetEpisodeViewFieldId(SallyMode inMode) const; // that map then, else 0

    void SetParallelPastData(const SallyApi::RParallelPast& inParallelPast);
    int LanternCount() const { return m_sallyCost.rest; }
    bool HasLantern() const { return LanternCount() > 0; }
    bool HasAnyLantern() const; // or the item that stands for one
    bool HasMoney() const;      // for any of the refills
    bool HasSceneData() const { return !m_sceneDataList.empty(); }
    int SallyExpRate() const { return m_sallyExpRate; } // in percent
    int UseSallyItemId() const { return m_useSallyItemId; }
    bool CanFreeSally() const { return m_canFreeSally; }
    static std::string GetLanternRecoveryTime();

    // The stories that wait in the parallel past, once.
    Task<> PlayAdv(CancellationToken inToken);

    // These are done when their popup has closed.
    Task<bool> OpenStartQuestConfirmPopup(CancellationToken inToken); // true: the party sets out
    Task<> OpenReturnHomePopup(CancellationToken inToken);
    Task<> OpenAvailableArtifactPiecePopup(CancellationToken inToken);
    // These when it is open. The first two lead on to a refill by themselves.
    Task<> OpenShortageLanternPopup(CancellationToken inToken);
    Task<> OpenChargeLanternSelectPopup(CancellationToken inToken);
    Task<> OpenShortageKobanPopup(CancellationToken inToken);
    Task<> OpenUnreleasePopup(CancellationToken inToken);

    const Observable<ItemChoice>& OnSelectItemObservable() const { return m_onSelectItemSubject; }
    const Observable<ControllerSally::RCost>& OnUpdateCostObservable() const { return m_onUpdateCostSubject; }
    const Observable<std::vector<int>>& OnCompleteAdvObservable() const { return m_onCompleteAdvSubject; } // scene ids

private:
    struct Selection {
        Shared<EpisodeItemData> episode;
        Shared<QuestTopFieldItemData> field;
    };

    const Selection& selectionOf(SallyMode inMode) const { return m_selections.at(size_t(inMode)); }
    Task<> openChargeLanternConfirmPopup(int inKoban, CancellationToken inToken);
    Task<> chargeLantern(int inCount, Ref<ChargeLanternConfirmPopup> inPopup, CancellationToken inToken);

    SallyMode m_currentSallyMode = SallyMode::Past;
    std::array<Selection, 2> m_selections; // by mode
    ControllerSally::RCost m_sallyCost;
    int m_sallyExpRate = 0;
    std::vector<ControllerSally::RScene> m_sceneDataList;
    int m_missionId = 0; // that the last story completes
    OrderedMap<int, RItem> m_pieceItemDic;
    int m_useSallyItemId = 0;
    bool m_canFreeSally = false;

    Subject<ItemChoice> m_onSelectItemSubject;
    Subject<ControllerSally::RCost> m_onUpdateCostSubject;
    Subject<std::vector<int>> m_onCompleteAdvSubject;
};

}
