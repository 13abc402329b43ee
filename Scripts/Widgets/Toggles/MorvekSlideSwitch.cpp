/*
 * Keeps a state and slides its look after it. Presses go through SetValue, which tells the
 * listeners of a real change; both setters end in SetValueWithoutNotify, which alone writes the
 * state and the look.
 */
#include "Scripts/Widgets/Toggles/MorvekSlideSwitch.h"

#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(MorvekSlideSwitch, m_isOn, m_enabledColor, m_disabledColor, m_clickableArea, m_handleRT, m_enabledImage,
     m_enabledTextGO, m_disabledTextGO)

void MorvekSlideSwitch::awake()
{
    // Brings the look in line with the stored state at once, and tells nobody.
    SetValueWithoutNotify(m_isOn, true);
    answer(m_clickableArea, [this] { SetValue(!m_isOn, false); });
}

void MorvekSlideSwitch::SetValue(bool inValue, bool inImmediately)
{
    if (inValue != m_isOn)
        m_onChangedSubject.Send(inValue);
    SetValueWithoutNotify(inValue, inImmediately);
}

void MorvekSlideSwitch::SetValueWithoutNotify(bool inValue, bool inImmediately)
{
    m_isOn = inValue;
    m_enabledTextGO->SetActive(inValue);
    m_disabledTextGO->SetActive(!inValue);
    // An unfinished tween would go on writing the old colour and position over the new ones.
    if (m_tween)
        m_tween->Kill();

    // In a parent 80 wide the handle goes to 40 or -40.
    const float x = m_handleRT->Parent()->AsRect()->Size().x * (inValue ? 0.5f : -0.5f);
    const Color color = inValue ? m_enabledColor : m_disabledColor;
    if (inImmediately) {
        m_enabledImage->SetColor(color);
        RectTransformExtensions::SetAnchorPosX(*m_handleRT, x);
        return;
    }
    // Reads the colour shown now, as a killed tween may have left it halfway.
    const Shared<Tween> recolor =
        Tweens::To<Color>([this] { return m_enabledImage->GetColor(); },
                          [this](Color now) { m_enabledImage->SetColor(now); }, color, TWEEN_DURATION);
    // One after the other, 0.12 seconds in all.
    m_tween = Tweens::MakeSequence();
    m_tween->Append(recolor->SetEase(Ease::InExpo));
    m_tween->Append(Tweens::MoveAnchoredX(*m_handleRT, x, TWEEN_DURATION)->SetEase(Ease::OutExpo));
    m_tween->SetTarget(this);
}

}
