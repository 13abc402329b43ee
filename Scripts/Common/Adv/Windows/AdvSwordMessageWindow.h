#pragma once

#include "Scripts/Common/Adv/Windows/AdvMessageWindow.h"

namespace Engine {
class Text;
}

namespace Morvek {

// A message window with a plate for the name of who speaks.
class AdvSwordMessageWindow final : public AdvMessageWindow {
    COMPONENT(AdvSwordMessageWindow, AdvMessageWindow)
public:
    void SetNameText(const std::string& inName);
    void Reset() override;

private:
    Ref<Text> m_nameText;
    Ref<GameObject> m_namePlate; // there while it bears a name
};

}
