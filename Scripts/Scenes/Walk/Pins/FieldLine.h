#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Core/Math.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
}

namespace Morvek {

class IWalkSoundPlayer;

enum class FieldLineType { None, Normal, Sparrow };

// The line of light between two pins: a bar that grows to the left, turned so that left is where the end lies.
class FieldLine final : public Component {
    COMPONENT(FieldLine, Component)
public:
    using LineType = FieldLineType;

    struct LineSprite {
        LineType m_type {};
        OptionalRef<Sprite> m_glareImage;
        OptionalRef<Sprite> m_bodyImage;

        RECORD(LineSprite, m_type, m_glareImage, m_bodyImage)
    };

    struct LineTweenSettings {
        float m_lineStretchTime = 1;
        Ease m_lineStretchEase = Ease::InQuad;
        float m_targetTimeScale = 1; // the line grows faster and faster, or slower
        Ease m_timeScaleEase = Ease::Linear;

        RECORD(LineTweenSettings, m_lineStretchTime, m_lineStretchEase, m_targetTimeScale, m_timeScaleEase)
    };

    // Places on the map's canvas.
    Task<> PlayLineAnim(Vec2 inStart, Vec2 inEnd, bool inIsOutsideScreen, IWalkSoundPlayer& inSoundPlayer,
                        CancellationToken inToken);
    Task<> PlaySparrowLineAnim(Vec2 inStart, Vec2 inEnd, bool inIsOutsideScreen, IWalkSoundPlayer& inSoundPlayer,
                               CancellationToken inToken);
    Task<> FadeOut(CancellationToken inToken);

    float LineWeightExt() const { return m_lineWeightExt; }
    void SetLineWeightExt(float inWeight);

protected:
    void awake() override;

private:
    Task<> play(LineType inType, Vec2 inStart, Vec2 inEnd, bool inIsOutsideScreen, IWalkSoundPlayer& inSoundPlayer,
                CancellationToken inToken);
    void place(LineType inType, Vec2 inStart, Vec2 inEnd);
    Task<> stretch(Vec2 inSize, LineTweenSettings inSettings, CancellationToken inToken);
    void setPivot();
    const LineTweenSettings& settingsOf(LineType inType, bool inIsOutsideScreen) const;
    float thickness() const { return std::max(m_minHeight, m_minHeight + m_lineWeightExt); }

    LineTweenSettings m_lineTweenSettingsOnScreen; // up to the border, while the older pin lies beyond it
    LineTweenSettings m_lineTweenSettingsBetweenPins;
    LineTweenSettings m_lineTweenSettingsSparrowPin;
    float m_minWidth = 32;
    float m_minHeight = 32;
    float m_lineWeightExt = 0;
    Vec2 m_offset; // of both ends
    Ref<CanvasGroup> m_canvasGroup;
    Ref<Image> m_lineGlareImage;
    Ref<Image> m_lineBodyImage;
    std::vector<LineSprite> m_lineSpriteArray;
    Vec2 m_baseSize;
};

}
