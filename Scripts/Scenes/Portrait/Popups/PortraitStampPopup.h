#pragma once

#include "Scripts/Scenes/Portrait/Popups/AbstractPortraitPopup.h"

namespace Morvek {

class Asset;
class MorvekText;

// Whether pictures can be decorated with stamps after they were taken. On at every visit, whatever was chosen before.
class PortraitStampPopup final : public AbstractPortraitPopup {
    COMPONENT(PortraitStampPopup, AbstractPortraitPopup)
public:
    static constexpr int FIRST_YES_BUTTON = 0;

    void Initialize();
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    bool CanStampModeBeUsed() const { return m_currentButtonKey == FIRST_YES_BUTTON; }

private:
    void choose(int inIndex);

    int m_currentButtonKey = FIRST_YES_BUTTON;
};

// One of its two buttons, whose words are red while it is chosen.
class PortraitStampPopupButton final : public Component {
    COMPONENT(PortraitStampPopupButton, Component)
public:
    void SetText(std::string_view inText);

protected:
    void update() override;

private:
    Ref<Button> m_button;
    Ref<MorvekText> m_text;
};

}
