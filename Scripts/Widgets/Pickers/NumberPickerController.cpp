/*
 * Keeps a number within bounds and shows it digit by digit. Step buttons and the dial both end in
 * SetValue, which clamps, stores the value, rewrites the digit texts and relocks the buttons. The
 * dial first asks GetMinMaxDigit what a place may take and writes its choice into that place's
 * text; SetTextToNum then reads the texts back into a value. Initialize sets the bounds before the
 * value, because SetValue clamps against them.
 */
#include "Scripts/Widgets/Pickers/NumberPickerController.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"
#include "Scripts/Widgets/Pickers/NumberPickerFlick.h"
#include "Scripts/Widgets/Pickers/NumberPickerLongPress.h"

namespace Morvek {

VIEW(NumberPickerDigit, DigitText, DigitButton, UpButton, DownButton)
VIEW(NumberPickerController, m_digits)

namespace {

constexpr std::array PLACE_VALUES {1, 10, 100};

// Division drops the lower places and the remainder drops the higher ones: 347 at place 1 becomes
// 34, then 4.
int digitOf(int inValue, int inPlace) { return inValue / PLACE_VALUES.at(size_t(inPlace)) % 10; }

// 0 has none.
int getNumDigits(int inValue)
{
    return int(std::ranges::count_if(PLACE_VALUES, [inValue](int placeValue) { return inValue >= placeValue; }));
}

NumberPickerLongPress& stepsOf(const MorvekNormalButton& inButton)
{
    return *inButton.GetComponent<NumberPickerLongPress>();
}

void updateButtonState(MorvekNormalButton& inButton, bool inIsActive)
{
    if (inButton.IsInteractableSelf() == inIsActive)
        return; // a button that is held keeps its pressed colour
    inButton.SetInteractable(inIsActive);
    // The long press takes pointer events itself, so it is switched along with the button.
    stepsOf(inButton).SetEnabled(inIsActive);
}

}

void NumberPickerDigit::SetButtonActive(bool inCanGoUp, bool inCanGoDown)
{
    updateButtonState(*UpButton, inCanGoUp);
    updateButtonState(*DownButton, inCanGoDown);
}

NumberPickerController& NumberPickerController::Create(GameObject& inPrefab, GameObject& inParent, Vec3 inPosition)
{
    GameObject& made = ObjectUtil::InstantiatePrefabToObject(inPrefab, inParent);
    made.SetActive(false);
    made.GetTransform().SetLocalPosition(inPosition);
    return *made.GetComponent<NumberPickerController>();
}

void NumberPickerController::awake()
{
    for (int place = 0; place < DIGIT_LENGTH; ++place) {
        const NumberPickerDigit& digit = *m_digits.at(size_t(place));
        // A step is worth its whole place and carries into the higher ones: 95 with a step up in
        // the tens becomes 105, or the maximum if that is lower.
        const int step = PLACE_VALUES[size_t(place)];
        answer(stepsOf(*digit.UpButton).OnPointerClickObservable(), [this, step] { SetValue(Value() + step); });
        answer(stepsOf(*digit.DownButton).OnPointerClickObservable(), [this, step] { SetValue(Value() - step); });
        GetComponent<NumberPickerFlick>()->Watch(*digit.DigitButton, place);
    }
}

void NumberPickerController::Initialize(int inInitValue, int inMinValue, int inMaxValue, int inDigitLength)
{
    m_minValue = std::clamp(inMinValue, MIN, MAX);
    m_maxValue = std::clamp(inMaxValue, m_minValue, MAX);
    for (int place = 0; place < DIGIT_LENGTH; ++place)
        m_digits.at(size_t(place))->GetGameObject().SetActive(place < inDigitLength);
    SetValue(inInitValue);
    GetGameObject().SetActive(true);
}

void NumberPickerController::SetupTouchAndFlickCircle(NumberPickerTouchAndFlickCircle& inCircle)
{
    GetComponent<NumberPickerFlick>()->SetCircle(inCircle);
}

void NumberPickerController::SetValue(int inValue)
{
    m_updateValue.Set(std::clamp(inValue, m_minValue, m_maxValue));
    for (int place = 0; place < DIGIT_LENGTH; ++place)
        DigitText(place).SetText(std::to_string(digitOf(Value(), place)));
    UpdateButton();
}

void NumberPickerController::SetPickerEnabled(bool inIsEnabled)
{
    for (const Ref<NumberPickerDigit>& digit : m_digits) {
        digit->SetButtonActive(inIsEnabled, inIsEnabled);
        digit->DigitButton->SetEnabled(inIsEnabled);
    }
    GetComponent<NumberPickerFlick>()->SetEnabled(inIsEnabled);
}

void NumberPickerController::UpdateButton()
{
    for (int place = 0; place < DIGIT_LENGTH; ++place) {
        // With a maximum of 45, the hundreds stay locked in both directions, even while the value
        // could still go down.
        const bool isInUse = place < getNumDigits(m_maxValue);
        m_digits[size_t(place)]->SetButtonActive(isInUse && Value() < m_maxValue, isInUse && Value() > m_minValue);
    }
}

Text& NumberPickerController::DigitText(int inPlace) const { return *m_digits.at(size_t(inPlace))->DigitText; }

std::pair<int, int> NumberPickerController::GetMinMaxDigit(int inPlace) const
{
    const int length = inPlace + 1; // of a number that begins at this place
    const int minLength = getNumDigits(m_minValue);
    // With minimum 25 and value 40, both numbers begin in the tens, so the tens go no lower than
    // 2. At 140 they may be 0, since the hundreds keep the number above the minimum.
    const bool leadsLikeMin = length == minLength && length == getNumDigits(Value());
    const bool isAtMin = length <= minLength && Value() <= m_minValue;

    // A higher place that is below the maximum's frees this one up to 9. With maximum 120, the
    // ones reach 9 at value 110, as 1 is less than 2 in the tens; at 120 they stop at 0.
    bool hasRoomAbove = false;
    for (int above = inPlace + 1; above < DIGIT_LENGTH; ++above)
        hasRoomAbove = hasRoomAbove || digitOf(Value(), above) < digitOf(m_maxValue, above);
    return {leadsLikeMin || isAtMin ? digitOf(m_minValue, inPlace) : 0,
            hasRoomAbove ? 9 : digitOf(m_maxValue, inPlace)};
}

void NumberPickerController::SetTextToNum()
{
    int value = 0;
    // Hidden columns count too, as SetValue writes their texts as well. The texts must be numbers,
    // or std::stoi throws.
    for (int place = 0; place < DIGIT_LENGTH; ++place)
        value += std::stoi(DigitText(place).GetText()) * PLACE_VALUES[size_t(place)];
    SetValue(value);
    MorvekSoundManager::PlaySelectionSe();
}

}
