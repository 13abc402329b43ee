/*
 * Lets the player turn, size, flip and delete a stamp on a picture. InitializeStamp() connects the
 * three border buttons and places the stamp; from then on the handle's events set the flags which
 * update() reads to turn and size it. Turning goes to the move object, sizing to this component's
 * own transform and flipping to the image, so that they don't disturb one another.
 */
#include "Scripts/Scenes/Portrait/Stamps/PortraitTouchStampEvent.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(PortraitStampButton)
VIEW(PortraitTouchStampEvent, m_stampMoveObject, m_stampImage, m_deleteButton, m_zoomRotateButton, m_flipButton,
     m_borderGO, m_bordersArray)

namespace {

constexpr Color SNAPPED {0.35f, 0.85f, 0.4f, 1};

// From 0 to 360, without a jump at the ends.
float shortestTurn(float inFrom, float inTo) { return std::remainder(inTo - inFrom, 360.f); }

}

void PortraitTouchStampEvent::InitializeStamp(Look inLook, const CameraAspectRatioBase& inAspectRatio,
                                              PortraitManager& inManager)
{
    // Kept first, since the flip button's visibility is read from it here and again in
    // HideButtonsUI().
    m_look = std::move(inLook);
    answer(m_deleteButton->OnPressObservable(), [this](const StampButtonEvent& event) {
        if (event == StampButtonEvent::PointerClick)
            DeleteStamp();
    });
    answer(m_zoomRotateButton->OnPressObservable(), [this](const StampButtonEvent& event) { onHandle(event); });
    answer(m_flipButton->OnPressObservable(), [this](const StampButtonEvent& event) {
        if (event == StampButtonEvent::PointerClick)
            flip();
    });
    m_flipButton->GetGameObject().SetActive(m_look.isFlippable);

    // The size must be settled before the border and the first position, which are both derived
    // from it.
    m_stampImage->SetSprite(m_look.sprite);
    if (!m_look.isPin)
        m_stampImage->SetNativeSize();
    initialize(inManager, *m_stampImage);
    setBorderColor(Color::WHITE);

    constexpr float FLAT = 0.7f, EXTRA = 40;
    const Vec2 size = m_stampImage->GetRectTransform().Size();
    // A stamp of 100 by 200 has a ratio of 0.5, below 0.7, and gets 40 more in width; one of 200
    // by 100 gets them in height.
    m_extraBorderSize = {size.x / size.y < FLAT ? EXTRA : 0, size.y / size.x < FLAT ? EXTRA : 0};
    GetRectTransform().SetSize(size);
    fitBorder();

    fitArea(inAspectRatio);
    // With a height of 200 the middle lies 300 - 100 = 200 below the upper edge, so the stamp's
    // lower edge starts at 300.
    moveTo({0, area().GetRect().Max().y - OFFSET_STAMP_UP_POINT + size.y / 2});
}

void PortraitTouchStampEvent::DeleteStamp() { Destroy(&m_stampMoveObject->GetGameObject()); }

void PortraitTouchStampEvent::ForceCancelOnApplicationPause()
{
    AbstractPortraitTouchEvent::ForceCancelOnApplicationPause();
    ActivateUi(false);
}

// ---- The border and its handles.

void PortraitTouchStampEvent::ActivateUi(bool inIsSelected)
{
    m_borderGO->SetActive(inIsSelected);
    if (inIsSelected) {
        setBorderColor(Color::WHITE);
        return;
    }
    // The border and its handles are hidden now, so a handle still held must not go on turning the
    // stamp in update().
    m_isButtonTouching = false;
    endTouch();
}

void PortraitTouchStampEvent::HideButtonsUI(bool inIsHidden)
{
    m_deleteButton->GetGameObject().SetActive(!inIsHidden);
    m_zoomRotateButton->GetGameObject().SetActive(!inIsHidden);
    m_flipButton->GetGameObject().SetActive(!inIsHidden && m_look.isFlippable);
}

// It lies beside what is sized, so that handles and lines stay as they are. Between the handles of the smallest stamp
// there is room for a finger that moves it.
void PortraitTouchStampEvent::fitBorder()
{
    constexpr float SMALLEST = 120;
    // At zoom 0.3 a stamp of 100 by 200 needs 30 + 40 by 60, and both sides are raised to 120; at
    // zoom 1 it gets 140 by 200.
    const Vec2 size = m_stampImage->GetRectTransform().Size() * m_zoom + m_extraBorderSize;
    m_borderGO->GetRectTransform().SetSize({std::max(size.x, SMALLEST), std::max(size.y, SMALLEST)});
}

