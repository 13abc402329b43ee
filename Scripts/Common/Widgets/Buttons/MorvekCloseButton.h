#pragma once

#include "Scripts/Common/Colors/ButtonColors.h"
#include "Scripts/Common/System/SceneData.h"
#include "Scripts/Common/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

// Closes a window or a screen. Its face and the frame around it are coloured by what is closed.
class MorvekCloseButton final : public MorvekButton {
    COMPONENT(MorvekCloseButton, MorvekButton)
public:
    enum class ColorTypeEnum { Type1, Type2, Type3, Type4, Type5, Type6, Type7 };

    // Throws when there are no such colours, or none for the scene.
    void ChangeColor(ColorTypeEnum inColorType);
    void ChangeColorByScene(MorvekScene inSceneType);

protected:
    void awake() override;
    void onStateChanged(State inState, bool inIsImmediate) override;

private:
    void setFrame(Color inColor);

    OptionalRef<CloseButtonColors> m_closeButtonColors;
    ColorTypeEnum m_colorType = ColorTypeEnum::Type5;
    Color m_normalFrameColor;
    Color m_pressedFrameColor;
};

// Takes its colours from a set, by its kind.
class MorvekCommonButton final : public MorvekButton {
    COMPONENT(MorvekCommonButton, MorvekButton)
public:
    enum class ColorTypeEnum { Disabled, Type1, Type2, Type3, Type4, Type5, Type6, Type7, Type8, Type9, Type10 };

    void ChangeColor(ColorTypeEnum inColorType);
    ColorTypeEnum ColorType() const { return m_colorType; }

protected:
    void onStateChanged(State inState, bool inIsImmediate) override;

private:
    OptionalRef<CommonButtonColors> m_commonButtonColors;
    ColorTypeEnum m_colorType = ColorTypeEnum::Type1;
};

inline constexpr const char* BUTTON_COLOR_TYPE_NAMES[] {"Disabled", "Type1", "Type2", "Type3", "Type4", "Type5",
                                                        "Type6",    "Type7", "Type8", "Type9", "Type10"};

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::MorvekCloseButton::ColorTypeEnum> {
    Morvek::BUTTON_COLOR_TYPE_NAMES + 1, 7};
template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::MorvekCommonButton::ColorTypeEnum> {
    Morvek::BUTTON_COLOR_TYPE_NAMES};
