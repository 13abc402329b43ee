/*
 * Declares a shared-style button that is told apart by its menu type, which is the key to its
 * colours. It overrides the state hooks to colour its titles as well as its background.
 */
#pragma once

#include "Scripts/Widgets/Buttons/AbstractMorvekButtonShare.h"

namespace Morvek {

class MorvekText;

// An entry of the global menu: its titles take colours of their own.
class MorvekGlobalMenuButton final : public AbstractMorvekButtonShare {
    COMPONENT(MorvekGlobalMenuButton, AbstractMorvekButtonShare)
public:
    MorvekColorGlobalMenuEnum GlobalMenuTypeEnum() const { return m_globalMenuTypeEnum; }

protected:
    void awake() override;
    void setHoverStatus() override;
    // A press has no colours of its own and looks like a hover.
    void setPressStatus() override { setHoverStatus(); }
    void setResetStatus() override;
    void setSelectedInteractable() override;

private:
    void paintAll(const MorvekColor::ButtonWithFontStyle& inStyle);

    // Read on waking to find the colours, so a later change would not recolour the button.
    MorvekColorGlobalMenuEnum m_globalMenuTypeEnum = MorvekColorGlobalMenuEnum::Home;
    OptionalRef<MorvekText> m_mainTitleText;
    OptionalRef<MorvekText> m_subTitleText;
    // A copy of the palette's entry, empty when none was found.
    std::optional<MorvekColor::GlobalMenuButtonColorData> m_colorData;
};

}
