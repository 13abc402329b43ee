#pragma once

#include "Scripts/Scenes/Portrait/Stamps/PortraitStampButton.h"
#include "Scripts/Scenes/Portrait/Touch/AbstractPortraitTouchEvent.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// A stamp on a picture. Two fingers turn and size it; so does one on the handle of its border, which shows while it is
// selected. Upright holds it for a moment.
class PortraitTouchStampEvent final : public AbstractPortraitTouchEvent {
    COMPONENT(PortraitTouchStampEvent, AbstractPortraitTouchEvent)
public:
    static constexpr float OFFSET_STAMP_UP_POINT = 300; // from the upper edge of the picture, at first
    static constexpr float SNAP_AREA = 1.5f;            // degrees from upright

    // What it shows, as the list of recent stamps knows it.
    struct Look {
        Ref<Sprite> sprite;
        std::string name; // a stamp's number in three digits; for a pin the sword's
        int category = 0;
        bool isFlippable = false;
        bool isPin = false; // keeps the size of its template
    };

    void InitializeStamp(Look inLook, const CameraAspectRatioBase& inAspectRatio, PortraitManager& inManager);

    void ActivateUi(bool inIsSelected);
    void HideButtonsUI(bool inIsHidden);
    bool IsBorderActivated() const { return m_borderGO->IsActive(); }
    bool IsButtonTouching() const { return m_isButtonTouching; } // the handle is held
    void DeleteStamp();
    void ForceCancelOnApplicationPause() override;

protected:
    void awake() override { ActivateUi(false); }
    void update() override;

private:
    float maxZoomSize() const override { return 1.5f; }
    float minZoomSize() const override { return 0.3f; }
    Transform& moveObject() const override { return *m_stampMoveObject; }
    Transform& zoomTarget() const override { return GetTransform(); }
    void setZoom() override;
    float getZoomDistance() override;
    void limitCheck(bool inRunsCallbacks) override;

    void onHandle(const StampButtonEvent& inEvent);
    void flip();
    void rotate();
    Vec2 centreOnScreen() const;
    std::optional<float> fingerAngle() const; // none without the fingers for it
    void turnTo(float inAngle);
    void fitBorder();
    void setBorderColor(Color inColor);

    Ref<Transform> m_stampMoveObject;
    Ref<Image> m_stampImage;
    Ref<PortraitStampButton> m_deleteButton;
    Ref<PortraitStampButton> m_zoomRotateButton;
    Ref<PortraitStampButton> m_flipButton;
    Ref<GameObject> m_borderGO;
    std::vector<Ref<Image>> m_bordersArray;

    Look m_look;
    Vec2 m_extraBorderSize; // of narrow and of flat stamps, so that the handles don't meet
    bool m_isButtonTouching = false;
    std::optional<float> m_fingerAngle; // at the last step of turning
    float m_storedSnapValue = 0;        // what upright has held back
};

}
