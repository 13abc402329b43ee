#pragma once

#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

// A survey's sortie, on which the player taps each square.
class SurveyJourney : public EventJourney {
protected:
    static constexpr int FREE_DIE = 53;

    // ---- Changes to the surveyor and the defender.
    // A party that has left the road to the fort on that square, of field 1 or 2.
    static std::string onTheRoad(int inSquareId, int inMovement, int inField = 1)
    {
        return Format(R"(set FortSurvey {{"field": {}, "told": ["first"], "checkpoint": {{"square_id": {}, )"
                      R"("journey": {{"stage": 1, "movement": {}}}}}}})",
                      inField, inSquareId, inMovement);
    }

    // A party that has left the siege on that square.
    static std::string atFort(int inSquareId, std::string_view inDefense)
    {
        return Format(R"(set FortSurvey {{"stage": 2, "told": ["first", "siege"], "checkpoint": {{"square_id": {}, )"
                      R"("journey": {{"stage": 2, "movement": 3, "defense": {{{}}}}}}}}})",
                      inSquareId, inDefense);
    }

    static std::string tile(int inSquareId) { return Format("PathContent/{}/TileButton", inSquareId); }

    // A party that has left the last board of the tidal flats from that square, with the boss on another.
    static std::string hunting(int inSquareId, std::string_view inBoss)
    {
        return Format(R"(set TideSurvey {{"stage": 4, "told": ["first", "rest", "hunt"], "checkpoint": {{)"
                      R"("square_id": {}, "journey": {{"stage": 4, "movement": 4, "done": [10], "boss": {{{}}}}}}}}})",
                      inSquareId, inBoss);
    }

    // Dice are thrown when they are needed, and no checkpoint leads home.
    void tapWhatLeadsOn() override
    {
        const char* const die = UserItemDataManager::GetItemNum(FREE_DIE) > 0 ? "Item53/UseButton" : "Item52/UseButton";
        for (const char* name : {die, "ResearchCommonPopup/NoButton", "MainButton/Button"}) {
            if (stage.CanTap(name) && isOpen())
                return stage.Tap(name);
        }
        EventJourney::tapWhatLeadsOn();
    }

    bool isAtRest() { return stage.CanTap("MenuTabButton") && isOpen(); }

    using EventJourney::goTo;
    void goTo(int inSquareId)
    {
        tapUntil([&] { return stage.CanTap(tile(inSquareId)) && isOpen(); });
        tap(tile(inSquareId));
    }

    // The first sortie begins with the tips.
    void setOutPastTips()
    {
        setOutFromEarlierTop();
        tapUntilSeen("OrientationPopup/CloseButton");
        stage.Pass(0.4);
        see("Tips");
        tap("OrientationPopup/CloseButton");
    }
};

}
