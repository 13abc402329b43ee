#pragma once

#include "Scripts/Scenes/QuestTop/Modes/LanternContentView.h"
#include "Scripts/Scenes/QuestTop/Modes/SallyMode.h"
#include "Scripts/Widgets/StatusCells/EpisodeItemData.h"

namespace Engine {
class AudioClip;
class Button;
class RectTransform;
class Text;
}

namespace Morvek {

class EpisodeItemView;
class QuestTopEpisodeAxisView;

// The eras of one mode on the map table, with two axes that glide to the selected one. In this order:
//     UpdateResponseData, RegisterAssets, the load of the scene's loader, InitializeEpisode
class QuestTopEpisodeView : public Component {
    COMPONENT(QuestTopEpisodeView, Component)
public:
    void UpdateResponseData(SallyMode inSallyMode, std::vector<SallyApi::REpisode> inEpisodeList,
                            std::vector<SallyApi::RSeasonRewardList> inRewardList = {});
    void RegisterAssets();
    // Selects that era: the first when none (0) was chosen yet, the last open one when it isn't open.
    Task<> InitializeEpisode(int inStartEpisodeId, CancellationToken inToken);

    void UpdateEpisodeText(const EpisodeItemData& inEpisode);
    void ResetAxisPos();
    void PlayAxisAnimation(const EpisodeItemData& inEpisode, CancellationToken inToken);

    const Observable<Shared<EpisodeItemData>>& OnPressSelectEpisodeObservable() const
    {
        return m_onPressSelectEpisodeSubject;
    }
    const Observable<Unit>& OnPressEpisodeDecideObservable() const;

private:
    void addEpisode(int inEpisodeId, Sprite* inThumbnail);
    void addAxisMarker(int inEpisodeId, GameObject& inPrefab);
    void createItemViews();
    void select(size_t inIndex);
    Task<> moveAxes(size_t inIndex, CancellationToken inToken);

    Ref<Text> m_episodeTitleIdText;
    Ref<Text> m_episodeTitleText;
    Ref<RectTransform> m_verticalAxisRT;
    Ref<RectTransform> m_horizontalAxisRT;
    Ref<GameObject> m_episodeAxisContentGO;
    Ref<GameObject> m_episodePrefabGO; // stands in the first slot, and is its item too
    std::vector<Ref<GameObject>> m_episodeSlotGoArray;
    Ref<AudioClip> m_axisForwardClip;
    Ref<AudioClip> m_axisBackwardClip;
    Ref<Text> m_episodeDescriptionText;
    Ref<Button> m_episodeDecideButton;

    SallyMode m_sallyMode = SallyMode::Past;
    // One for each era of the table, from the first.
    std::vector<Shared<EpisodeItemData>> m_itemDataList;
    std::vector<Ref<EpisodeItemView>> m_itemViewList;
    std::vector<Ref<QuestTopEpisodeAxisView>> m_axisViewList;
    std::vector<SallyApi::REpisode> m_episodeApiList;
    std::vector<SallyApi::RSeasonRewardList> m_rewardApiList;
    Subject<Shared<EpisodeItemData>> m_onPressSelectEpisodeSubject;
    int m_maxEpisodeId = 0;
    std::optional<size_t> m_currentSelectedEpisodeIndex; // whose marker is shown
    Vec2 m_verticalAxisDefaultPos;
    Vec2 m_horizontalAxisDefaultPos;
};

class QuestTopParallelPastEpisodeView final : public QuestTopEpisodeView {
    COMPONENT(QuestTopParallelPastEpisodeView, QuestTopEpisodeView)
public:
    const Observable<Unit>& OnClickRecoveryButton() const { return m_lanternContentView->OnClickRecoveryButton(); }
    void UpdateLantern(int inCount, const std::string& inText) { m_lanternContentView->Show(inCount, inText); }

private:
    Ref<LanternContentView> m_lanternContentView;
};

}
