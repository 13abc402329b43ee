/*
 * Gives an image its own copy of a clipping material and writes the image's colour and the
 * rectangle's edges into it.
 */
#include "Scripts/Widgets/Effects/RectMask.h"

#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(RectMask, m_material, m_rect, m_image)

void RectMask::start()
{
    m_ownMaterial = m_material->Copy();
    m_image->SetMaterial(m_ownMaterial);
    UpdateMaterialParams();
}

void RectMask::UpdateMaterialParams()
{
    if (!m_ownMaterial)
        return; // it does this when it starts
    const auto [x, y, width, height] = m_rect;
    m_ownMaterial->Set("_Color", m_image->GetColor());
    // The least and greatest x, then y: centre 10, 4 and size 6, 2 give 7, 13, 3, 5.
    m_ownMaterial->Set("_Rect", Vec4 {x - width / 2, x + width / 2, y - height / 2, y + height / 2});
}

}
