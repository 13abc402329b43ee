#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Image;
}

namespace Morvek {

enum class RectFrameSize { Ss, S, M, Square };

// A frame of several images that are recoloured together; its size type chooses their pictures. View:
// Controls/RectFrame.
class MorvekRectFrame final : public Component {
    COMPONENT(MorvekRectFrame, Component)
public:
    struct ImageSpritePair {
        Ref<Image> TargetImage;
        Ref<Engine::Sprite> Sprite;
        bool IsChangeColorTarget = true;

        RECORD(ImageSpritePair, TargetImage, Sprite, IsChangeColorTarget)
    };
    struct SpriteParts {
        RectFrameSize FrameSizeType = RectFrameSize::S;
        std::vector<ImageSpritePair> ImageSpritePairArray;

        RECORD(SpriteParts, FrameSizeType, ImageSpritePairArray)
    };

    void SetColor(Color inColor);

protected:
    void awake() override;

private:
    std::span<const ImageSpritePair> pairs() const; // of its size type

    RectFrameSize m_frameSizeType = RectFrameSize::S;
    MorvekColorInfoFrameEnum m_colorEnum = MorvekColorInfoFrameEnum::Empty; // its colour, unless it is set
    std::vector<SpriteParts> m_spritePartsArray;
};

}
