/*
 * Gives tests a phone with a position and the means to move it. The position lives in the current
 * Phone, where the game and the test both find it; walk shifts it second by second while the stage
 * runs.
 */
#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Device/Phone.h"
#include "Scripts/Player/WalkConstants.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

// A journey through the town, with a phone that knows where it is.
class WalkJourney : public PlayerJourney {
protected:
    WalkJourney() { phone().place = GeoPoint {WalkConstants::TOWN_LATITUDE, WalkConstants::TOWN_LONGITUDE}; }

    static Phone& phone() { return Phone::Current(); }

    // The heading is in degrees clockwise from north.
    void walk(double inSeconds, float inHeading, double inKilometresPerHour = 5)
    {
        constexpr double METRES_PER_DEGREE = 111320, DEGREE = std::numbers::pi / 180;
        phone().heading = inHeading;
        // One step per begun second, so 0.5 still makes a whole step.
        for (double seconds = 0; seconds < inSeconds; ++seconds) {
            GeoPoint& place = *phone().place;
            // At 5 km/h this is 1.39 m, or about 0.0000125 degrees.
            const double step = inKilometresPerHour / 3.6 / METRES_PER_DEGREE;
            place.latitude += step * std::cos(inHeading * DEGREE);
            // Degrees of longitude shrink with the cosine of the latitude: at 60 degrees north the
            // step has to be twice as large.
            place.longitude += step * std::sin(inHeading * DEGREE) / std::cos(place.latitude * DEGREE);
            stage.Pass(1);
        }
    }

    void arrive() // and read what he should mind
    {
        waitFor("WalkWarningPopup");
        stage.Tap("WalkWarningPopup/CloseButton");
        waitUntilGone("WalkWarningPopup");
    }

    static bool isHeard(std::string_view inMusic)
    {
        const auto sources = MorvekSoundManager::Instance()->GetGameObject().GetComponentsInChildren<AudioSource>();
        return std::ranges::any_of(
            sources, [&](AudioSource* source) { return source->IsPlaying() && source->Clip()->Name() == inMusic; });
    }
};

}
