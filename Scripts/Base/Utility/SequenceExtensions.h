#pragma once

#include "Engine/Animation/Tween.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Several tweens at once for a sequence, which is returned.
class SequenceExtensions {
public:
    static Sequence* InsertRange(Sequence* inSequence, float inPosition, const std::vector<Shared<Tween>>& inTweens)
    {
        for (const Shared<Tween>& tween : inTweens)
            inSequence->Insert(inPosition, tween);
        return inSequence;
    }
    // One after the other.
    static Sequence* AppendRange(Sequence* inSequence, const std::vector<Shared<Tween>>& inTweens)
    {
        for (const Shared<Tween>& tween : inTweens)
            inSequence->Append(tween);
        return inSequence;
    }
    // All begin with the one that was appended last.
    static Sequence* JoinRange(Sequence* inSequence, const std::vector<Shared<Tween>>& inTweens)
    {
        for (const Shared<Tween>& tween : inTweens)
            inSequence->Join(tween);
        return inSequence;
    }
};

}
