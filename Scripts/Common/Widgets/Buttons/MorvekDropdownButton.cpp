/*
 * Finds the colours of a dropdown button in the shared palette by its dropdown type.
 */
#include "Scripts/Common/Widgets/Buttons/MorvekDropdownButton.h"

#include "Scripts/Common/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekDropdownButton, m_dropdownTypeEnum)

const AbstractMorvekColorButton::ColorSet* MorvekDropdownButton::findColorData() const
{
    const Ref<MorvekColor> palette = ColorManager::Instance()->MorvekColor;
    if (!palette)
        return nullptr;
    const auto& list = palette->DropdownColorList();
    const auto found = std::ranges::find(list, m_dropdownTypeEnum, &MorvekColor::DropdownColorData::DropdownType);
    // Points into the palette's list, so it must not outlive that; null means no entry.
    return found == list.end() ? nullptr : &*found;
}

}
