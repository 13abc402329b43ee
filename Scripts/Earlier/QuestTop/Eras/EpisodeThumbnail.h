#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class GameObject;
class Image;
class Sprite;
class Text;
class Toggle;
class ToggleGroup;
}

namespace Morvek {

// One era in the strip. It is grey until the player may go there. View: Quest/EpisodeThumbnail.
class EpisodeThumbnail final : public Component {
    COMPONENT(EpisodeThumbnail, Component)
public:
    // The first of the group is on at first. An era of limited time has neither number nor name.
    void Initialize(int inEpisodeId, Ref<Sprite> inPicture, const std::string& inName, ToggleGroup& inGroup,
                    bool inIsLimited = false);
    void SetUnlocked(bool inIsUnlocked);

    Toggle& GetToggle() const;
    int EpisodeId = 0;

private:
    Ref<GameObject> m_episodeIdGO;
    Ref<Text> m_episodeIdText;
    Ref<Text> m_nameText;
    Ref<Toggle> m_toggle;
    Ref<Image> m_pictureImage;
};

}
