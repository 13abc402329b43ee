/*
 * Hangs a covering band at one edge of its parent and a line along the band's inner side, and
 * switches both on or off.
 */
#include "Scripts/Scenes/Portrait/Camera/PortraitFrameSetter.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Morvek {

VIEW(PortraitFrameSetter, m_lineRect)

namespace {

constexpr float LINE_WIDTH = 3, LINE_OVERLAP = 16;

// Hangs it at one edge of its parent, as long as that.
void hangAt(RectTransform& outRect, Vec2 inEdge, bool inIsLying, Vec2 inPivot, Vec2 inPosition, Vec2 inSize)
{
    // The anchors span the parent along the edge, so the size in that direction is added to the
    // parent's length.
    const Vec2 along = inIsLying ? Vec2 {0, 1} : Vec2 {1, 0};
    outRect.SetAnchors(inEdge * (Vec2::ONE - along), inEdge * (Vec2::ONE - along) + along);
    outRect.SetPivot(inPivot);
    outRect.SetAnchoredPosition(inPosition);
    outRect.SetSizeDelta(inSize);
}

}

void PortraitFrameSetter::ApplyCameraAspectRatio(bool inIsLying, bool inIsTopFrame, float inSlideFrameValue)
{
    // The edge of the screen, from 0 to 1, and which way leads out of the picture there.
    const float edge = inIsLying == inIsTopFrame ? 0 : 1;
    const float outwards = edge > 0 ? 1 : -1;
    const Vec2 across = inIsLying ? Vec2 {1, 0} : Vec2 {0, 1};
    // An upright top band has edge 1 and pivot (0.5, 0): a slide of 100 shows 100 of its 1000 and
    // leaves 900 outside, and 0 hides it.
    hangAt(GetRectTransform(), {edge, edge}, inIsLying, Vec2::HALF - across * (outwards / 2),
           across * (-outwards * inSlideFrameValue), across * FRAME_SIZE);
    // The line is 16 longer than the band and 3 thick.
    hangAt(*m_lineRect, {1 - edge, 1 - edge}, inIsLying, Vec2::HALF, {},
           inIsLying ? Vec2 {LINE_WIDTH, LINE_OVERLAP} : Vec2 {LINE_OVERLAP, LINE_WIDTH});
}

void PortraitFrameSetter::SetActiveForFrame(bool inIsActive, bool inIsFrameLineActive)
{
    SetActiveFrameLine(inIsFrameLineActive);
    GetGameObject().SetActive(inIsActive);
}

void PortraitFrameSetter::SetActiveFrameLine(bool inIsActive) { m_lineRect->GetGameObject().SetActive(inIsActive); }

}
