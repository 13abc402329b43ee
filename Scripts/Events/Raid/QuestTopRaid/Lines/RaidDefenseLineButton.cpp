/*
 * Drives the button of one defence line: its look from the field's record, its fades and moves,
 * and its reports of the pointer. It starts invisible and locked; Initialize fills it, FadeIn
 * makes it visible, and ToggleInteractable has to unlock it separately. A click locks it again.
 * Pointer events pass through the same lock, while m_isMouseOver remembers the pointer even when
 * nothing is reported.
 */
#include "Scripts/Events/Raid/QuestTopRaid/Lines/RaidDefenseLineButton.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(RaidDefenseLineButton, m_canvasGroup, m_button, m_buttonImage, m_headerText, m_circleImageArray, m_gradationImage,
     m_headerGlowImage, m_statusImageArray, m_statusTextArray, m_progressText, m_backArrowGO, m_bossHeaderGO,
     m_bossFrameGO, m_bossGlowImage, m_hoverGO)

namespace {

constexpr Color OTHER_STATUS {0.5f, 0.5f, 0.5f, 1};
constexpr float ARROW_FROM_X = -50, ARROW_TO_X = -30, ARROW_SECONDS = 2;

// Fades to transparent and back without end, starting from the alpha the image has now. The
// setting's value is the time of one direction.
void glow(const Ref<Image>& inImage, const TweenSetting& inSetting)
{
    Tweens::Fade(*inImage, 0, inSetting.Value)->SetEase(inSetting.Ease)->SetLoops(-1, LoopType::Yoyo);
}

}

void RaidDefenseLineButton::awake()
{
    m_canvasGroup->SetInteractable(false);
    m_canvasGroup->SetAlpha(0);
    // Against a second tap. The scene allows the next one.
    answer(m_button, [this] {
        m_canvasGroup->SetInteractable(false);
        m_hoverGO->SetActive(false);
    });
}

void RaidDefenseLineButton::Initialize(const std::string& inHeader, const ControllerRaid::RField& inField,
                                       const std::map<DefenseLineStatus, std::string>& inProgressStatus,
                                       DefenseLineType inType, const ColorSettings& inColorSettings,
                                       const TweenSettings& inTweenSettings)
{
    // Stored before anything else because showBoss reads the glow's timing from it. In the same
    // way the status must be set before showStatus compares with it.
    m_tweenSettings = inTweenSettings;
    FieldId = inField.field_id;
    m_defenseLineType = inType;
    m_defenseLineStatus = inField.progress;
    m_headerText->SetText(inHeader);
    m_headerText->SetFontMaterial(inColorSettings.textMaterial);
    SetProgress(inField.percent);
    // One ring image per line, and only that of this line stays on. The type must have an image of
    // its own, since at() below throws otherwise.
    for (size_t line = 0; line < m_circleImageArray.size(); ++line)
        m_circleImageArray[line]->GetGameObject().SetActive(line == size_t(inType));
    m_circleImageArray.at(size_t(inType))->SetColor(inColorSettings.circleColor);
    m_gradationImage->SetColor(inColorSettings.gradationColor);
    showStatus(inProgressStatus);

    const bool isBoss = inField.enemy_type == EnemyType::Boss;
    m_bossFrameGO->SetActive(isBoss);
    m_bossHeaderGO->SetActive(isBoss);
    if (isBoss)
        showBoss(inColorSettings.bossFrameColor);
}

void RaidDefenseLineButton::showStatus(const std::map<DefenseLineStatus, std::string>& inProgressStatus)
{
    for (size_t cell = 0; cell < m_statusTextArray.size(); ++cell) {
        // The cells begin at status value 1: cell 0 stands for 1, cell 1 for 2. Value 0 has no
        // cell, so with it all cells are dimmed.
        const auto status = DefenseLineStatus(cell + 1);
        const auto text = Find(inProgressStatus, status);
        m_statusTextArray[cell]->SetText(text ? *text : "");
        if (status == m_defenseLineStatus)
            continue;
        // Halves the colour that is there and keeps its alpha: 0.8 becomes 0.4. Nothing restores
        // it, so a second Initialize on the same button would dim again, to 0.2.
        m_statusImageArray.at(cell)->SetColor(m_statusImageArray[cell]->GetColor() * OTHER_STATUS);
        m_statusTextArray[cell]->SetColor(m_statusTextArray[cell]->GetColor() * OTHER_STATUS);
    }
}

