#pragma once

#include "Scripts/Common/Popups/AbstractPopup.h"

namespace Morvek {

struct ScrollEffectConstants {
    enum class AnimationType { Expedition, Duty, Composition }; // the last is a training journey
    enum class SituationType { Start, Finish };
};

struct ScrollEffectAnimationArguments final : AbstractPopupArguments {
    using AnimationType = ScrollEffectConstants::AnimationType;
    using SituationType = ScrollEffectConstants::SituationType;

    ScrollEffectAnimationArguments(AnimationType inType, SituationType inSituation, int inPartyId = 0)
        : Type(inType), Situation(inSituation), PartyId(inPartyId)
    {
    }
    AnimationType Type;
    SituationType Situation;
    int PartyId; // from 0, of an expedition
};

// A scroll unrolls and tells that something begins or ends. There is none to show yet: it is over as soon as it begins.
class ScrollEffectAnimation {
public:
    static Task<> Play(Shared<ScrollEffectAnimationArguments>, CancellationToken) { return {}; }
};

}
