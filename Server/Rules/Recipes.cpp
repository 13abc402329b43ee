/*
 * Draws what comes of four amounts of resources, for swords and for soldiers. Both ways give each
 * candidate a weight by how near the recipe is to its own, then let the player's luck choose. A
 * request item is paid for separately, and its bonus shifts the weights towards the rarer results.
 * Tables are indexed by type less one, so a new type needs its row here.
 */
#include "Server/Rules/Recipes.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Swords.h"

#include <numeric>

namespace LocalServer {

namespace {

struct Blade {
    int leastAmount; // of each resource
    int minutes;
};
// By sword type, from 1.
constexpr Blade BLADES[] {{50, 20},   {100, 40},  {200, 90},  {350, 150}, {450, 180},
                          {400, 150}, {500, 200}, {550, 220}, {550, 220}, {600, 240}};
constexpr int RARE = 3;
constexpr int GOLDEN_BONUS = 4, RAREST_TIMES = 3;
constexpr int NEVER_FORGED_AGAIN[] {29, 89};

// By soldier type, from 1. Each has three ranks, whose ids follow one another.
constexpr Resources LIKED_RECIPES[] {
    {100, 50, 50, 50},    {50, 100, 50, 50},    {50, 50, 50, 50},    {50, 150, 100, 50}, {120, 100, 120, 100},
    {150, 200, 150, 100}, {200, 250, 150, 250}, {100, 50, 150, 150}, {50, 200, 50, 150}, {250, 150, 50, 100},
};
constexpr int RANKS = 3;

std::array<int, 4> amountsOf(const Resources& inRecipe)
{
    return {inRecipe.charcoal, inRecipe.steel, inRecipe.coolant, inRecipe.file};
}

// Adds up the differences of the four amounts: {100, 50, 50, 50} and {50, 100, 50, 50} are 100
// apart.
int distance(const Resources& inA, const Resources& inB)
{
    const std::array a = amountsOf(inA), b = amountsOf(inB);
    return std::transform_reduce(a.begin(), a.end(), b.begin(), 0, std::plus(),
                                 [](int x, int y) { return std::abs(x - y); });
}

// How many times as often a tablet brings swords of that rarity. The golden one counts more for the rarest.
int favourOf(int inRarity, int inBonus)
{
    if (inRarity < RARE)
        return 1;
    // A bonus of 4 gives 5 at rarity 3 and 1 + 4 * 3 = 13 above it. A bonus of 1 gives 2 for both,
    // and none gives 1.
    return 1 + inBonus * (inRarity > RARE && inBonus == GOLDEN_BONUS ? RAREST_TIMES : 1);
}

}

Resources ReadRecipe(const Form& inForm, int inLargestAmount)
{
    const auto amount = [&](const char* name) { return inForm.Int(name, LEAST_AMOUNT, inLargestAmount); };
    return {amount("charcoal"), amount("steel"), amount("coolant"), amount("file")};
}

int PayRequestItem(Player& ioPlayer, const Form& inForm, std::span<const int> inOnOffer, int inCount)
{
    const int itemId = inForm.Int("consumable_id");
    if (itemId == 0)
        return 0;
    // Checked before the payment, so a refused item costs nothing.
    Require(Contains(inOnOffer, itemId), "that item is of no use here");
    PayItem(ioPlayer, itemId, inCount);
    return itemId;
}

int DrawSword(Player& ioPlayer, const Resources& inRecipe, int inBonus)
{
    // One low amount is enough to shut out the larger blades, however much there is of the rest.
    const int smallest = std::ranges::min(amountsOf(inRecipe));
    std::vector<int> swordIds, weights;
    for (const SwordMaster& row : Tables::All<SwordMaster>()) {
        if (!IsAvailable(row, ioPlayer.Now()) || !CanBeForged(row.SwordId))
            continue;
        const int surplus = smallest - BLADES[row.Type - 1].leastAmount;
        if (surplus < 0)
            continue;
        const int weight = FrequencyOf(row) * favourOf(row.Rarity, inBonus);
        swordIds.push_back(row.SwordId);
        // With a weight of 10, a surplus of 0 gives 11 and one of 100 gives 1 + 100000 / 20000 =
        // 6. The 1 keeps a sword possible when the division comes to 0. The product is an int, so
        // the weight must stay below about 214,000.
        weights.push_back(1 + weight * 10000 / (10000 + surplus * surplus));
    }
    // Both vectors grow together, so the drawn index fits either. There must be a candidate:
    // LEAST_AMOUNT is just enough for type 1, so one of those has to be available.
    return swordIds[ioPlayer.Luck().Weighted(weights)];
}

bool CanBeForged(int inSwordId) { return !Contains(NEVER_FORGED_AGAIN, inSwordId); }

// Those who know the times can tell a rare sword before it is done.
Seconds ForgingTime(int inSwordId)
{
    const SwordMaster& row = SwordRow(inSwordId);
    // Type 1 at rarity 3 takes 20 + 10 * 2 = 40 minutes.
    return (BLADES[row.Type - 1].minutes + 10 * (row.Rarity - 1)) * MINUTE;
}

DrawnSoldiers DrawSoldiers(Chance& ioLuck, const Resources& inRecipe, int inBonus)
{
    std::vector<int> weights;
    for (const Resources& liked : LIKED_RECIPES) {
        // Starting from 2 keeps the divisor above 0. An exact match weighs 100000 / 8 = 12500; one
        // that is 100 away has 6 steps and weighs 462.
        const int steps = 2 + distance(inRecipe, liked) / 25;
        weights.push_back(100000 / (steps * steps * steps));
    }
    const int type = int(ioLuck.Weighted(weights));
    const int ample = distance(inRecipe, {LEAST_AMOUNT, LEAST_AMOUNT, LEAST_AMOUNT, LEAST_AMOUNT}) / 50; // up to 19
    // 150 of each make ample 400 / 50 = 8. With a bonus of 1 the ranks then weigh 60, 53 and 31.
    const int rank = int(ioLuck.Weighted(std::array {60, 30 + ample + 15 * inBonus, 8 + ample + 15 * inBonus}));
    // Type and rank count from 0 here and ids from 1, so type 2 with rank 1 is 2 * 3 + 1 + 1 = 8.
    // Any bonus makes success certain; without one, an ample of 8 succeeds in 88 of 100.
    return {type * RANKS + rank + 1, inBonus > 0 || ioLuck.Percent(80 + ample)};
}

}
