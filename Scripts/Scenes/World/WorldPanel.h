#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Scenes/World/WorldItemData.h"

namespace Engine {
class SpriteAtlas;
}

namespace Morvek {

class WorldScrollViewItemView;

// A server on a page. It belongs to the button, so that it hears of the finger.
class WorldPanel final : public Component, public IPointerUp, public IPointerEnter, public IPointerExit {
    COMPONENT(WorldPanel, Component)
public:
    static constexpr Color COLOR_GRAY {116 / 255.f, 116 / 255.f, 116 / 255.f, 1}; // of a full server's names

    static WorldPanel& AddTo(GameObject& inPanel);

    void Initialize(Shared<WorldItemData> inWorld, SpriteAtlas& inIcons, std::function<void(int)> inButtonAction);
    void UpdateWorldValue();
    void ResetButtonView();

    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;

private:
    void onButtonClick();

    Ref<WorldScrollViewItemView> m_view;
    Shared<WorldItemData> m_world;
    Ref<SpriteAtlas> m_icons;
    std::function<void(int)> m_buttonAction; // called with the server's id
};

}
