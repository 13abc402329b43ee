#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

class NumberPickerTouchAndFlickCircle;

// Stands beside a number picker and opens the dial when one of its digits is tapped, held or flicked.
class NumberPickerFlick final : public Component {
    COMPONENT(NumberPickerFlick, Component)
public:
    void SetCircle(NumberPickerTouchAndFlickCircle& inCircle); // without one, digits do nothing
    void Watch(Button& inDigitButton, int inPlace);

protected:
    void update() override;
    void onDisable() override { m_press.reset(); }

private:
    struct Press {
        int place;
        Vec2 start; // in the picker's rectangle
        double time;
        bool isFlick; // it has left its start: from then on only the way counts
    };

    Vec2 pointer() const;
    void open(int inPlace, bool inIsButtonMode);

    OptionalRef<NumberPickerTouchAndFlickCircle> m_touchAndFlickCircle;
    std::optional<Press> m_press;
    bool m_isTap = false; // the last press ended before it opened the dial
};

}
