/*
 * Switches just m_showAndHideGo, so the entry's own rect can still be measured while its content
 * is hidden.
 */
#include "Scripts/Widgets/Lists/BaseScrollItem.h"

#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(BaseScrollItem, m_showAndHideGo)

void BaseScrollItem::UpdateItem(bool inIsShown) { SetActiveSafe(m_showAndHideGo, inIsShown); }
RectTransform& BaseScrollItem::RectTrans() const { return GetRectTransform(); }

}
