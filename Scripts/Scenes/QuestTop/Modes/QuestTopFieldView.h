#pragma once

#include "Scripts/Scenes/QuestTop/Modes/LanternContentView.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"

namespace Morvek {

class DestroySwordIcon;
class EpisodeItemData;
class QuestTopFieldItemView;

// The maps of one mode, of which those of one era are shown. In this order:
//     UpdateResponseData, RegisterAssets, the load of the scene's loader, InitializeField
class QuestTopFieldView : public Component {
    COMPONENT(QuestTopFieldView, Component)
public:
    void UpdateResponseData(SallyMode inSallyMode, std::vector<SallyApi::REpisode> inEpisodeList,
                            std::vector<SallyApi::RFieldCondition> inConditionList,
                            std::vector<SallyApi::RPowerful> inPowerfulList = {},
                            std::vector<SallyApi::RSeasonRewardList> inRewardList = {});
    void RegisterAssets();
    void InitializeField();

    // Shows that era's maps and selects that one of them, or the first.
    void UpdateEpisodeId(int inEpisodeId, int inCurrentFieldId);
    void UpdateEpisodeText(const EpisodeItemData& inEpisode);

    const Observable<Shared<QuestTopFieldItemData>>& OnPressSelectEpisodeObservable() const
    {
        return m_onPressSelectEpisodeSubject;
    }
    const Observable<Unit>& OnPressAvailableRecollectionObservable() const;
    const Observable<Unit>& OnPressAvailableSwordObservable() const;
    const Observable<Unit>& OnPressFieldOpenPartyObservable() const;

private:
    void awake() override;
    std::string thumbnailPathOf(int inEpisodeId, int inFieldId) const;
    Shared<QuestTopFieldItemData> createField(const SallyApi::REpisode& inMap, bool inIsUnlocked) const;
    void select(const Shared<QuestTopFieldItemData>& inField);
    void setDescription(const QuestTopFieldItemData& inField);

    Ref<Text> m_episodeTitleIdText;
    Ref<Text> m_episodeTitleText;
    std::vector<Ref<QuestTopFieldItemView>> m_fieldItemViewArray; // as many as the largest era has maps
    Ref<Text> m_fieldSwordTypeText;
    Ref<Text> m_fieldEquipTypeText;
    Ref<DestroySwordIcon> m_fieldDestroySwordIcon;
    Ref<Button> m_availableRecollectionButton;
    Ref<Button> m_availableSwordButton;
    Ref<Button> m_fieldOpenPartyButton;

    SallyMode m_sallyMode = SallyMode::Past;
    std::vector<SallyApi::REpisode> m_episodeApiList;
    std::vector<SallyApi::RPowerful> m_powerfulApiList;
    std::vector<SallyApi::RSeasonRewardList> m_rewardApiList;
    std::vector<SallyApi::RFieldCondition> m_fieldConditionApiList;
    std::vector<Shared<QuestTopFieldItemData>> m_fieldItemList; // of all eras that are open
    std::vector<Shared<QuestTopFieldItemData>> m_shownFields;   // one for each row that is shown
    Subject<Shared<QuestTopFieldItemData>> m_onPressSelectEpisodeSubject;
};

class QuestTopParallelPastFieldView final : public QuestTopFieldView {
    COMPONENT(QuestTopParallelPastFieldView, QuestTopFieldView)
public:
    const Observable<Unit>& OnClickArtifactPieceButton() const;
    const Observable<Unit>& OnClickRecoveryButton() const { return m_lanternContentView->OnClickRecoveryButton(); }
    void UpdateLantern(int inCount, const std::string& inText) { m_lanternContentView->Show(inCount, inText); }

private:
    Ref<Button> m_artifactPieceButton;
    Ref<LanternContentView> m_lanternContentView;
};

}
