#pragma once

#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// The game's toggle: it hears the first finger only and makes a sound when it is clicked.
class MorvekToggle : public Toggle {
    COMPONENT(MorvekToggle, Toggle)
public:
    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override;

private:
    bool m_isSoundAvailable = true;
};

// One with words beside it.
class CheckBoxToggle final : public MorvekToggle {
    COMPONENT(CheckBoxToggle, MorvekToggle)
public:
    void SetActive(bool inIsActive);
    void SetText(const std::string& inText);
    void SetEnable(bool inIsEnabled);

private:
    OptionalRef<Text> m_text;
    OptionalRef<Image> m_normalImage;
    OptionalRef<GameObject> m_disableGO; // in the place of that image
};

}
