#pragma once

#include "Tests/Server/Week/Householder.h"

#include <random>

namespace LocalServer {

// Hears at home what event runs, and plays whatever the calendar brings, going by what the replies offer.
class Reveller : public Householder {
protected:
    // What some sorties have brought.
    struct Takings {
        int sorties = 0, victories = 0;
        int koban = 0, items = 0, experience = 0;
    };
    struct Festival : Takings {
        bool isTold = false; // at home, or on the way for whoever sets out before
        int stories = 0;     // that he has heard
        int field = 1;       // that he dares to enter
    };

    void listen();
    bool isEventNew(); // one runs to which he hasn't set out yet
    // One sortie of the running event. False when none runs, or nothing is left to set out with.
    bool celebrate();
    bool record(Takings& ioTakings, const std::function<bool()>& inSortie); // whether it was won
    int countSorties() const;                                               // all that he has come home from
    // In the formation that the screen marks as the better one, if the scouts have seen the enemy's.
    JsonValue fight(const std::string& inPath, int inEnemyFormation);

    // The parts of an event's sortie. The items are a list of ids.
    bool makeRoomForGuest(const JsonValue& inDoubles);
    void setOut(int inEventId, int inField, int inLayer, const std::string& inItems = "");
    void look(const JsonValue& inReply);
    bool march();

    std::map<int, Festival> festivals; // by event, over all the times that it was held
    Takings eras;
    std::minstd_rand chance;
    std::vector<int> ways;       // that the last reply with any has offered
    std::optional<int> movement; // where his steps are counted

private:
    bool step();

    bool m_throwsDice = false, m_isSeries = false;
};

}
