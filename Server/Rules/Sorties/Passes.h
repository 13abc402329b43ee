#pragma once

#include "Scripts/Records/Sorties/SallyApi.h"
#include "Server/Core/Player.h"

namespace Morvek {
struct SallyEventSallyApi;
}

// What a sortie takes besides strength: a lantern in the parallel past, and in some events a pass, or a die for each
// throw. A new day fills them up. Koban buy more, also beyond that.
namespace LocalServer {

class Form;

struct SortieCost {
    int most;
    int price;
    std::array<int, 3> refills; // how many each button of the game buys

    // Once a day, which the player's record keeps with what is left.
    bool FillUp(const Player& inPlayer, int& ioDay, int& ioRest) const;
    ControllerSally::RCost Record(int inRest) const;
    // Nothing is paid when a new day has filled them up meanwhile.
    SallyRecoverCostApi Buy(Player& ioPlayer, int inCount, int& ioRest) const;
};

// ---- The passes, or free dice, of the running event.
ControllerSally::RCost PassRecord(Player& ioPlayer);
SallyRecoverCostApi BuyPasses(Player& ioPlayer, int inCount);
void PayPass(Player& ioPlayer);
// The same at a sortie, where "item_id" can name an item of the event that takes its place. The result is that item.
int PayPass(Player& ioPlayer, const Form& inForm, SallyEventSallyApi& outReply);

}
