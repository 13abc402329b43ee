#pragma once

#include "Engine/Animation/Tween.h"
#include "Scripts/Player/Swords/LevelProgress.h"

namespace Morvek {

// What one row counts up.
struct ExperienceData {
    int SwordId = 0; // 0: an empty place
    int GetExp = 0;
    int64_t StartExp = 0;
};

// Counts the experience of a party up, all swords at one pace, which follows the battle's speed.
class ExperienceCalculator {
public:
    static constexpr float COUNTER_DURATION = 120; // points a second, at speed 1
    using OnUpdate = std::function<void(size_t inRow, const LevelProgress&, bool inIsLevelUp)>;

    // Done when the largest gain is counted; at once when nobody can gain. The count ends with its owner.
    Task<> StartCounter(Object& inOwner, std::span<const ExperienceData> inList, const OnUpdate& inOnUpdate,
                        CancellationToken inToken);
    void CompleteCounter(); // every row jumps to its end

private:
    Shared<Sequence> m_countSequence;
};

}
