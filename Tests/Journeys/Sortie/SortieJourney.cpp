/*
 * Plays sorties by tapping whatever leads on and stopping at the screens a test asks for; the
 * waits are conditions on the stage handed to tapUntil.
 */
#include "Tests/Journeys/Sortie/SortieJourney.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Tests/Support/ImpatientPlayer.h"

namespace Morvek {

void SortieJourney::tapWhatLeadsOn() { ImpatientPlayer::TapWhatLeadsOn(stage); }

void SortieJourney::tap(std::string_view inName)
{
    press(inName);
    stage.Pass(0.4);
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
    // A fatal failure ends the helper it happens in but not this loop, so it is asked for here and
    // again after tapUntil; otherwise a stuck screen could keep the loop going.
    while (!HasFatalFailure()) {
        tapUntil([&] { return inCondition() || (stage.CanSee("ContinuePopup/ContinueButton") && isOpen()); });
        if (inCondition() || HasFatalFailure())
            return;
        tap("ContinuePopup/ContinueButton");
    }
}

void SortieJourney::buyOnTheRoad(std::string_view inBuyButton)
{
    tap(inBuyButton);
    tap("PurchasePopup/BuyButton");
    tap("PurchaseButton");
    waitUntilUnseen("PurchasePopup"); // it closes below the result
    tap("PurchaseResultPopup/ReturnButton");
    waitUntilGone("PurchaseResultPopup");
}

void SortieJourney::hurryBattles() { ImpatientPlayer::HurryBattles(); }

}
