#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
class RectTransform;
}

namespace Morvek {

// On a kneeling figure: the parts that its move changes, found once.
class KneelMoveHelper final : public Component {
    COMPONENT(KneelMoveHelper, Component)

public:
    Ref<Image> SwordImage;
    Ref<CanvasGroup> MyCanvas;
    Ref<RectTransform> MyRect, ImageRect;

private:
    void awake() override;
};

}
