#pragma once

#include "Scripts/Player/Tutorial.h"
#include "Tests/Support/ImpatientPlayer.h"

namespace Morvek {

// A journey of that kind through the main tutorial, touching only what the fox points at and what leads on.
template<class KindOfJourney>
class TutorialPupil : public KindOfJourney {
protected:
    void tapWhatLeadsOn() override { ImpatientPlayer::TapWhatLeadsOn(this->stage); }

    void followTheFoxTo(Tutorial::Step inStep)
    {
        SCOPED_TRACE(EnumName(inStep));
        const auto isDone = [inStep] { return Tutorial::IsCompletedTo(inStep); };
        const auto canGoOn = [&] { return !isDone() && !testing::Test::HasFatalFailure(); };
        for (int holes = 0; holes < 20 && canGoOn(); ++holes) {
            this->tapUntil([&] { return isDone() || (this->stage.CanTap("TutorialHole") && this->isOpen()); });
            if (canGoOn())
                this->pressHole();
        }
        ASSERT_TRUE(isDone());
    }
};

}
