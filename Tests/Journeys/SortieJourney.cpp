/*
 * Taps through battles and their results until a condition on the stage holds; the named waits and
 * the loop over several battles rest on tapUntil, which gives up with a fatal failure.
 */
#include "Tests/Journeys/SortieJourney.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Tests/Support/ImpatientPlayer.h"

namespace Morvek {

void SortieJourney::tap(std::string_view inName)
{
    waitFor(inName);
    stage.Tap(inName);
    stage.Pass(0.4);
}

bool SortieJourney::canPress(std::string_view inName)
{
    return stage.Find(inName).GetComponent<Button>()->IsInteractable();
}

void SortieJourney::tapUntil(const std::function<bool()>& inCondition)
{
    // The condition gets up to 0.4 seconds before a tap, so nothing is tapped once it holds. A
    // thousand rounds bound the wait: 1000 times 0.4 is about 400 seconds on the stage's clock.
    for (int taps = 0; taps < 1000 && !stage.Until(inCondition, 0.4); ++taps)
        ImpatientPlayer::TapWhatLeadsOn(stage);
    if (!inCondition())
        see("Stuck");
    ASSERT_TRUE(inCondition());
}

void SortieJourney::tapUntilSeen(std::string_view inName)
{
    SCOPED_TRACE(inName);
    tapUntil([&] { return stage.CanSee(inName); });
}

void SortieJourney::tapUntilAsked()
{
    tapUntil([this] { return stage.CanSee("ContinuePopup/HomeButton") && isOpen(); });
}

void SortieJourney::goOnUntil(const std::function<bool()>& inCondition)
{
    while (!HasFatalFailure()) {
        tapUntil([&] { return inCondition() || (stage.CanSee("ContinuePopup/ContinueButton") && isOpen()); });
        if (inCondition() || HasFatalFailure())
            return;
        tap("ContinuePopup/ContinueButton");
    }
}

void SortieJourney::hurryBattles() { ImpatientPlayer::HurryBattles(); }

bool SortieJourney::isAt(MorvekScene inScene) { return MorvekSceneManager::Instance()->CheckIsCurrentScene(inScene); }

}
