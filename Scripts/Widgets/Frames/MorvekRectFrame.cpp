/*
 * Gives a frame's images the sprites listed for its size type and tints those marked as colour
 * targets. Waking sets the sprites first, then the colour that the enum names, if the colour table
 * is there by then.
 */
#include "Scripts/Widgets/Frames/MorvekRectFrame.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Image.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekRectFrame, m_frameSizeType, m_colorEnum, m_spritePartsArray)

void MorvekRectFrame::awake()
{
    for (const ImageSpritePair& pair : pairs())
        pair.TargetImage->SetSprite(pair.Sprite);
    const Ref<ColorManager> colors = ColorManager::Instance();
    if (m_colorEnum != MorvekColorInfoFrameEnum::Empty && colors && colors->MorvekColor)
        SetColor(colors->GetInfoFrameColor(m_colorEnum));
}

void MorvekRectFrame::SetColor(Color inColor)
{
    m_colorEnum = MorvekColorInfoFrameEnum::Empty; // a frame that wakes later keeps this colour
    for (const ImageSpritePair& pair : pairs()) {
        if (pair.IsChangeColorTarget)
            pair.TargetImage->SetColor(inColor);
    }
}

std::span<const MorvekRectFrame::ImageSpritePair> MorvekRectFrame::pairs() const
{
    const auto parts = Find(m_spritePartsArray, m_frameSizeType, &SpriteParts::FrameSizeType);
    // A size type without an entry gives an empty span, so waking and colouring change nothing.
    if (!parts)
        return {};
    return parts->ImageSpritePairArray;
}

}
