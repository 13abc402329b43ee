#pragma once

#include "Tests/Server/Week/Reveller.h"

namespace Morvek {
struct FieldMaster;
}

namespace LocalServer {

// A new player, who fights his way through the eras.
class Beginner : public Reveller {
protected:
    struct Outing {
        int day = 0;
        int map = 0; // a MapKey
        bool isCleared = false;
        bool isBeaten = false; // he lost, or turned back; otherwise the way may have missed the leader
        int wounds = 0;        // percent of the party's health
    };

    void foundCastle(int inFirstSwordId, uint64_t inSeed); // through the whole tutorial
    // Takes what has come in, keeps the house, spars, sets out so often, and leaves work for the time until the next.
    void visit(int inDay, int inSorties);

    std::vector<Outing> outings;   // along the eras
    std::map<int, Player> victors; // by MapKey: he himself, as he was when he first cleared it
    int penniless = 0;             // visits without a sortie, at which he couldn't pay for a repair

private:
    bool makeReady(const BoardPlan& inBoard); // for a sortie there
    void spar();
    const FieldMaster& nextMap();
    void sally(int inDay);
    bool seekPieces();
    bool cross(const std::string& inForwardPath, const std::string& inReturnPath);

    int m_visits = 0;
    bool m_isBeaten = false; // on the last way that he went
};

}
