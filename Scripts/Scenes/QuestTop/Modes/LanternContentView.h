#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

// As many lanterns as the player has, as far as there are icons. View: Lanterns.
class LanternIconArea : public Component {
    COMPONENT(LanternIconArea, Component)
public:
    void SetActiveIcon(int inCount);

protected:
    std::vector<Ref<GameObject>> m_iconArray;
};

// The lanterns, or without any the button that refills them, and a line about them. View: LanternContent.
class LanternContentView final : public Component {
    COMPONENT(LanternContentView, Component)
public:
    const Observable<Unit>& OnClickRecoveryButton() const;
    void Show(int inCount, const std::string& inText);

    void SetActiveIcon(int inCount) { m_iconArea->SetActiveIcon(inCount); }
    void SwitchLanternDisplay(bool inHasLantern);
    void SetLanternText(const std::string& inText);

private:
    Ref<LanternIconArea> m_iconArea;
    Ref<Button> m_refillButton;
    Ref<Text> m_lanternText;
};

}
