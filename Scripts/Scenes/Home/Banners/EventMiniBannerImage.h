#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

// One small banner: its picture, and how long it runs. Its button is on the same object.
class EventMiniBannerImage : public Component {
    COMPONENT(EventMiniBannerImage, Component)
public:
    virtual void Set(Ref<Sprite> inSprite, const std::string& inDuration); // without a duration, no frame for it

private:
    Ref<Image> m_bannerImage;
    Ref<GameObject> m_durationTextContainerGO;
    Ref<Text> m_durationText;
};

// With the number of keys or seals that the player has when it is built.
class EventMiniBannerImageWithItemCount final : public EventMiniBannerImage {
    COMPONENT(EventMiniBannerImageWithItemCount, EventMiniBannerImage)
public:
    void Set(Ref<Sprite> inSprite, const std::string& inDuration) override;

private:
    int m_consumableId = 0;
    Ref<Text> m_countText;
};

// Where the banners of a tab come to stand, and what they are copies of.
struct MiniBannerColumn {
    Ref<GameObject> prefab;
    Ref<GameObject> parent;

    // Fetches the picture and adds a banner. None when the picture can't be had: a blank one would tell nothing.
    static Task<Ref<Button>> Add(MiniBannerColumn inColumn, std::string inImagePath, std::string inDuration,
                                 CancellationToken inToken);
};

}
