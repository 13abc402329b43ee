/*
 * Supplies the palette's colours for its tab type; the base asks only when none were applied and a
 * ColorManager exists.
 */
#include "Scripts/Widgets/Buttons/MorvekTabButton.h"

#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekTabButton, m_tabTypeEnum)

const AbstractMorvekColorButton::ColorSet* MorvekTabButton::findColorData() const
{
    return ColorManager::Instance()->GetTabButtonColor(m_tabTypeEnum);
}

}
