#pragma once

#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Widgets/Buttons/FirstFinger.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// The game's toggle: it hears the first finger only and makes a sound when it is clicked.
class MorvekToggle : public FirstFinger<Toggle> {
    COMPONENT(MorvekToggle, Toggle)
public:
    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override;

protected:
    void awake() override;

private:
    bool m_isSoundAvailable = true;
    bool m_isAnimationAvailable = false;
};

// One whose graphic takes the colours of its states as they are, not as a tint.
class MorvekCommonToggle final : public MorvekToggle {
    COMPONENT(MorvekCommonToggle, MorvekToggle)
protected:
    void onStateChanged(State inState, bool inIsImmediate) override;
};

// One with words beside it. View: Controls/CheckBoxToggle.
class CheckBoxToggle final : public MorvekToggle {
    COMPONENT(CheckBoxToggle, MorvekToggle)
public:
    void SetActive(bool inIsActive);
    void SetText(std::string_view inText);
    void SetEnable(bool inIsEnabled);

private:
    OptionalRef<Text> m_text;
    OptionalRef<Image> m_normalImage;
    OptionalRef<GameObject> m_disableGO; // in the place of that image
};

}
