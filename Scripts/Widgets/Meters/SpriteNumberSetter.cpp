/*
 * Shows a number as a row of digit sprites. SetNum stores the digits as text and show() deals them
 * out to the images; SetPointAnimation calls SetNum once a frame.
 */
#include "Scripts/Widgets/Meters/SpriteNumberSetter.h"

#include "Engine/Core/Time.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(SpriteNumberList, m_spriteNumberArray)
VIEW(SpriteNumberSetter, m_imageArray, m_spriteNumberList)

Ref<Sprite> SpriteNumberList::GetSpriteNumber(int inDigit) const
{
    return size_t(inDigit) < m_spriteNumberArray.size() ? m_spriteNumberArray[size_t(inDigit)] : nullptr;
}

void SpriteNumberSetter::SetNum(int inNum)
{
    m_digits = std::to_string(std::max(inNum, 0));
    show();
}

void SpriteNumberSetter::show()
{
    for (size_t i = 0; i < m_imageArray.size(); ++i) {
        // With three images, 42 hides the third and 12345 shows 123. Before the first SetNum there
        // are no digits, so every image is hidden.
        m_imageArray[i]->GetGameObject().SetActive(i < m_digits.size());
        if (i < m_digits.size())
            m_imageArray[i]->SetSprite(m_spriteNumberList->GetSpriteNumber(m_digits[i] - '0'));
    }
}

Task<> SpriteNumberSetter::SetPointAnimation(float inAnimationTime, int inFinishPoint, int inStartPoint,
                                             CancellationToken inToken)
{
    // Ends the count when the caller cancels or this component is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    float seconds = 0;
    do {
        seconds += Time::Delta();
        // Is 1 once the time is up, so the last round shows the finish exactly. A time of 0 goes
        // straight there without dividing by it.
        const double part = seconds < inAnimationTime ? seconds / inAnimationTime : 1;
        SetNum(int(std::lerp(double(inStartPoint), double(inFinishPoint), part)));
        co_await NextFrame(linked.Token());
    } while (seconds < inAnimationTime);
}

}
