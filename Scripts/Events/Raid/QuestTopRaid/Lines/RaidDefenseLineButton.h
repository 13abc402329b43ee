/*
 * Declares the button of one defence line together with what its owner listens to: clicks, and a
 * pointer coming or going. The owner calls Initialize before any fade or move, as these use the
 * tween settings stored there. Fading in and unlocking are separate steps, so the owner can bring
 * in several buttons and release them together.
 */
#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidCircleSelectionController.h"
#include "Scripts/Events/Raid/QuestTopRaid/Lines/RaidQuestTopUISettings.h"
#include "Scripts/Records/Sorties/ControllerRaid.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

// One line of defence: how far its enemies are beaten back, and who has the upper hand. View: Line in the raid's
// folder.
class RaidDefenseLineButton final : public Component, public IPointerEnter, public IPointerExit {
    COMPONENT(RaidDefenseLineButton, Component)
public:
    using ColorSettings = RaidQuestTopUISettings::ColorSettings;
    using TweenSettings = RaidQuestTopUISettings::DefenseLineButtonTweenSettings;
    // Tells the listener which line is meant and how it stands, which is what
    // RaidCircleSelectionController::ActivateCircle takes. The members bear the names of their
    // types, hence the qualified types.
    struct MouseArgs {
        Morvek::DefenseLineType DefenseLineType;
        Morvek::DefenseLineStatus DefenseLineStatus;
    };

    void Initialize(const std::string& inHeader, const ControllerRaid::RField& inField,
                    const std::map<DefenseLineStatus, std::string>& inProgressStatus, DefenseLineType inType,
                    const ColorSettings& inColorSettings, const TweenSettings& inTweenSettings);
    // Changes the number alone, so it can follow a new percentage without the rest being set up
    // again.
    void SetProgress(int inPercent);

    // Returns the tween so that the caller can wait for it or chain it. The button remains locked
    // when it ends.
    Shared<Tween> FadeIn(int inDelayMultiplier) const;
    Shared<Tween> FadeOut() const;
    Shared<Tween> TweenY(float inEndY) const;
    void ToggleInteractable(bool inIsInteractable);
    void ToggleBackArrow(bool inIsShown);

    const Observable<Unit>& ButtonOnClickObservable() const;
    // Only while it can be pressed; a pointer that is there already is told as soon as it can be.
    const Observable<MouseArgs>& OnMouseEnterAsObservable() const { return m_mouseEnterSubject; }
    // Not paired with the enter signal: if the button is locked in between, no exit is sent.
    const Observable<Unit>& OnMouseExitAsObservable() const { return m_mouseExitSubject; }
    Color BackgroundColor() const;
    // Taken from the record in Initialize. Clicks carry no data, so this tells the owner which
    // field was pressed.
    int FieldId = 0;

    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;

private:
    void awake() override;
    void showStatus(const std::map<DefenseLineStatus, std::string>& inProgressStatus);
    void showBoss(Color inColor);
    void tellPointer();

    Ref<CanvasGroup> m_canvasGroup;
    Ref<Button> m_button;
    Ref<Image> m_buttonImage;
    Ref<Text> m_headerText;
    std::vector<Ref<Image>> m_circleImageArray; // one for each line
    Ref<Image> m_gradationImage, m_headerGlowImage;
    // Runs parallel to m_statusTextArray and must be at least as long, since showStatus uses the
    // same index for both.
    std::vector<Ref<Image>> m_statusImageArray;
    std::vector<Ref<Text>> m_statusTextArray;
    Ref<Text> m_progressText;
    Ref<GameObject> m_backArrowGO;
    Ref<GameObject> m_bossHeaderGO, m_bossFrameGO;
    Ref<Image> m_bossGlowImage;
    Ref<GameObject> m_hoverGO;

    TweenSettings m_tweenSettings;
    DefenseLineType m_defenseLineType {};
    DefenseLineStatus m_defenseLineStatus {};
    bool m_isMouseOver = false;
    // Held so that the endless movement can be stopped; null while the arrow is hidden.
    Shared<Tween> m_backArrowTween;
    Subject<MouseArgs> m_mouseEnterSubject;
    Subject<> m_mouseExitSubject;
};

}
