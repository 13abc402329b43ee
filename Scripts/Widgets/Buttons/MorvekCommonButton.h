#pragma once

#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Colors/ButtonColors.h"

namespace Morvek {

// A button that takes its colours from a set, by its kind.
class MorvekCommonButton final : public MorvekButton {
    COMPONENT(MorvekCommonButton, MorvekButton)
public:
    using ColorTypeEnum = MorvekColorCommonButtonEnum;

    void ChangeColor(ColorTypeEnum inColorType);
    ColorTypeEnum ColorType() const { return m_colorType; }

protected:
    void onStateChanged(State inState, bool inIsImmediate) override;

private:
    OptionalRef<CommonButtonColors> m_commonButtonColors;
    ColorTypeEnum m_colorType = ColorTypeEnum::Type1;
};

}
