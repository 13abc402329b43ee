#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Morvek {

// No two titles that follow each other stand on the same stroke.
class BrushStroke final : public Component {
    COMPONENT(BrushStroke, Component)
protected:
    void awake() override;

private:
    Ref<Image> m_image;
    std::vector<Ref<Sprite>> m_strokes;
};

}
