/*
 * Declares a button whose colours come from the tab part of the palette, or from SetColorData,
 * which replaces them and repaints at once.
 */
#pragma once

#include "Scripts/Widgets/Buttons/AbstractMorvekColorButton.h"

namespace Morvek {

// One of the buttons of a MorvekTab.
class MorvekTabButton final : public AbstractMorvekColorButton {
    COMPONENT(MorvekTabButton, AbstractMorvekColorButton)
public:
    void SetColorData(const MorvekColor::TabColorData& inColorData) { applyColorData(inColorData); }

protected:
    const ColorSet* findColorData() const override;

private:
    // Only the lookup on waking uses it.
    MorvekColorTabEnum m_tabTypeEnum = MorvekColorTabEnum::Settings;
};

}
