#pragma once

#include "Scripts/Scenes/Portrait/Popups/AbstractPortraitPopup.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class Asset;
class CameraAspectRatioBase;

// Chooses the shape of pictures, among those that fit the screen.
class PortraitCameraAspectRatioPopup final : public AbstractPortraitPopup {
    COMPONENT(PortraitCameraAspectRatioPopup, AbstractPortraitPopup)
public:
    using Ratios = std::vector<Shared<CameraAspectRatioBase>>;

    void Initialize(const Ratios& inRatios);
    // The buttons are made when their pictures have come.
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const Ratios& inRatios);

private:
    struct Label {
        Ref<Sprite> enabled, disabled;
    };
    std::vector<Label> m_labels; // by button
};

// The picture on one of its buttons: another one while that can't be pressed.
class AspectRatioButtonText final : public Component {
    COMPONENT(AspectRatioButtonText, Component)
public:
    void SetTextImage(Ref<Sprite> inEnabledImage, Ref<Sprite> inDisabledImage);

protected:
    void update() override { showSprite(); }

private:
    void showSprite();

    Ref<Button> m_button;
    Ref<Image> m_textImage;
    Ref<Sprite> m_enabledTextSprite;
    Ref<Sprite> m_disabledTextSprite;
};

}
