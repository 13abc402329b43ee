#pragma once

#include "Scripts/Base/SceneData.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Colors/ButtonColors.h"

namespace Engine {
class Material;
}

namespace Morvek {

// Closes a window or a screen. Its face and the frame around it, which the shader "UI/Frame" tells apart, are coloured
// by what is closed.
class MorvekCloseButton final : public MorvekButton {
    COMPONENT(MorvekCloseButton, MorvekButton)
public:
    using ColorTypeEnum = MorvekColorCloseButtonEnum;

    void ChangeColor(ColorTypeEnum inColorType); // throws when there are no such colours
    void ChangeColorByScene(MorvekScene inSceneType);

protected:
    void onDestroy() override;
    void onStateChanged(State inState, bool inIsImmediate) override;

private:
    void setFrame(Color inColor);

    OptionalRef<CloseButtonColors> m_closeButtonColors;
    ColorTypeEnum m_colorType = ColorTypeEnum::Type5;
    Color m_normalFrameColor;
    Color m_pressedFrameColor;
    Ref<Material> m_ownMaterial;
};

}