void RaidDefenseLineButton::showBoss(Color inColor)
{
    m_bossGlowImage->SetColor(inColor);
    glow(m_headerGlowImage, m_tweenSettings.bossGlowFade);
    glow(m_bossGlowImage, m_tweenSettings.bossGlowFade);
}

void RaidDefenseLineButton::SetProgress(int inPercent)
{
    // The sign is set smaller than the number: 45 gives "45<size=70%>%</size>".
    m_progressText->SetText(Format("{}<size=70%>%</size>", inPercent));
}

Shared<Tween> RaidDefenseLineButton::FadeIn(int inDelayMultiplier) const
{
    const Shared<Tween> fade = RaidQuestTopUISettings::CreateFadeTween(*m_canvasGroup, m_tweenSettings.fadeIn, 1);
    // The multiplier staggers a row of buttons. With a delay of 0.1, multipliers 0, 1 and 2 start
    // at 0, 0.1 and 0.2.
    fade->SetDelay(m_tweenSettings.fadeInDelay * float(inDelayMultiplier));
    return fade;
}

Shared<Tween> RaidDefenseLineButton::FadeOut() const
{
    // Locked at once, not at the end of the fade, so a button that is vanishing takes no more
    // clicks.
    m_canvasGroup->SetInteractable(false);
    return RaidQuestTopUISettings::CreateFadeTween(*m_canvasGroup, m_tweenSettings.fadeOut, 0);
}

Shared<Tween> RaidDefenseLineButton::TweenY(float inEndY) const
{
    const Shared<Tween> move = Tweens::MoveAnchoredY(GetRectTransform(), inEndY, m_tweenSettings.moveUpDown.Value);
    move->SetEase(m_tweenSettings.moveUpDown.Ease);
    return move;
}

void RaidDefenseLineButton::ToggleInteractable(bool inIsInteractable)
{
    m_canvasGroup->SetInteractable(inIsInteractable);
    m_canvasGroup->SetBlockingTouches(inIsInteractable);
    // A resting pointer causes no new enter event, so the one remembered is reported here. The
    // group must already be unlocked, or tellPointer would return without a word.
    if (inIsInteractable && m_isMouseOver)
        tellPointer();
}

void RaidDefenseLineButton::ToggleBackArrow(bool inIsShown)
{
    // The tween loops forever and has to be killed by hand. Otherwise a second call would leave
    // two of them moving the same arrow.
    if (const Shared<Tween> old = std::exchange(m_backArrowTween, {}))
        old->Kill();
    m_backArrowGO->SetActive(inIsShown);
    if (!inIsShown)
        return;
    RectTransform& arrow = m_backArrowGO->GetRectTransform();
    // A killed tween leaves the arrow wherever it was. Setting x back gives the new one its full
    // way from -50 to -30; y stays untouched.
    arrow.SetAnchoredPosition({ARROW_FROM_X, arrow.AnchoredPosition().y});
    m_backArrowTween = Tweens::MoveAnchoredX(arrow, ARROW_TO_X, ARROW_SECONDS);
    m_backArrowTween->SetEase(Ease::InOutSine)->SetLoops(-1, LoopType::Yoyo);
}

const Observable<Unit>& RaidDefenseLineButton::ButtonOnClickObservable() const { return m_button->Clicked(); }
Color RaidDefenseLineButton::BackgroundColor() const { return m_buttonImage->GetColor(); }

void RaidDefenseLineButton::OnPointerEnter(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    // Noted even while the button is locked, because ToggleInteractable needs it later.
    m_isMouseOver = true;
    tellPointer();
}

void RaidDefenseLineButton::tellPointer()
{
    if (!CanvasGroup::IsInteractable(GetGameObject()))
        return;
    m_hoverGO->SetActive(true);
    m_mouseEnterSubject.Send({m_defenseLineType, m_defenseLineStatus});
}

void RaidDefenseLineButton::OnPointerExit(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    // Memory and highlight are cleared in either case, but the exit is sent only while the button
    // is unlocked. After a click has locked it, the pointer leaves silently.
    m_isMouseOver = false;
    m_hoverGO->SetActive(false);
    if (CanvasGroup::IsInteractable(GetGameObject()))
        m_mouseExitSubject.Send();
}

}
