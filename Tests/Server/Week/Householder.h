#pragma once

#include "Server/Rules/Army.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Sorties/BoardPlan.h"
#include "Tests/Server/ServerTest.h"

namespace Morvek {
struct ConsumableMaster;
}

namespace LocalServer {

inline std::string text(int inNumber) { return std::to_string(inNumber); }

// How a sensible player keeps his castle, with nothing but what the server's paths give him. He looks at it as the
// screens would show it, and asks only for what they would offer: any refusal but that of a repair fails the test.
class Householder : public ServerTest {
protected:
    void collect();
    void claimMissions();
    void shop();
    void train(const JsonValue& inArrival); // the reply of "/home/startup"

    // The first party, before each sortie.
    bool muster(const BoardPlan& inBoard, bool inLeavesOutTheHurt = false); // false: too few are left
    bool mend();
    void arm();
    void feed();

    // What is done before he leaves.
    void makeRelics();
    void enhance();
    void repairOvernight();
    void forge();
    void assignDuties();
    void sendExpeditions();

    bool canSpare(Resources inPrice); // and still pay for repairs

    bool isShort = false; // of resources for a repair

private:
    void giveSweets(const ConsumableMaster& inItem);
    bool giveFood(const ConsumableMaster& inItem);
    std::vector<int> volunteers(int inFieldId, bool inIsNew);
    bool repair(const Sword& inSword, int inSlot, bool inUsesBill);
    bool repairInTurn(const Sword& inSword); // false: he can't pay, or no room is free soon
    int freeRoom();                          // for a repair; 0: none
    bool canSpare(Resources inPrice, int inReserve);
};

}
