/*
 * Places, reparents and measures rectangles of the interface, and tells how an object stands among
 * its parents. The methods work from the current state of the transforms and keep nothing between
 * calls.
 */
#include "Scripts/Base/Utility/TransformExtensions.h"

#include "Engine/UI/Canvas.h"

namespace Morvek {

void RectTransformExtensions::SetRect(RectTransform& inTrans, const Rect& inRect)
{
    TransformExtensions::SetLocalPosXY(inTrans, inRect.x, inRect.y);
    inTrans.SetSizeDelta(inRect.Size());
}

void RectTransformExtensions::FitFullStretch(RectTransform& inTrans)
{
    inTrans.SetAnchors(Vec2::ZERO, Vec2::ONE);
    inTrans.SetOffsets(Vec2::ZERO, Vec2::ZERO);
}

void RectTransformExtensions::SetPivot(RectTransform& inTrans, Vec2 inPivot)
{
    const Vec3 place = inTrans.LocalPosition();
    // The local position is that of the pivot, so it has to move along: from pivot x 0 to 0.5 at
    // width 200, it shifts by 100.
    const Vec2 move = (inPivot - inTrans.Pivot()) * inTrans.Size();
    inTrans.SetPivot(inPivot);
    inTrans.SetLocalPosition(place + Vec3(move));
}

Rect RectTransformExtensions::RectWithin(const RectTransform& inArea, const RectTransform& inPart)
{
    const Canvas& canvas = *Canvas::Of(inPart.GetGameObject());
    std::vector<float> x, y;
    for (const Vec3 corner : inPart.WorldCorners()) {
        const Vec2 point = Canvas::PointIn(inArea, canvas.ToScreen(corner));
        x.push_back(point.x);
        y.push_back(point.y);
    }
    // The area may be turned against the part, so the extremes of all corners are taken, which
    // gives the box around them.
    const auto [left, right] = std::ranges::minmax(x);
    const auto [bottom, top] = std::ranges::minmax(y);
    return Rect::Between({left, bottom}, {right, top});
}

void TransformExtensions::SetParentAndResetProperty(RectTransform& inTrans, GameObject& inParent)
{
    // The parent changes first, since the values below are relative to it.
    inTrans.GetGameObject().SetParent(&inParent);
    inTrans.SetSizeDelta(Vec2::ZERO);
    inTrans.SetAnchoredPosition(Vec2::ZERO);
    inTrans.SetLocalPosition(Vec3::ZERO);
    inTrans.SetLocalScale(Vec3::ONE);
}

bool GameObjectExtensions::IsOnUprightLayer(const GameObject& inWindow)
{
    const GameObject* const layer = inWindow.Parent();
    const RectTransform* const rect = layer ? ToRectTransform(*layer) : nullptr;
    // A square layer, a missing parent or one without a RectTransform counts as not upright.
    return rect && rect->Size().y > rect->Size().x;
}

std::string GameObjectExtensions::GetHierarchyPath(const GameObject& inGameObject)
{
    const GameObject* const parent = inGameObject.Parent();
    return parent ? GetHierarchyPath(*parent) + "/" + inGameObject.Name() : inGameObject.Name();
}

}
