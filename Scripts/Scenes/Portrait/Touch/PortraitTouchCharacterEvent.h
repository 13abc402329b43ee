#pragma once

#include "Scripts/Scenes/Portrait/Touch/AbstractPortraitTouchEvent.h"

namespace Morvek {

// A sword before the camera. Touches beside his outline go through, and his head can't leave the picture at its top.
class PortraitTouchCharacterEvent final : public AbstractPortraitTouchEvent {
    COMPONENT(PortraitTouchCharacterEvent, AbstractPortraitTouchEvent)
public:
    static constexpr float OFFSET_HEAD_UP_POINT = 400;

    enum class StartPositionEnum { Center, Left, Right }; // as the places are counted

    // Takes a picture that was loaded for him. He stays where he is.
    void InitializeCharacter(Image& inPicture, const CameraAspectRatioBase& inAspectRatio, PortraitManager& inManager);
    void ResetCharacter(StartPositionEnum inStartPosition); // in his own size
    void AlignZoom(float inZoom, bool inRunsCallbacks);
    float Zoom() const { return m_zoom; }
    // His picture, none while another one is loaded.
    Image* SecretaryImage() const { return m_secretaryImage.Get(); }
    void ResetSecretaryImage();

    // Called once, when he is next moved or sized.
    std::function<void()> FirstMoveCallback;
    std::function<void()> FirstZoomCallback;

private:
    Transform& moveObject() const override { return GetTransform(); }
    Transform& zoomTarget() const override { return GetTransform(); }
    void limitCheck(bool inRunsCallbacks) override;
    void callScaleCallback() override;

    // Within the area. Without a head in his template, that is the whole picture.
    Rect pictureRect() const;
    Rect headRect() const;
};

}
