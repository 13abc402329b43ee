#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class GameObject;
class Image;
class RectTransform;
class ScrollView;
class Text;
class ToggleGroup;
}

namespace Morvek {

class Asset;
class EpisodeThumbnail;

// A strip of eras to choose from, with an arrow to each side and the way home. A subclass says which eras there are,
// and which of them are open.
class AbstractEpisodeContent : public Component {
    COMPONENT(AbstractEpisodeContent, Component)
public:
    // With the highest era that is open.
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList, int inMaxEpisodeId);
    void Initialize(int inEpisodeId); // when all is loaded

    const ObservableValue<int>& UpdateEpisodeObservable() const { return m_updateEpisode; } // the selected era

protected:
    virtual int m_maxEpisodeId() const = 0; // the last that is shown
    virtual int getPrevEpisodeId() const { return std::max(selected() - 1, 1); }
    virtual int getNextEpisodeId() const { return std::min(selected() + 1, m_maxSelectEpisodeId); }
    virtual std::string getEpisodeName(int inEpisodeId) const = 0;
    virtual std::string getEpisodeNameShort(int inEpisodeId) const = 0;
    virtual void setThumbnailToggleEnabled(EpisodeThumbnail& ioThumbnail) const = 0;

    int selected() const { return m_updateEpisode.Value(); }
    int m_maxSelectEpisodeId = 1;

private:
    void addThumbnail(int inEpisodeId, Object* inPicture);
    void updateEpisode(int inEpisodeId);
    void showEpisode(float inScrollSeconds);
    void scrollThumbnail(float inSeconds);
    void goHome();

    Ref<ToggleGroup> m_episodeThumbnailToggleGroup; // the thumbnails are made below it
    Ref<Text> m_episodeNameText;
    Ref<Button> m_returnButton, m_thumbnailPrevButton, m_thumbnailNextButton;
    Ref<Image> m_thumbnailPrevArrowImage, m_thumbnailNextArrowImage;
    Ref<ScrollView> m_scrollRect;

    Ref<GameObject> m_thumbnailPrefab;
    std::vector<Ref<EpisodeThumbnail>> m_episodeThumbnailList; // from the first era on
    ObservableValue<int> m_updateEpisode {1};
    bool m_isLeaving = false;
};

}
