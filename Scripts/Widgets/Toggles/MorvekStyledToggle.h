#pragma once

#include "Scripts/Widgets/Colors/MorvekColor.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

// The base of the toggles that look like buttons: one set of looks while they are off, another while they are on.
class MorvekStyledToggle : public MorvekToggle {
    COMPONENT(MorvekStyledToggle, MorvekToggle)
public:
    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;

protected:
    enum class Look { Normal, Hover, Pressed, Disabled };

    void awake() override;
    void update() override;
    virtual void show(Look inLook) = 0;

    Ref<Image> m_targetBackgroundImage;

private:
    void setResetStatus();
    bool answers(const PointerEvent& inEvent) const { return inEvent.IsPrimary() && m_isInteractable; }

    // As they are shown.
    bool m_currentInteractable = true;
    bool m_currentIsOn = true;
};

// Takes two sets of button colours from the palette. View: Controls/NormalToggle.
class MorvekNormalToggle final : public MorvekStyledToggle {
    COMPONENT(MorvekNormalToggle, MorvekStyledToggle)
protected:
    void show(Look inLook) override;

private:
    OptionalRef<Image> m_targetTriangleImage;
    MorvekColorButtonEnum m_normalToggleTypeEnum = MorvekColorButtonEnum::Normal;
    MorvekColorButtonEnum m_activeToggleTypeEnum = MorvekColorButtonEnum::NormalToggleOn;
};

// Has a picture for each look.
class MorvekSpriteSwapToggle final : public MorvekStyledToggle {
    COMPONENT(MorvekSpriteSwapToggle, MorvekStyledToggle)
public:
    struct SwapSprite {
        OptionalRef<Sprite> Base, Highlight, Pressed, Disabled; // Base stands for those that are left out

        RECORD(SwapSprite, Base, Highlight, Pressed, Disabled)
    };

protected:
    void show(Look inLook) override;

private:
    SwapSprite m_normal;
    SwapSprite m_selected;
};

}
