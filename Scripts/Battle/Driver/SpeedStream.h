#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class Sequence;
class Tween;
}

namespace Morvek {

// The pace of a battle: 1, 1.7 or 2. What it drives follows a change at once. The game's clock is never scaled, so a
// plain Delay stays as long as it is.
class SpeedStream {
public:
    SpeedStream(const ObservableValue<float>& inSpeed) : m_speed(&inSpeed) { } // which outlives the battle
    static SpeedStream OfPlayerSetting();

    float Value() const { return m_speed->Value(); }
    // Hears the present speed at once.
    Subscription Subscribe(Object& inOwner, std::function<void(const float&)> inReceive) const;

    // For as long as it lives; none is ignored.
    void Drive(const Ref<Animator>& inAnimator) const;
    // Until it ends. Not for a part of a sequence, which follows the sequence.
    Shared<Tween> Drive(Shared<Tween> inTween) const;
    // An empty one that is driven, and ends with its owner.
    Shared<Sequence> MakeSequence(Object& inOwner) const;
    // For so many seconds at speed 1.
    Task<> Wait(float inSeconds, CancellationToken inToken) const;

private:
    const ObservableValue<float>* m_speed;
};

}
