#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/QuestTop/Modes/LanternRefill.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"
#include "Scripts/Widgets/StatusCells/EpisodeItemData.h"

namespace Morvek {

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
    LanternRefill& Lanterns() const { return *m_lanterns; }
    int LanternCount() const { return m_lanterns->Count(); }
    bool HasLantern() const { return LanternCount() > 0; }
    bool HasAnyLantern() const; // or the item that stands for one
    bool HasSceneData() const { return !m_sceneDataList.empty(); }
    int SallyExpRate() const { return m_sallyExpRate; } // in percent
    int UseSallyItemId() const { return m_useSallyItemId; }
    bool CanFreeSally() const { return m_lanterns->CanFreeSally; }

    // The stories that wait in the parallel past, once.
    Task<> PlayAdv(CancellationToken inToken);

    // These are done when their popup has closed.
    Task<bool> OpenStartQuestConfirmPopup(CancellationToken inToken); // true: the party may set out
    Task<> OpenReturnHomePopup(CancellationToken inToken);
    Task<> OpenAvailableArtifactPiecePopup(CancellationToken inToken);
    Task<> OpenUnreleasePopup(CancellationToken inToken); // when it is open

    void DropItemChoice() { m_onSelectItemSubject.Send({0, false}); } // that was made there

    const Observable<ItemChoice>& OnSelectItemObservable() const { return m_onSelectItemSubject; }
    const Observable<std::vector<int>>& OnCompleteAdvObservable() const { return m_onCompleteAdvSubject; } // scene ids

private:
    struct Selection {
        Shared<EpisodeItemData> episode;
        Shared<QuestTopFieldItemData> field;
    };

    const Selection& selectionOf(SallyMode inMode) const { return m_selections.at(size_t(inMode)); }

    SallyMode m_currentSallyMode = SallyMode::Past;
    std::array<Selection, 2> m_selections; // by mode
    const Shared<LanternRefill> m_lanterns = Make<LanternRefill>();
    int m_sallyExpRate = 0;
    std::vector<ControllerSally::RScene> m_sceneDataList;
    int m_missionId = 0; // that the last story completes
    OrderedMap<int, RItem> m_pieceItemDic;
    int m_useSallyItemId = 0;

    Subject<ItemChoice> m_onSelectItemSubject;
    Subject<std::vector<int>> m_onCompleteAdvSubject;
};

}
