#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Keeps its rectangle, which must be stretched over its parent, within the part of the screen that nothing hides, and
// if wanted within an area of fixed size in the middle. Follows the device when it turns.
class MorvekSafeAreaUpdate final : public Component {
    COMPONENT(MorvekSafeAreaUpdate, Component)
protected:
    void awake() override { check(); }
    void update() override { check(); }

private:
    struct State {
        Rect safeArea;
        float scaleFactor = 0;
        int quarterTurns = 0; // of this rectangle on the screen, counter-clockwise

        bool operator==(const State&) const = default;
    };

    void check();
    int quarterTurns() const;
    void fit(const State& inState);

    State m_fitted;
    bool m_isAdjustFixedSize = false;
    bool m_isUseManualFixedSize = false;
    Vec2 m_manualFixedSize;
};

}