void PortraitTouchStampEvent::setBorderColor(Color inColor)
{
    for (const Ref<Image>& line : m_bordersArray)
        line->SetColor(inColor);
}

void PortraitTouchStampEvent::onHandle(const StampButtonEvent& inEvent)
{
    switch (inEvent) {
    case StampButtonEvent::PointerDown:
        SetTopSibling(); // a newer stamp may lie before it
        m_isButtonTouching = true;
        m_touchDistance = 0;
        // Without an angle from an earlier grip, the first step of rotate() can't make the stamp
        // jump.
        m_fingerAngle.reset();
        break;
    case StampButtonEvent::Drag:
        announceDrag();
        m_deleteButton->GetGameObject().SetActive(false);
        m_flipButton->GetGameObject().SetActive(false);
        break;
    case StampButtonEvent::PointerUp:
        m_isButtonTouching = m_isDragging = false;
        // What upright held back is dropped on release, so the next grip doesn't start with a
        // leftover turn.
        m_storedSnapValue = 0;
        m_onMovementSubject.Send(this);
        HideButtonsUI(false);
        setBorderColor(Color::WHITE);
        break;
    case StampButtonEvent::PointerClick:
        break;
    }
}

// The turn of the stamp lies further up, and stays.
void PortraitTouchStampEvent::flip()
{
    Transform& picture = m_stampImage->GetTransform();
    picture.SetLocalAngles({0, picture.LocalAngles().y + 180, 0});
}

// ---- Turning and sizing.

void PortraitTouchStampEvent::update()
{
    const bool isMoving = m_isDragging && isInteractable() && isFrontMost();
    if (!isMoving || !(m_isButtonTouching || IsTouching())) {
        m_fingerAngle.reset();
        return;
    }
    rotate();
    if (m_isButtonTouching)
        setZoom();
}

Vec2 PortraitTouchStampEvent::centreOnScreen() const
{
    return Canvas::Of(GetGameObject())->Root().ToScreen(GetTransform().Position());
}

std::optional<float> PortraitTouchStampEvent::fingerAngle() const
{
    const auto& touches = EventSystem::Touches();
    // The handle needs one finger, measured around the stamp's middle; without the handle the
    // first finger is measured around the second.
    const size_t needed = m_isButtonTouching ? 1 : 2;
    if (touches.size() < needed)
        return {};
    const Vec2 centre = m_isButtonTouching ? centreOnScreen() : touches[1].position;
    return (touches[0].position - centre).Degrees();
}

// The first step only looks where the fingers are.
void PortraitTouchStampEvent::rotate()
{
    const std::optional<float> before = std::exchange(m_fingerAngle, fingerAngle());
    // From 350 to 10 degrees the step is 20, not -340. If a finger has gone, one of the angles is
    // missing and nothing turns.
    if (before && m_fingerAngle)
        turnTo(shortestTurn(*before, *m_fingerAngle));
}

// Near upright it stands upright, and what it didn't turn is made up for when the fingers have gone on. A quick turn to
// the left passes through.
void PortraitTouchStampEvent::turnTo(float inStep)
{
    Transform& turned = moveObject();
    // From upright, a step of 1 stays below 1.5: the stamp is shown at 0 and 1 is stored. Another
    // step of 1 gives 0 + 1 + 1 = 2, so it is shown at 2 and the store is emptied; no turn is
    // lost.
    const float angle = std::remainder(turned.LocalAngles().z + m_storedSnapValue + inStep, 360.f);
    const bool isUpright = std::abs(angle) < SNAP_AREA;
    const bool isHeld = isUpright && inStep <= SNAP_AREA;
    m_storedSnapValue = isHeld ? angle : 0;
    TransformExtensions::SetLocalRotationZ(turned, isHeld ? 0 : angle);
    // The colour goes by the angle alone, so it also shows when a quick step lands near upright
    // without being held.
    setBorderColor(isUpright ? SNAPPED : Color::WHITE);
}

float PortraitTouchStampEvent::getZoomDistance()
{
    if (!m_isButtonTouching)
        return AbstractPortraitTouchEvent::getZoomDistance();
    const auto& touches = EventSystem::Touches();
    return touches.empty() ? m_touchDistance : (touches[0].position - centreOnScreen()).Length();
}

void PortraitTouchStampEvent::setZoom()
{
    AbstractPortraitTouchEvent::setZoom();
    fitBorder();
}

// Its middle stays inside the picture.
void PortraitTouchStampEvent::limitCheck(bool)
{
    const Rect room = area().GetRect();
    moveTo({std::clamp(position().x, room.x, room.Max().x), std::clamp(position().y, room.y, room.Max().y)});
}

}
