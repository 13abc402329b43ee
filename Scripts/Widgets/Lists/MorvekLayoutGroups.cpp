/*
 * Names m_scrollViewGO in the VIEW of both layout groups.
 */
#include "Scripts/Widgets/Lists/MorvekLayoutGroups.h"

namespace Morvek {

VIEW(MorvekHorizontalLayoutGroup, m_scrollViewGO)
VIEW(MorvekVerticalLayoutGroup, m_scrollViewGO)

}
