#pragma once

#include "Engine/Device/Notifications.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

// What the journeys through repair, duties, expeditions and sparring share.
class CastleJourney : public SortieJourney {
protected:
    // As the veteran; returns when the screen can be touched.
    void begin(QuickStart::Options inOptions)
    {
        PlayerJourney::begin("veteran", std::move(inOptions));
        ASSERT_TRUE(stage.Until(isOpen));
    }

    // Taps the button, whose request is refused, and waits for the error popup that leads out.
    void refuse(const std::string& inPath, std::string_view inButton)
    {
        server().FailNext(inPath);
        tap(inButton);
        ASSERT_TRUE(stage.Until([] { return MorvekSceneManager::Instance()->ErrorPopup().IsActive(); }));
        stage.TakeReports();
    }

    static bool hasNotice(int inId) { return Notifications::Scheduled().contains(inId); }
};

}
