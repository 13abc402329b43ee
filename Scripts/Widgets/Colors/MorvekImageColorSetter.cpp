/*
 * Lists the setter's seven fields in VIEW, in the order that the class declares them.
 */
#include "Scripts/Widgets/Colors/MorvekImageColorSetter.h"

#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(MorvekImageColorSetter, m_categoryEnum, m_selectedSceneTypeEnum, m_selectedPrefabTypeEnum, m_selectedStatusEnum,
     m_selectedBackgroundEnum, m_selectedOtherEnum, m_mainColorImage)

}
