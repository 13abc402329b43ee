/*
 * Decides from a press on a digit how the dial opens. Watch records the press, and update opens
 * the dial in finger mode once the press has lasted or travelled far enough. A press that is still
 * pending when it ends is a tap, and the click that follows opens the dial in button mode. Opening
 * clears the press, so one press can't open it both ways.
 */
#include "Scripts/Widgets/Pickers/NumberPickerFlick.h"

#include "Engine/Core/Time.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Engine/UI/Pointer/PointerStreams.h"
#include "Scripts/Widgets/Pickers/NumberPickerController.h"
#include "Scripts/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"

namespace Morvek {

VIEW(NumberPickerFlick, m_touchAndFlickCircle)

namespace {

constexpr double TIME_FLICK_CHK = 0.25; // seconds
constexpr float DIST_CHK_THRESHOLD = 30;
constexpr float DIST_OUT_OF_RANGE = 50;

}

void NumberPickerFlick::SetCircle(NumberPickerTouchAndFlickCircle& inCircle) { m_touchAndFlickCircle = &inCircle; }

void NumberPickerFlick::Watch(Button& inDigitButton, int inPlace)
{
    const PointerStreams& streams = PointerStreams::Of(inDigitButton.GetGameObject());
    answer(streams.Down(), [this, inPlace](const PointerEvent& event) {
        if (event.IsPrimary() && IsEnabled())
            m_press = Press {inPlace, pointer(), Time::Now(), false};
    });
    answer(streams.Up(), [this](const PointerEvent& event) {
        // An empty m_press here means that the dial has already opened or that no press was
        // recorded, so the click is ignored.
        if (event.IsPrimary())
            m_isTap = std::exchange(m_press, {}).has_value();
    });
    answer(inDigitButton.Clicked(), [this, inPlace] {
        if (m_isTap)
            open(inPlace, true);
    });
}

Vec2 NumberPickerFlick::pointer() const { return Canvas::PointIn(GetRectTransform(), EventSystem::LastPosition()); }

void NumberPickerFlick::update()
{
    if (!m_press)
        return;
    const float distance = (pointer() - m_press->start).Length();
    m_press->isFlick = m_press->isFlick || distance >= DIST_CHK_THRESHOLD;
    // Held within 30 of its start, a press opens after 0.25 seconds; once it has gone 30, it opens
    // at 50 and the time no longer matters.
    if (m_press->isFlick ? distance >= DIST_OUT_OF_RANGE : Time::Now() - m_press->time >= TIME_FLICK_CHK)
        open(m_press->place, false);
}

void NumberPickerFlick::open(int inPlace, bool inIsButtonMode)
{
    m_press.reset();
    if (m_touchAndFlickCircle && IsEnabled())
        m_touchAndFlickCircle->Open(*GetComponent<NumberPickerController>(), inPlace, inIsButtonMode);
}

}
