#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxData.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// Shows a feature in pictures that fill the screen, with one request of the fox for each. After the last one it leads
// to the screen that its type names, or goes away.
class TutorialNaviCanvasScreenShot final : public Component {
    COMPONENT(TutorialNaviCanvasScreenShot, Component)
public:
    enum class TutorialType { Enhance, Season, SwordUnion, SwordLeave, Duty, FormationSave, ForgeMultiple };

    // Where the fox stands, so that he hides nothing of the pictures.
    static constexpr Vec2 DEFAULT_POSITION {40, -115};
    static constexpr Vec2 ENHANCE_POSITION {-175, -90};
    static constexpr Vec2 LEAVE_POSITION_1 {185, 160};
    static constexpr Vec2 LEAVE_POSITION_2 {115, -155};
    static constexpr Vec2 LEAVE_POSITION_3 {115, 160};
    static constexpr Vec2 SEASON_POSITION_1 {40, -25};
    static constexpr Vec2 SEASON_POSITION_2 {40, 160};
    static constexpr Vec2 SEASON_POSITION_3 {40, 100};
    static constexpr Vec2 SEASON_POSITION_4 {0, 100};
    static constexpr Vec2 DUTY_POSITION_1 {160, 160};
    static constexpr Vec2 DUTY_POSITION_2 {-100, -100};
    static constexpr Vec2 DUTY_POSITION_3 {700, -25};

    // Each request in a window of its own, below the fade.
    Task<> PlayTutorial(std::vector<MessageFoxData> inMessageFoxDataList, CancellationToken inToken);
    // All in one window, in this parent if there is one; the input wall stays as it is.
    Task<> PlayTutorial(std::vector<MessageFoxData> inMessageFoxDataList, Ref<GameObject> inParentGO,
                        CancellationToken inToken);
    void SetEffectArraySprite(int inEffectArrayIndex, Ref<Sprite> inSprite);

private:
    struct Effect {
        bool isFadeIn = false;  // after it has come
        bool isFadeOut = false; // before it goes
        Ref<GameObject> background;
        OptionalRef<GameObject> webGLBackground;

        RECORD(Effect, isFadeIn, isFadeOut, background, webGLBackground)
    };

    Task<> updateScreenShot(bool inUsesWebPictures, CancellationToken inToken);
    Task<> finish(CancellationToken inToken);

    TutorialType m_tutorialType = TutorialType::Enhance;
    float m_fadeTime = 0.1f;
    std::vector<Effect> m_effectArray;
    size_t m_currentIndex = 0;
};

}
