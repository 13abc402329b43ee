/*
 * Declares a colour button that picks its ColorSet by a dropdown type, Furniture unless set
 * otherwise.
 */
#pragma once

#include "Scripts/Common/Widgets/Buttons/AbstractMorvekColorButton.h"

namespace Morvek {

// Opens a list to choose from.
class MorvekDropdownButton final : public AbstractMorvekColorButton {
    COMPONENT(MorvekDropdownButton, AbstractMorvekColorButton)
protected:
    // Null when there is no palette or no entry for the type.
    const ColorSet* findColorData() const override;

private:
    MorvekColorDropdownEnum m_dropdownTypeEnum = MorvekColorDropdownEnum::Furniture;
};

}
