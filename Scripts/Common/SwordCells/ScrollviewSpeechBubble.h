#pragma once

#include "Engine/Scenes/Transform.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/System/SceneArguments.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekButton;
class MorvekFatigueMeter;
class MorvekLifeMeter;
class MorvekMeter;
class SwordBaseData;
struct SwordMaster;

// Opens beside a sword cell and tells what the sword lacks in level, falro level, health and spirits; each row leads
// to where that is mended. All cells of a screen share one. View: UI/Scrollview/SpeechBubble/SpeechBubble.
class ScrollviewSpeechBubble final : public Component {
    COMPONENT(ScrollviewSpeechBubble, Component)
public:
    static constexpr float BOTTOM_SCREEN_CANVAS_HEIGHT_OFFSET = 10; // it stays that far from the top and the bottom
    static constexpr float CORNER_OFFSET = 2;

    ScrollviewSpeechBubble();
    ~ScrollviewSpeechBubble() override;

    // To the right of the target. Throws when the target isn't within the limiting area. The arrow points at the target
    // unless it is given one of its own.
    void ShowSpeechBubble(const RectTransform& inTargetRT, Shared<SwordBaseData> inSword,
                          const RectTransform* inLimitedRT, const RectTransform* inArrowRT);
    void close();

    // It closes by itself; whoever opened it leads on.
    const Observable<Unit>& OnPressLevelButtonAsObservable() const;
    const Observable<Unit>& OnPressFatigueButtonAsObservable() const;

protected:
    void awake() override;
    void update() override;

private:
    void leaveFor(MorvekScene inScene, Shared<SceneArguments> inArguments);
    void place(const Rect& inTarget, const Rect& inArrowTarget);
    bool isAvailable() const;
    void showLevel(const SwordMaster& inMaster);
    void showFalroLevel(const SwordMaster& inMaster);
    void showInjury();
    void showFatigue();

    Ref<MorvekButton> m_backgroundButton;
    Ref<RectTransform> m_speechBubbleRT, m_arrowRT;
    Ref<MorvekButton> m_levelButton, m_falroButton, m_repairButton, m_fatigueButton;
    Ref<MorvekMeter> m_levelMeter, m_falroMeter;
    Ref<MorvekLifeMeter> m_repairMeter;
    Ref<MorvekFatigueMeter> m_fatigueMeter;
    Ref<Text> m_levelCurrentText, m_levelAccumulatedText, m_falroSwordAmountText, m_repairText, m_injuryText;
    Ref<Text> m_fatigueText, m_fatigueTypeText, m_fatigueTimeText, m_fatigueRecoverText;

    Shared<SwordBaseData> m_currentSelectedSword;
    bool m_isCountingDown = false;
};

}
