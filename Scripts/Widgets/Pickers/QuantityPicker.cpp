/*
 * Lets a count be chosen by slider or by buttons, with the slider holding the only copy of it.
 * Buttons go through setQuantityCount and drags through the slider's Changed stream; both end in
 * onValueChanged, which rewrites the text and locks the button at either end. Initialize connects
 * these once, and InitializeValue then sets the range and starts the count again.
 */
#include "Scripts/Widgets/Pickers/QuantityPicker.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Pointer/PointerStreams.h"
#include "Engine/UI/Text.h"
#include "Scripts/Widgets/Lists/ListScroll.h"

namespace Morvek {

VIEW(QuantityPickerSlider, m_pageScroll)
VIEW(QuantityPicker, m_quantityNumText, m_maxNumText, m_addButton, m_subButton, m_slider, m_enableLongPush, m_pressTime,
     m_repeatTime)

void QuantityPickerSlider::Initialize(ListScroll& inPageScroll) { m_pageScroll = &inPageScroll; }

void QuantityPickerSlider::OnPointerDown(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    Slider::OnPointerDown(inEvent);
    // The page list is held still from press to release, so a drag along the slider doesn't swipe
    // the page too.
    if (m_pageScroll)
        m_pageScroll->CanMoveFlag = false;
}

void QuantityPickerSlider::OnPointerUp(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    Slider::OnPointerUp(inEvent);
    if (m_pageScroll)
        m_pageScroll->CanMoveFlag = true;
}

void QuantityPicker::Initialize()
{
    answer(m_slider->Changed(), [this] { onValueChanged(); });
    initializeButtonOperation(*m_addButton, ADD_VALUE);
    initializeButtonOperation(*m_subButton, -SUB_VALUE);
}

void QuantityPicker::initializeButtonOperation(Button& inButton, int inStep)
{
    // Either clicks or the timer drive a button, not both, or a tap would count twice.
    if (!m_enableLongPush) {
        answer(inButton.Clicked(), [this, inStep] { setQuantityCount(Value() + inStep); });
        return;
    }
    const PointerStreams& pointer = PointerStreams::Of(inButton.GetGameObject());
    const auto isPrimary = [](const PointerEvent& event) { return event.IsPrimary(); };
    answer(pointer.Down().Where(isPrimary), [this, inStep] {
        // Both buttons share one timer, so the step of the last one pressed is kept for update and
        // for the release.
        m_heldStep = inStep;
        m_repeat.Start(m_pressTime, m_repeatTime);
    });
    answer(pointer.Up().Where(isPrimary), [this] {
        // A release before the first repeat is a tap and makes its one step here. After a repeat,
        // or once the timer was stopped by disabling, it adds nothing.
        if (m_repeat.IsRunning() && !m_repeat.HasStepped())
            setQuantityCount(Value() + m_heldStep);
        m_repeat.Stop();
    });
}

void QuantityPicker::update()
{
    if (m_repeat.TakeStep())
        setQuantityCount(Value() + m_heldStep);
}

void QuantityPicker::InitializeValue(int inMaxValue)
{
    // The range comes before the count, since onValueChanged compares the count with the slider's
    // ends. With a maximum of 1, both buttons are locked.
    m_slider->SetRange(MIN_VALUE, float(inMaxValue));
    m_maxNumText->SetText(std::to_string(inMaxValue));
    m_slider->GetGameObject().SetActive(inMaxValue > MIN_VALUE);
    setQuantityCount(MIN_VALUE);
}

void QuantityPicker::setQuantityCount(int inCount)
{
    m_slider->SetValue(float(inCount));
    // Called directly too, so that text and buttons are refreshed even if the slider's value stays
    // the same.
    onValueChanged();
}

void QuantityPicker::onValueChanged()
{
    m_quantityNumText->SetText(std::to_string(Value()));
    m_subButton->SetInteractable(Value() > int(m_slider->Min()));
    m_addButton->SetInteractable(Value() < int(m_slider->Max()));
}

// Relies on onValueChanged, which locks the add button at the slider's maximum.
bool QuantityPicker::isValueMax() const { return !m_addButton->IsInteractableSelf(); }
Color QuantityPicker::NumeratorColor() const { return m_quantityNumText->GetColor(); }
void QuantityPicker::SetNumeratorColor(Color inColor) { m_quantityNumText->SetColor(inColor); }
Color QuantityPicker::DenominatorColor() const { return m_maxNumText->GetColor(); }
void QuantityPicker::SetDenominatorColor(Color inColor) { m_maxNumText->SetColor(inColor); }

}
