#pragma once

#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekText;

// A stamp for portraits, with the face of its sword.
class StampItem final : public Component {
    COMPONENT(StampItem, Component)
public:
    void Set(Ref<Sprite> inSprite, const std::string& inDescription);

private:
    Ref<Image> m_stampImage;
    Ref<MorvekText> m_descriptionText;
};

// The stamps that came with a pin's medals.
class StampGetPopup final : public AbstractWalkPicturePopup {
    COMPONENT(StampGetPopup, AbstractWalkPicturePopup)
public:
    Task<> Open(std::vector<int> inTitleIdList, CancellationToken inToken);

private:
    Ref<StampItem> m_itemPrefab;
    Ref<GameObject> m_itemParentGO;
};

}
