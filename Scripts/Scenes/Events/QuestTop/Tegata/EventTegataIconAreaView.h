#pragma once

#include "Scripts/Scenes/QuestTop/Modes/LanternContentView.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Morvek {

// The passes that the player has, with their name, and with their number when there are more than places. View:
// Event/Passes.
class EventTegataIconAreaView final : public LanternIconArea {
    COMPONENT(EventTegataIconAreaView, LanternIconArea)
public:
    void Show(const std::string& inName, int inCount);
    // The popups take over that of the event's tab.
    Ref<Sprite> Icon() const;
    void SetIcon(Ref<Sprite> inIcon);

private:
    Ref<Text> m_tegataNameText;
    std::vector<Ref<Image>> m_placeArray; // of those that are used up
};

}
