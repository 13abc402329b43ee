#pragma once

#include "Tests/Server/Week/Reveller.h"

namespace LocalServer {

struct Sortie;

// Goes wherever a sortie can lead, and does there whatever comes into his head, out of all that the game can ask for.
// He takes anybody along, so he is often beaten, and falls asleep over his phone. After each reply he checks what the
// game relies on.
class Rambler : public Reveller {
protected:
    void foundCastle(uint64_t inSeed);
    void ramble(); // one sortie, from home and back

    JsonValue send(const std::string& inPath, Request::Values inFields = {}) override;

private:
    struct Wish {
        std::string path;
        Request::Values fields;
    };

    int lot(int inCount) { return int(chance() % unsigned(inCount)); } // below that
    bool isGranted(const Wish& inWish);
    // Any one of them that isn't refused.
    bool isAnyGranted(std::vector<Wish> inWishes);

    void arrive();
    void muster();
    void setOut();
    void joinEvent(const JsonValue& inTab);
    void wander();
    bool goOn(const Sortie& inSortie);
    void dally();
    void leave(const Sortie& inSortie);
    void restart();

    int m_earned = 0;                            // of the player's own experience
    std::map<std::pair<int, int>, int> m_visits; // on the present way, by layer and square
};

}
