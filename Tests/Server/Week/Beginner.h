#pragma once

#include "Server/Rules/Army.h"
#include "Server/Rules/Inventory.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

// A sensible new player, who has nothing but what the server's paths give him. He looks at his castle as the screens
// would show it, and asks only for what they would offer: any refusal but that of a repair fails the test.
class Beginner : public ServerTest {
protected:
    struct Outing {
        int day = 0;
        int map = 0; // a MapKey
        bool isCleared = false;
        int wounds = 0; // percent of the party's health
    };

    void foundCastle(int inFirstSwordId, uint64_t inSeed); // through the whole tutorial
    // Takes what has come in, keeps the house, spars, sets out so often, and leaves work for the time until the next.
    void visit(int inDay, int inSorties);

    std::vector<Outing> outings;
    std::map<int, Player> victors; // by MapKey: he himself, as he was when he first cleared it
    int penniless = 0;             // visits without a sortie, at which he couldn't pay for a repair

private:
    void collect();
    void claimMissions();
    void shop();
    void muster();
    void enhance();
    void arm();
    void forge();
    void assignDuties();
    void sendExpedition();
    void spar();
    bool repair(const Sword& inSword, int inSlot, bool inUsesBill);
    bool mend();
    void repairOvernight();
    void sally(int inDay);
    bool delve();
    bool cross(const std::string& inForwardPath, const std::string& inReturnPath);
    JsonValue fight(const std::string& inPath, int inEnemyFormation);

    bool canSpare(Resources inPrice);

    bool m_isShort = false; // of resources, during this visit
};

}
