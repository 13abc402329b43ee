#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Scenes/Walk/Tutorial/WalkTutorialGuideContent.h"

namespace Engine {
class Button;
class CanvasGroup;
}

namespace Morvek {

class MorvekText;
class VisibleAnimator;
class WalkTutorialClickThrough;

// A guide as it plays: one of the foxes comes, says its lines one tap after another, and leaves.
class WalkTutorialRoot final : public Component {
    COMPONENT(WalkTutorialRoot, Component)
public:
    Task<> Play(RGuide inGuide, CancellationToken inToken);
    Task<> HideFox(CancellationToken inToken);

private:
    Task<> initialize(RGuide inGuide, CancellationToken inToken);
    Task<> playMessage(std::string inFileName, CancellationToken inToken);
    Task<> typeMessage(CancellationToken inToken);
    Task<> waitForTap(CancellationToken inToken);
    Task<> playMask(CancellationToken inToken);
    void lightMask(const MaskInfo* inMask);
    void setNextButtonRaycastTarget(bool inIsTarget);
    Task<> fadeMessageBox(bool inIsVisible, CancellationToken inToken);

    float m_charDuration = 0.02f; // seconds
    float m_messageBoxFadeTime = 0.2f;
    Ref<WalkTutorialClickThrough> m_clickThrough;
    Ref<VisibleAnimator> m_pellamiro;
    Ref<VisibleAnimator> m_varkosi;
    Ref<CanvasGroup> m_messageBoxCG;
    Ref<MorvekText> m_messageText;
    Ref<GameObject> m_nextArrowGO;
    Ref<Button> m_nextButton; // wherever the player taps
    Ref<GameObject> m_guideRootGO;

    Ref<VisibleAnimator> m_fox; // the one who speaks
    Ref<WalkTutorialGuideContent> m_guideContent;
    const MaskInfo* m_currentMask = nullptr;
};

}
