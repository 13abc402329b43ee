/*
 * Keeps the progress as one number in the current player data, so a later step implies all earlier
 * ones.
 */
#include "Scripts/Common/Tutorial/Tutorial.h"

#include "Engine/Data/JsonValue.h"
#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

bool Tutorial::HasNoProgress() { return PlayerData::Current().tutorial == int(Step::None); }

bool Tutorial::IsCompletedTo(Step inStep) { return PlayerData::Current().tutorial >= int(inStep); }

void Tutorial::Reach(int inStep)
{
    int& reached = PlayerData::Current().tutorial;
    // With 6 stored, a late reply that says 4 leaves 6.
    reached = std::max(reached, inStep);
}

void Tutorial::ApplyTutorialStepToPlayerData(const JsonValue& inReply)
{
    const int step = inReply["tutorial"].Int();
    // Summary is 14, so 14 still counts and 15 is ignored.
    if (step <= int(Step::Summary))
        Reach(step);
}

}
