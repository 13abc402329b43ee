#pragma once

#include "Engine/Animation/Tween.h"
#include "Scripts/Story/Script/AdvCast.h"

namespace Morvek {

// What moves in one step of a script. Each action starts its tweens at once, or sets their ends when its duration is 0;
// an object of a kind that it doesn't handle is left alone. Whatever still moves when this goes, stops.
class AdvMotion {
public:
    AdvMotion(AdvCast& inCast, AdvHandler& inFrame) : m_cast(inCast), m_frame(&inFrame) { }
    AdvMotion(const AdvMotion&) = delete;
    ~AdvMotion();

    // "fadein", "fadeout", "move", "scale" and "shake", in that order.
    void Start(AdvEntry inStep);
    // The effect "fade_color".
    void Tint(AdvEntry inEntry);
    // Done when everything has come to rest; at once when nothing was started.
    Task<> Wait(CancellationToken inToken) const;

private:
    void fade(const std::vector<AdvEntry>& inEntries, float inAlpha);
    void move(AdvEntry inEntry);
    void scale(AdvEntry inEntry);
    void shake(AdvEntry inEntry);
    // Makes a change over the entry's duration, with its ease.
    void run(AdvEntry inEntry, const std::function<Shared<Tween>(float inSeconds)>& inMake);

    AdvCast& m_cast;
    Ref<AdvHandler> m_frame;
    std::vector<Shared<Tween>> m_tweens;
};

}
