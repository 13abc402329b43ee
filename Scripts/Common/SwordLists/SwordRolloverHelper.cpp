/*
 * Names the panel and the two methods for the view.
 */
#include "Scripts/Common/SwordLists/SwordRolloverHelper.h"

namespace Morvek {

VIEW_WITH_METHODS(SwordRolloverHelper, (m_rollOverPanelGo), ShowRollOverImage, HideRollOverImage)

}
