#pragma once

#include "Engine/Core/Finally.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Changes single coordinates and keeps the others.
class TransformExtensions {
public:
    static void SetPosX(Transform& inTrans, float x) { SetPosXY(inTrans, x, inTrans.Position().y); }
    static void SetPosY(Transform& inTrans, float y) { SetPosXY(inTrans, inTrans.Position().x, y); }
    static void SetPosXY(Transform& inTrans, float x, float y) { inTrans.SetPosition({x, y, inTrans.Position().z}); }
    static void AddPosX(Transform& inTrans, float x) { AddPosXY(inTrans, x, 0); }
    static void AddPosY(Transform& inTrans, float y) { AddPosXY(inTrans, 0, y); }
    static void AddPosXY(Transform& inTrans, float x, float y) { inTrans.SetPosition(inTrans.Position() + Vec3(x, y)); }

    static void SetLocalPosX(Transform& inTrans, float x) { SetLocalPosXY(inTrans, x, inTrans.LocalPosition().y); }
    static void SetLocalPosY(Transform& inTrans, float y) { SetLocalPosXY(inTrans, inTrans.LocalPosition().x, y); }
    static void SetLocalPosXY(Transform& inTrans, float x, float y)
    {
        inTrans.SetLocalPosition({x, y, inTrans.LocalPosition().z});
    }
    static void SetLocalPos(Transform& inTrans, float x, float y, float z) { inTrans.SetLocalPosition({x, y, z}); }
    static void AddLocalPosX(Transform& inTrans, float x) { AddLocalPosXY(inTrans, x, 0); }
    static void AddLocalPosY(Transform& inTrans, float y) { AddLocalPosXY(inTrans, 0, y); }
    static void AddLocalPosXY(Transform& inTrans, float x, float y)
    {
        inTrans.SetLocalPosition(inTrans.LocalPosition() + Vec3(x, y));
    }

    static void SetScaleX(Transform& inTrans, float x) { SetScaleXY(inTrans, x, inTrans.LocalScale().y); }
    static void SetScaleY(Transform& inTrans, float y) { SetScaleXY(inTrans, inTrans.LocalScale().x, y); }
    static void SetScaleXY(Transform& inTrans, float x, float y)
    {
        inTrans.SetLocalScale({x, y, inTrans.LocalScale().z});
    }
    static void SetScale(Transform& inTrans, float x, float y, float z) { inTrans.SetLocalScale({x, y, z}); }
    static void SetScale(Transform& inTrans, float xyz) { SetScale(inTrans, xyz, xyz, xyz); }

    static void SetLocalRotation(Transform& inTrans, Vec3 inRotation) { inTrans.SetLocalAngles(inRotation); }
    static void SetLocalRotationZ(Transform& inTrans, float z)
    {
        const Vec3 angles = inTrans.LocalAngles();
        inTrans.SetLocalAngles({angles.x, angles.y, z});
    }
    static void AddLocalRotationZ(Transform& inTrans, float z)
    {
        SetLocalRotationZ(inTrans, inTrans.LocalAngles().z + z);
    }

    // Under another parent: in its middle, without a size, at scale 1.
    static void SetParentAndResetProperty(RectTransform& inTrans, GameObject& inParent);
};

// The same for rectangles of the interface.
class RectTransformExtensions {
public:
    static void SetAnchorPosX(RectTransform& inTrans, float x)
    {
        inTrans.SetAnchoredPosition({x, inTrans.AnchoredPosition().y});
    }
    static void SetAnchorPosY(RectTransform& inTrans, float y)
    {
        inTrans.SetAnchoredPosition({inTrans.AnchoredPosition().x, y});
    }
    static void SetAnchorPosXY(RectTransform& inTrans, float x, float y) { inTrans.SetAnchoredPosition({x, y}); }
    static void AddAnchorPosX(RectTransform& inTrans, float x)
    {
        SetAnchorPosX(inTrans, inTrans.AnchoredPosition().x + x);
    }
    static void AddAnchorPosY(RectTransform& inTrans, float y)
    {
        SetAnchorPosY(inTrans, inTrans.AnchoredPosition().y + y);
    }
    static void SetWidth(RectTransform& inTrans, float inWidth)
    {
        inTrans.SetSizeDelta({inWidth, inTrans.SizeDelta().y});
    }
    static void SetHeight(RectTransform& inTrans, float inHeight)
    {
        inTrans.SetSizeDelta({inTrans.SizeDelta().x, inHeight});
    }
    static void SetSize(RectTransform& inTrans, float inWidth, float inHeight)
    {
        inTrans.SetSizeDelta({inWidth, inHeight});
    }
    static void SetRect(RectTransform& inTrans, const Rect& inRect);
    // Fills the parent.
    static void FitFullStretch(RectTransform& inTrans);
    // Another pivot, while the rectangle stays where it is.
    static void SetPivot(RectTransform& inTrans, Vec2 inPivot);
    // What a part of the interface covers of an area, as that measures. Each may lie on a canvas of its own.
    static Rect RectWithin(const RectTransform& inArea, const RectTransform& inPart);
};

inline namespace GameObjectExtensions {
// The object's transform as a rectangle of the interface; none for any other.
inline RectTransform* ToRectTransform(const GameObject& inGameObject)
{
    return dynamic_cast<RectTransform*>(&inGameObject.GetTransform());
}
// Nothing happens to an object that is gone.
inline void SetActiveSafe(const Ref<GameObject>& inGameObject, bool inActive)
{
    if (inGameObject)
        inGameObject->SetActive(inActive);
}
// Shows the object until the result is dropped.
[[nodiscard]] inline auto ShowWhile(const Ref<GameObject>& inGameObject)
{
    inGameObject->SetActive(true);
    return Finally([inGameObject] { SetActiveSafe(inGameObject, false); });
}
// Whether what it lies on is higher than wide. The screen doesn't tell: the portrait mode turns layers on a lying one.
bool IsOnUprightLayer(const GameObject& inWindow);
// "Canvas/Panel/Title": from the topmost ancestor down to the object.
std::string GetHierarchyPath(const GameObject& inGameObject);
}

}
