#pragma once

#include "Scripts/Earlier/QuestTop/Eras/AbstractEpisodeContent.h"
#include "Scripts/Records/Sorties/SallyApi.h"

namespace Morvek {

// All eras, of which those can be chosen that have a map for the player. View: Quest/NormalEpisodeContent.
class QuestTopEpisodeContent : public AbstractEpisodeContent {
    COMPONENT(QuestTopEpisodeContent, AbstractEpisodeContent)
public:
    void Initialize(int inEpisodeId, std::vector<SallyApi::REpisode> inEpisodeList);

protected:
    int m_maxEpisodeId() const override;
    int getPrevEpisodeId() const override;
    int getNextEpisodeId() const override;
    std::string getEpisodeName(int inEpisodeId) const override;
    std::string getEpisodeNameShort(int inEpisodeId) const override;
    void setThumbnailToggleEnabled(EpisodeThumbnail& ioThumbnail) const override;

    Ref<GameObject> m_eventTop; // lies over the eras while it is active; none without an event

private:
    Task<> playStageSixTutorial(CancellationToken inToken);

    std::vector<SallyApi::REpisode> m_episodeList; // an entry for each map that is open
};

// The same while an event runs, with the banner that leads to it. View: Quest/EventEpisodeContent.
class EventQuestTopEpisodeContent final : public QuestTopEpisodeContent {
    COMPONENT(EventQuestTopEpisodeContent, QuestTopEpisodeContent)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, int inMaxEpisodeId) override;
    void InitializeEventBanner(GameObject& inEventTop); // which a tap on the banner shows

private:
    Ref<Button> m_bannerButton;
    Ref<Image> m_bannerImage;
    Ref<Text> m_durationText;
};

}
