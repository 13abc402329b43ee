#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Widgets/StatusCells/EpisodeItemData.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

// The cell of an episode. View: UI/Quest/EpisodeItem.
class EpisodeItemView final : public Component {
    COMPONENT(EpisodeItemView, Component)
public:
    const Observable<Shared<EpisodeItemData>>& OnPressSelectEpisodeObservable() const
    {
        return m_onPressSelectEpisodeSubject;
    }
    void UpdateData(Shared<EpisodeItemData> inEpisode);
    // It can be pressed while its episode is unlocked and not the selected one.
    void SetSelectFrame(bool inIsShown);

private:
    void awake() override;
    void select();

    Ref<Image> m_episodeIconImage;
    Ref<Image> m_seasonIconImage;
    Ref<Text> m_episodeIdText;
    Ref<Text> m_episodeTitleText;
    Ref<GameObject> m_selectedGO;
    Ref<Button> m_button;
    std::vector<Ref<Image>> m_grayoutImageArray;

    Shared<EpisodeItemData> m_episodeData;
    Subject<Shared<EpisodeItemData>> m_onPressSelectEpisodeSubject;
};

}
