#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

class MorvekButton;
class PageScrollRect;

struct ArrowDataSetup {
    Ref<GameObject> ParentTrans;
    float ArrowSize = 0; // 0: as the template has it
    bool CanUseButton = false;
    std::function<void()> SoundCallback;
};

// An arrow at each side of a paged view, where there is a page to turn to. They may turn it, or only show the way.
class ArrowController final : public Component {
    COMPONENT(ArrowController, Component)
public:
    static constexpr float ARROW_SMALL_SIZE = 31;
    static constexpr float ARROW_BIG_SIZE = 44;
    static constexpr float ARROW_EXTRA_BIG_SIZE = 52;

    static ArrowController& Create(GameObject& inPrefab, const ArrowDataSetup& inArrowSetup, PageScrollRect& inPages);
    // For its owner to call: a press is heard through the sound of the page that it turns.
    void playSound() const;

private:
    void showWays(const PageScrollRect& inPages) const;

    Ref<MorvekButton> m_arrowLeft;
    Ref<MorvekButton> m_arrowRight;
    std::function<void()> m_soundCallback;
};

}
