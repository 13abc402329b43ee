/*
 * Gives a popup's frame one of five fixed sizes, such as 904 by 560 for M, and remembers the type.
 * Manual leaves the frame at the size it has.
 */
#include "Scripts/Common/Popups/PopupWindow.h"

#include "Engine/Scenes/Transform.h"

namespace Morvek {

VIEW(PopupWindow, m_frameRT, m_sizeType)

void PopupWindow::SetSize(PopupWindowSizeType inSizeType)
{
    static const std::map<PopupWindowSizeType, Vec2> SIZES {{PopupWindowSizeType::Ss, {552, 392}},
                                                            {PopupWindowSizeType::S, {712, 552}},
                                                            {PopupWindowSizeType::M, {904, 560}},
                                                            {PopupWindowSizeType::L, {1088, 592}},
                                                            {PopupWindowSizeType::Xl, {1136, 640}}};
    m_sizeType = inSizeType;
    if (inSizeType == PopupWindowSizeType::Manual)
        return;
    // The map is const, so it can't be indexed with []; a type without an entry throws and names
    // its number, and the frame stays unchanged.
    const auto size = SIZES.find(inSizeType);
    if (size == SIZES.end())
        throw std::out_of_range(Format("There is no popup size {}", int(inSizeType)));
    m_frameRT->SetSize(size->second);
}

}
