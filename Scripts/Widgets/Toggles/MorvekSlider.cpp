/*
 * Steps a slider by two buttons and settles with a vertical list around it who gets the finger. A
 * press on a button steps at once and is kept in m_heldButton; update repeats the step until the
 * finger lifts, the button is switched off or the slider is disabled. OnPotentialDrag notes the
 * value before the press, which OnBeginDrag restores when the list takes over and OnPointerUp
 * compares with.
 */
#include "Scripts/Widgets/Toggles/MorvekSlider.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Pointer/PointerStreams.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekSlider, m_sliderTypeEnum, m_plusButton, m_minusButton, m_numOfStep)

namespace {

constexpr double HOLD_SECONDS = 0.5; // until the repeating begins
constexpr double REPEAT_SECONDS = 0.1;

}

void MorvekSlider::awake()
{
    // Without a manager, a colour set or an entry for the type, the gauge keeps the colour it has.
    if (const Ref<ColorManager> colors = ColorManager::Instance(); colors && colors->MorvekColor) {
        const auto& list = colors->MorvekColor->SliderColorList();
        if (const auto found = Find(list, m_sliderTypeEnum, &MorvekColor::SliderData::SliderType))
            SetGaugeColor(found->Color);
    }
    if (m_plusButton)
        listenTo(*m_plusButton, m_numOfStep);
    if (m_minusButton)
        listenTo(*m_minusButton, -m_numOfStep);
    answer(Changed(), [this] { refreshButtons(); });
}

void MorvekSlider::onEnable()
{
    Slider::onEnable();
    refreshButtons();
}

void MorvekSlider::onDisable()
{
    Slider::onDisable();
    m_heldButton = nullptr; // it won't hear of the finger any more
}

void MorvekSlider::listenTo(Button& inButton, float inStep)
{
    const PointerStreams& pointer = PointerStreams::Of(inButton.GetGameObject());
    answer(pointer.Down(), [this, &inButton, inStep](const PointerEvent& event) {
        // Just the primary pointer counts, here and on release, so a second finger neither starts
        // nor ends a hold.
        if (!event.IsPrimary() || !inButton.IsInteractable())
            return;
        m_heldButton = &inButton;
        m_heldStep = inStep;
        // The timer is for the repeats; the first step is made right below.
        m_repeat.Start(HOLD_SECONDS + REPEAT_SECONDS, REPEAT_SECONDS);
        step(inStep);
    });
    answer(pointer.Up(), [this](const PointerEvent& event) {
        if (event.IsPrimary())
            m_heldButton = nullptr;
    });
}

// The handle sounds once, when it is let go: a volume is heard as it was chosen.
void MorvekSlider::OnPointerUp(PointerEvent& inEvent)
{
    Slider::OnPointerUp(inEvent);
    if (Value() != m_valueBeforePress)
        MorvekSoundManager::PlaySelectionSe();
}

Ref<ScrollView> MorvekSlider::listAround() const
{
    const auto list = GetGameObject().GetComponentInParents<ScrollView>();
    return list && list->IsVertical() ? list : nullptr;
}

void MorvekSlider::OnPotentialDrag(PointerEvent& inEvent)
{
    m_valueBeforePress = Value();
    const auto list = listAround();
    if (!list)
        return Slider::OnPotentialDrag(inEvent);
    // In a list, the list hears of the press in place of the base slider. If no click is possible
    // after that, the drag is the list's as well.
    list->OnPotentialDrag(inEvent);
    if (!inEvent.isClickPossible)
        inEvent.dragged = &list->GetGameObject();
}

void MorvekSlider::OnBeginDrag(PointerEvent& inEvent)
{
    const bool isOnButton = inEvent.pressed != &GetGameObject();
    // Past half a second the button is repeating, and a finger that slides no longer scrolls.
    const bool isHeld = isOnButton && Time::Now() - inEvent.pressTime > HOLD_SECONDS;
    const Vec2 way = inEvent.position - inEvent.pressPosition;
    const auto list = listAround();
    // A way of (3, 8) scrolls; (8, 3) and the tie (5, 5) don't.
    if (list && !isHeld && std::abs(way.y) > std::abs(way.x)) {
        // The press may already have stepped or moved the handle; scrolling takes that back.
        SetValue(m_valueBeforePress);
        inEvent.dragged = &list->GetGameObject();
        list->OnBeginDrag(inEvent);
    } else if (isOnButton) {
        inEvent.dragged = inEvent.pressed; // a finger that trembles there doesn't move the handle
    }
}

void MorvekSlider::update()
{
    if (!m_heldButton || !m_repeat.TakeStep())
        return;
    // A step may reach the end and switch its own button off, as from 9 to 10 with a maximum of
    // 10. The hold ends there and needs a new press.
    if (m_heldButton->IsInteractable())
        step(m_heldStep);
    else
        m_heldButton = nullptr;
}

void MorvekSlider::step(float inStep)
{
    MorvekSoundManager::PlaySelectionSe();
    SetValue(Value() + inStep);
}

void MorvekSlider::refreshButtons()
{
    if (m_plusButton)
        m_plusButton->SetInteractable(!m_isFixed && Value() < Max());
    // Minus stops at 0 even if the minimum is lower: with -5 to 5 it is off from 0 down.
    if (m_minusButton)
        m_minusButton->SetInteractable(!m_isFixed && Value() > 0 && Value() > Min());
}

void MorvekSlider::UpdateSlider(float inMinValue, float inMaxValue, float inValue)
{
    m_isFixed = false;
    SetInteractable(true);
    SetWithoutNotify(inMinValue, inMaxValue, inValue);
    // The silent change doesn't reach the answer to Changed, so the buttons are refreshed here.
    refreshButtons();
}

void MorvekSlider::SetFixedValue(float inMinValue, float inMaxValue, float inValue)
{
    UpdateSlider(inMinValue, inMaxValue, inValue);
    // Set after UpdateSlider, which clears it. The flag keeps both buttons off in later refreshes
    // too, such as the one in onEnable.
    m_isFixed = true;
    SetInteractable(false);
    refreshButtons();
}

void MorvekSlider::SetGaugeColor(Color inColor)
{
    m_sliderTypeEnum = MorvekColorSliderEnum::Empty; // a slider that wakes later keeps this colour
    Gauge()->SetColor(inColor);
}

}
