/*
 * Places and scales the picture of a character on the portrait screen and keeps his head from
 * rising above the area's top edge. InitializeCharacter takes a picture and centres it,
 * ResetCharacter puts it at one of three starting places, and AlignZoom sets a scale directly. All
 * three pass through limitCheck, which corrects the position and may run the move callback.
 * ResetCharacter measures the picture, so it needs one to be set, whereas limitCheck does without.
 */
#include "Scripts/Scenes/Portrait/Touch/PortraitTouchCharacterEvent.h"

#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Pointer/HitFilter.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Common/Room/PortraitFigureData.h"
#include "Scripts/Scenes/Portrait/PortraitManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/SwordClickHitTest.h"

namespace Morvek {

VIEW(PortraitTouchCharacterEvent)

namespace {

// The callback is emptied before it runs, so one that sets itself anew from inside is kept for the
// next time.
void callOnce(std::function<void()>& ioCallback)
{
    if (const auto callback = std::exchange(ioCallback, {}))
        callback();
}

// Below 1 on a screen that is less wide than the design.
float offsetRatio()
{
    // For a 16:9 design, a 4:3 screen gives 1.333 / 1.778 = 0.75, and the head offset of 400
    // shrinks to 300. A wider screen stays at 1.
    const Vec2 screen = Screen::Size(), reference = MorvekSceneManager::Instance()->Canvas().ReferenceSize();
    return std::min(1.f, (screen.x / screen.y) / (reference.x / reference.y));
}

}

void PortraitTouchCharacterEvent::InitializeCharacter(Image& inPicture, const CameraAspectRatioBase& inAspectRatio,
                                                      PortraitManager& inManager)
{
    initialize(inManager, inPicture);
    inPicture.GetGameObject().AddComponent<HitFilter>().SetMask(SwordClickHitTest::MaskOf(inPicture));
    RectTransform& picture = inPicture.GetRectTransform();
    picture.SetPivot(Vec2::HALF);
    picture.SetLocalPosition({});
    fitArea(inAspectRatio);
    limitCheck(true);
}

void PortraitTouchCharacterEvent::ResetSecretaryImage()
{
    m_secretaryImage = nullptr;
    endTouch();
}

Rect PortraitTouchCharacterEvent::pictureRect() const
{
    return RectTransformExtensions::RectWithin(area(), m_secretaryImage->GetRectTransform());
}

Rect PortraitTouchCharacterEvent::headRect() const
{
    const auto head = m_secretaryImage->GetComponent<PortraitHeadHitData>();
    return head && head->IsHitExist() ? RectTransformExtensions::RectWithin(area(), head->HitRectTransform())
                                      : pictureRect();
}

void PortraitTouchCharacterEvent::ResetCharacter(StartPositionEnum inStartPosition)
{
    // The zoom goes first, since the rectangles below are measured within the area and change with
    // the scale.
    AlignZoom(DEFAULT_ZOOM, false);
    const Rect picture = pictureRect(), head = headRect();
    const bool isLying = m_portraitManager->CurrentDeviceState() == PortraitManager::DeviceState::Landscape;
    const float toHead = isLying ? picture.Max().y - head.Max().y : head.y - picture.y;
    // The order must follow StartPositionEnum, which is the index. In an area 1000 wide, Left
    // gives -250.
    constexpr float ASIDE[] {0, -0.25f, 0.25f}; // of the area's width
    moveTo({area().Size().x * ASIDE[size_t(inStartPosition)],
            picture.height / 2 - toHead - OFFSET_HEAD_UP_POINT * offsetRatio()});
    limitCheck(false);
}

void PortraitTouchCharacterEvent::AlignZoom(float inZoom, bool inRunsCallbacks)
{
    m_touchDistance = 0;
    m_zoom = inZoom;
    GetTransform().SetLocalScale({inZoom, inZoom, GetTransform().LocalScale().z});
    limitCheck(inRunsCallbacks);
    DeviceData::SetMultiTouchEnable(true);
}

// The excess is taken off in one step: a head that ends at 620 under an edge at 540 goes down by
// 80. InitializeCharacter lets a waiting FirstMoveCallback run, while ResetCharacter leaves it
// waiting.
void PortraitTouchCharacterEvent::limitCheck(bool inRunsCallbacks)
{
    if (m_secretaryImage) {
        if (const float above = headRect().Max().y - area().GetRect().Max().y; above > 0)
            moveTo(position() - Vec2 {0, above});
    }
    if (inRunsCallbacks)
        callOnce(FirstMoveCallback);
}

void PortraitTouchCharacterEvent::callScaleCallback() { callOnce(FirstZoomCallback); }

}
