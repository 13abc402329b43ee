#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopSallyModeControllerModel.h"

namespace Morvek {

class LanternIconArea;
class MorvekTab;
class QuestTopEpisodeView;
class QuestTopFieldView;
class QuestTopParallelPastEpisodeView;
class QuestTopParallelPastFieldView;

// The eras and maps of both modes, and the change between the two. In this order:
//     UpdateResponseData, LoadAssets, Initialize
class QuestTopSallyModeController final : public Component {
    COMPONENT(QuestTopSallyModeController, Component)
public:
    using Model = QuestTopSallyModeControllerModel;

    void UpdateResponseData(const SallyApi& inReply);
    Task<> LoadAssets(CancellationToken inToken);
    Task<> Initialize(SallyMode inMode, int inStartEpisodeId, CancellationToken inToken);
    bool IsInitialized() const { return m_isInitialized; }

    // What is selected in the present mode.
    SallyMode CurrentSallyMode() const { return m_model->GetSallyMode(); }
    int EpisodeId() const { return episode().EpisodeId; }
    int FieldId() const { return field().FieldId; }
    int SelectFieldId() const; // 1 while no map of the selected era is
    int FieldFatigue() const { return field().FieldFatigue; }

    int SallyExpRate() const { return m_model->SallyExpRate(); }
    int UseSallyItemId() const { return m_model->UseSallyItemId(); }
    bool HasSceneData() const { return m_model->HasSceneData(); }

    void UpdateEpisode(); // shows the texts of the selected era
    void PlayAxisEffect(bool inIsReset);
    void UpdateField(int inFieldId); // lists its maps, with that one selected
    void GoToPast();

    // Asks for a lantern. True when the party may set out; if it then doesn't, the choice is dropped.
    Task<bool> StartQuestVerify(CancellationToken inToken);
    void DropItemChoice() { m_model->DropItemChoice(); }

    const Observable<SallyMode>& ChangeSallyModeObservable() const { return m_changeSallyModSubject; }
    const Observable<Shared<EpisodeItemData>>& SelectEpisodeObservable() const { return m_selectEpisodeSubject; }
    const Observable<Shared<QuestTopFieldItemData>>& SelectFieldObservable() const { return m_selectFieldSubject; }
    const Observable<Unit>& DecideEpisodeObservable() const { return m_decideEpisodeSubject; }
    const Observable<Unit>& OpenPartyObservable() const { return m_openPartySubject; }
    const Observable<Unit>& AvailableRecollectionObservable() const { return m_availableRecollectionSubject; }
    const Observable<Unit>& AvailableSwordObservable() const { return m_availableSwordSubject; }
    const Observable<Model::ItemChoice>& OnSelectItemObservable() const { return m_model->OnSelectItemObservable(); }

private:
    void awake() override;
    void listenToEpisodes(SallyMode inMode);
    void listenToFields(SallyMode inMode);

    const EpisodeItemData& episode() const { return *m_model->GetEpisodeData(CurrentSallyMode()); }
    const QuestTopFieldItemData& field() const { return *m_model->GetFieldData(CurrentSallyMode()); }
    QuestTopEpisodeView& getEpisodeView(SallyMode inMode) const;
    QuestTopFieldView& getFieldView(SallyMode inMode) const;

    Task<> changeSallyModeEffect(SallyMode inMode, CancellationToken inToken);
    void changeSallyMode(SallyMode inMode);
    void updateLantern();
    Task<> refillLantern(CancellationToken inToken);
    Task<> specialAdvEffect(std::vector<int> inSceneIdList, CancellationToken inToken);

    Ref<MorvekTab> m_changePastTab;
    Ref<QuestTopEpisodeView> m_pastEpisodeView;
    Ref<QuestTopParallelPastEpisodeView> m_parallelPastEpisodeView;
    Ref<QuestTopFieldView> m_pastFieldView;
    Ref<QuestTopParallelPastFieldView> m_parallelPastFieldView;
    Ref<LanternIconArea> m_lanternIconArea; // shown in the past; the parallel views have their own

    const Shared<Model> m_model = Make<Model>();
    bool m_isReleased = false; // the parallel past
    bool m_isTutorial = false; // its guide waits
    bool m_isInitialized = false;

    Subject<SallyMode> m_changeSallyModSubject;
    Subject<Shared<EpisodeItemData>> m_selectEpisodeSubject;
    Subject<Shared<QuestTopFieldItemData>> m_selectFieldSubject;
    Subject<> m_decideEpisodeSubject;
    Subject<> m_openPartySubject;
    Subject<> m_availableRecollectionSubject;
    Subject<> m_availableSwordSubject;
};

}
