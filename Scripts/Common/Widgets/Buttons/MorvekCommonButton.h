/*
 * Declares a button whose ChangeColor picks its colours by kind from a CommonButtonColors set, and
 * whose onStateChanged paints them as the state changes. The names of the kinds are listed for
 * ENUM_NAMES.
 */
#pragma once

#include "Scripts/Common/Colors/ButtonColors.h"
#include "Scripts/Common/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

// A button that takes its colours from a set, by its kind.
class MorvekCommonButton final : public MorvekButton {
    COMPONENT(MorvekCommonButton, MorvekButton)
public:
    // Disabled is 0, which puts Type1 at 1, in step with the names below.
    enum class ColorTypeEnum { Disabled, Type1, Type2, Type3, Type4, Type5, Type6, Type7, Type8, Type9, Type10 };

    void ChangeColor(ColorTypeEnum inColorType);
    ColorTypeEnum ColorType() const { return m_colorType; }

protected:
    void onStateChanged(State inState, bool inIsImmediate) override;

private:
    OptionalRef<CommonButtonColors> m_commonButtonColors;
    ColorTypeEnum m_colorType = ColorTypeEnum::Type1;
};

// One name for each enumerator, in the same order.
inline constexpr const char* COMMON_BUTTON_COLOR_TYPE_NAMES[] {"Disabled", "Type1", "Type2", "Type3", "Type4", "Type5",
                                                               "Type6",    "Type7", "Type8", "Type9", "Type10"};

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::MorvekCommonButton::ColorTypeEnum> {
    Morvek::COMMON_BUTTON_COLOR_TYPE_NAMES};
