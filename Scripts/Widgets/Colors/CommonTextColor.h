#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Gives the text and the image of its object one of six fixed colours when it wakes.
class CommonTextColor final : public Component {
    COMPONENT(CommonTextColor, Component)
protected:
    void awake() override;

private:
    int m_textColorCategoryNum = 0; // white, green, blue, light blue, red or purple
};

}
