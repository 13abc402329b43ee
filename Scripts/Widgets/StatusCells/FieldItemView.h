#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

// One item that a field can give. Without a sprite it shows nothing. View: UI/Quest/FieldItemIcon.
class FieldItemIconView final : public Component {
    COMPONENT(FieldItemIconView, Component)
public:
    bool IsSpriteAvailable() const;
    void SetSprite(Ref<Sprite> inSprite);
    void SetHugeSprite(Ref<Sprite> inSprite);                        // much of it: in a frame
    void SetCompleteSprite(Ref<Sprite> inSprite, bool inIsComplete); // given once only, and perhaps given already

private:
    Ref<Image> m_iconImage;
    Ref<Image> m_frameImage;
    Ref<Image> m_obtainedImage;
    Ref<Image> m_obtainedFrameImage;
};

// A row of them; what it has no room for is left out. View: UI/Quest/FieldItems.
class FieldItemView final : public Component {
    COMPONENT(FieldItemView, Component)
public:
    using Sprites = std::vector<Ref<Sprite>>;

    void SetSprite(const Sprites& inItems, const Sprites& inLargeItems = {}, const Sprites& inSeasonItems = {});
    // In the first free place.
    void AddFieldItem(Ref<Sprite> inSprite, bool inIsComplete);

private:
    std::vector<Ref<FieldItemIconView>> m_iconViewArray;
    OptionalRef<GameObject> m_surpriseNote; // seen while what the field gives is not told
};

}
