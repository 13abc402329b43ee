#pragma once

#include "Scripts/Widgets/Buttons/AbstractMorvekColorButton.h"

namespace Engine {
class Text;
}

namespace Morvek {

// What most buttons are. Those that lead back have a sound of their own.
class MorvekNormalButton final : public AbstractMorvekColorButton {
    COMPONENT(MorvekNormalButton, AbstractMorvekColorButton)
public:
    void SetColorData(const MorvekColor::ButtonColorData& inColorData) { applyColorData(inColorData); }

protected:
    void playSound() override;
    const ColorSet* findColorData() const override;
    void setResetStatus() override;

private:
    OptionalRef<Text> m_label;
    Color m_greyLabelColor; // on the grey of a button that can't be used, light words are hard to read
    std::optional<Color> m_labelColor;
    MorvekColorButtonEnum m_buttonTypeEnum = MorvekColorButtonEnum::Normal;
};

}
