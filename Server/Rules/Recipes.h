#pragma once

#include "Server/Core/Form.h"
#include "Server/Rules/Inventory.h"

// What the forge and the workshop make of four amounts. A bonus is the Value of a request item, 0 without one.
namespace LocalServer {

constexpr int LEAST_AMOUNT = 50;

Resources ReadRecipe(const Form& inForm, int inLargestAmount);
// The one that the request names, which must be on offer; 0 for none.
int PayRequestItem(Player& ioPlayer, const Form& inForm, std::span<const int> inOnOffer, int inCount);

// Larger blades need more of everything, and grow likelier the nearer the recipe is to what they need.
int DrawSword(Player& ioPlayer, const Resources& inRecipe, int inBonus);
bool CanBeForged(int inSwordId); // not the two whose smiths nobody knows: they are found on maps
Seconds ForgingTime(int inSwordId);

// Each type of soldiers has a recipe that it likes; ample amounts fail less and bring better ranks.
struct DrawnSoldiers {
    int equipId = 0;
    bool isSuccess = false;
};
DrawnSoldiers DrawSoldiers(Chance& ioLuck, const Resources& inRecipe, int inBonus);

}
