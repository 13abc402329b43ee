/*
 * Lets a finger choose one digit for a place of a number picker. Open borrows the picker and its
 * digit text, marks the digits that can't be chosen and registers a way back. From the next frame
 * on, update finds the digit under the pointer and previews it in the picker's own text. When the
 * touch ends on a digit, the picker reads its texts as the new value; otherwise the old digit is
 * back already. Hiding the dial runs onDisable, which removes the way back and lets go of the
 * picker.
 */
#include "Scripts/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"

#include "Engine/Core/Time.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Pointer/HitArea.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/FirstTouch.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/Widgets/Pickers/NumberPickerController.h"

namespace Morvek {

VIEW(NumberPickerTouchAndFlickCircle, m_backdrop, m_moveCircle, m_dialArea, m_centreArea, m_selectOn, m_selectOff,
     m_centreText)

namespace {

constexpr std::array DIGIT_OF_SECTOR {7, 6, 5, 4, 3, 2, 1, 0, 9, 8}; // anticlockwise, from the left

}

void NumberPickerTouchAndFlickCircle::Open(NumberPickerController& inController, int inPlace, bool inIsButtonMode)
{
    m_controller = &inController;
    m_num = &inController.DigitText(inPlace);
    // Kept before the first call of show, which falls back on it whenever no digit is chosen.
    m_oldSelectNum = std::stoi(m_num->GetText());
    m_isButtonMode = inIsButtonMode;
    m_openedFrame = Time::Frame();

    // The digit and the dial may lie on different canvases, so the position goes through screen
    // pixels into the space of the circle's parent.
    const Vec2 pixel = Canvas::Of(m_num->GetGameObject())->ToScreen(m_num->GetTransform().Position());
    m_moveCircle->SetLocalPosition(Canvas::PointIn(*m_moveCircle->Parent()->AsRect(), pixel));
    const auto [min, max] = inController.GetMinMaxDigit(inPlace);
    for (int digit = 0; const Ref<GameObject>& mark : m_selectOff) {
        // The present digit is marked as well, so lifting on it counts as no choice.
        // digitUnderPointer reads these marks instead of the bounds.
        mark->SetActive(digit < min || digit > max || digit == m_oldSelectNum);
        ++digit;
    }
    show({});
    GetGameObject().SetActive(true);
    // Going back closes the dial alone, without a change.
    m_backActionId = MorvekHistoryManager::PushAction([this] {
        show({});
        GetGameObject().SetActive(false);
    });
}

void NumberPickerTouchAndFlickCircle::onDisable()
{
    // The tap that closes it may have opened a page with a way back of its own, and hidden the page of this one.
    MorvekHistoryManager::RemoveAction(m_backActionId);
    m_controller = nullptr; // or it would stand open there later
}

void NumberPickerTouchAndFlickCircle::SetScale(float inScale) { m_moveCircle->SetLocalScale({inScale, inScale, 1}); }
void NumberPickerTouchAndFlickCircle::SetBackgroundMask(bool inIsShown) { m_backdrop->SetEnabled(inIsShown); }

void NumberPickerTouchAndFlickCircle::update()
{
    using Phase = EventSystem::Touch::Phase;
    if (Time::Frame() == m_openedFrame)
        return; // the end of the tap that opened it doesn't close it
    if (!m_controller || !m_controller->GetGameObject().IsActive()) {
        GetGameObject().SetActive(false);
        return;
    }
    const EventSystem::Touch* const touch = FirstTouch();
    // Without a touch, a dial opened by a held finger has lost it and closes; in button mode it
    // goes on waiting for the next tap.
    const bool isCancelled = touch ? touch->phase == Phase::Cancelled : !m_isButtonMode;
    const std::optional<int> digit = isCancelled ? std::nullopt : digitUnderPointer();
    show(digit);
    if (!isCancelled && !(touch && touch->phase == Phase::Ended))
        return;
    // show has to come first: SetTextToNum takes the value from the text that it has just written.
    if (digit)
        m_controller->SetTextToNum();
    GetGameObject().SetActive(false);
}

std::optional<int> NumberPickerTouchAndFlickCircle::digitUnderPointer() const
{
    const Vec2 point = Canvas::PointIn(*m_moveCircle, EventSystem::LastPosition());
    const Vec2 world = m_moveCircle->PointToWorld(point).XY();
    // In finger mode the direction counts at any distance, so a finger that runs past the dial
    // still chooses.
    if (m_centreArea->Contains(world) || (m_isButtonMode && !m_dialArea->Contains(world)))
        return {};
    // The angle becomes a fraction of a turn from 0 to 1, starting at the left. Straight up gives
    // 0.75, so sector 7 and digit 0; exactly left can give 1, so index 10, which the remainder
    // wraps to 0.
    const double turns = std::atan2(double(point.y), double(point.x)) / (2 * std::numbers::pi) + 0.5;
    const int digit = DIGIT_OF_SECTOR[size_t(turns * DIGIT_OF_SECTOR.size()) % DIGIT_OF_SECTOR.size()];
    if (m_selectOff.at(size_t(digit))->IsActiveSelf())
        return {};
    return digit;
}

void NumberPickerTouchAndFlickCircle::show(std::optional<int> inDigit)
{
    for (int digit = 0; const Ref<GameObject>& highlight : m_selectOn)
        highlight->SetActive(inDigit == digit++);
    const std::string text = std::to_string(inDigit.value_or(m_oldSelectNum));
    m_num->SetText(text);
    if (m_centreText)
        m_centreText->SetText(text);
}

}
