/*
 * Sets a popup's frame to a size from a fixed table, or leaves it alone for Manual, and then
 * narrows it where the popup found above it in the hierarchy is on an upright layer.
 */
#include "Scripts/Popups/PopupWindow.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

VIEW(PopupWindow, m_frameRT, m_sizeType)

namespace {
constexpr float WIDTH_ON_UPRIGHT_LAYER = 600;
}

void PopupWindow::SetSize(PopupWindowSizeType inSizeType)
{
    static const std::map<PopupWindowSizeType, Vec2> SIZES {{PopupWindowSizeType::Ss, {552, 392}},
                                                            {PopupWindowSizeType::S, {712, 552}},
                                                            {PopupWindowSizeType::M, {904, 560}},
                                                            {PopupWindowSizeType::L, {1088, 592}},
                                                            {PopupWindowSizeType::Xl, {1136, 640}}};
    m_sizeType = inSizeType;
    if (inSizeType != PopupWindowSizeType::Manual) {
        // A type that is not in the table throws here, before the frame is touched.
        const auto size = Find(SIZES, inSizeType);
        if (!size)
            throw std::out_of_range(Format("There is no popup size {}", int(inSizeType)));
        m_frameRT->SetSize(*size);
    }
    const auto popup = GetGameObject().GetComponentInParents<AbstractPopup>();
    // Read back from the frame and not from the table, so a Manual size is narrowed too. On an
    // upright layer L goes from 1088 by 592 to 600 by 592, and Ss, at 552, keeps its width.
    const Vec2 size = m_frameRT->Size();
    if (size.x > WIDTH_ON_UPRIGHT_LAYER && popup && IsOnUprightLayer(popup->GetGameObject()))
        m_frameRT->SetSize({WIDTH_ON_UPRIGHT_LAYER, size.y});
}

}
