#pragma once

#include "Scripts/Widgets/Buttons/AbstractMorvekColorButton.h"

namespace Morvek {

// What most buttons are. Those that lead back have a sound of their own.
class MorvekNormalButton final : public AbstractMorvekColorButton {
    COMPONENT(MorvekNormalButton, AbstractMorvekColorButton)
public:
    void SetColorData(const MorvekColor::ButtonColorData& inColorData) { applyColorData(inColorData); }

protected:
    void playSound() override;
    const ColorSet* findColorData() const override;

private:
    MorvekColorButtonEnum m_buttonTypeEnum = MorvekColorButtonEnum::Normal;
};

}
