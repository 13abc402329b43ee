/*
 * Runs the defence of a board against enemies who march on its bases. The state lies in Defense
 * and is laid over the unchanging BoardPlan: CategoryNow tells what a square is at present, and
 * the party's links follow from that. BeatEnemyAt clears a square and moves the status on.
 * PlayEnemyTurn marches, adds a newcomer and may fire, in this order, and notes it all in
 * Defense::turn, from which BeforeTurn takes the arrivals and losses back.
 */
#include "Server/Rules/Sorties/Defense.h"

#include "Scripts/Player/Sortie/BattleData.h"
#include "Server/Rules/Sorties/Roads.h"

namespace LocalServer {

namespace {

using Square = BoardPlan::Square;
using Tile = Morvek::BattleData;

constexpr int ENEMY_CAMP = 42; // where they come from; the game shows it when they do
constexpr size_t MOST_SHELLED = 3;

std::vector<int> squaresOf(const BoardPlan& inBoard, int inCategory)
{
    std::vector<int> ids;
    for (const Square& square : inBoard.squares) {
        if (square.category == inCategory)
            ids.push_back(square.id);
    }
    return ids;
}

bool isLinked(const BoardPlan& inBoard, const Defense& inDefense, int inSquareId)
{
    // Goes by the present category, so a lost base, an enemy or a shelled road breaks the link.
    const int category = CategoryNow(inBoard.At(inSquareId), inDefense);
    return category == Tile::TILE_BATTLE_FLAG || category == Tile::TILE_ADVANCE
        || category == Tile::TILE_HP_RESTORATION;
}

Roads searchLinks(const BoardPlan& inBoard, const Defense& inDefense, int inFrom)
{
    // A party that does not stand on a link itself has none to follow: the filter then refuses
    // every square.
    const bool isOnLink = isLinked(inBoard, inDefense, inFrom);
    return Roads(inBoard, inDefense.status, inFrom,
                 [&, isOnLink](int id) { return isOnLink && isLinked(inBoard, inDefense, id); });
}

// Resting places, gates and cannons are not for those who march.
bool canMarchOn(const BoardPlan& inBoard, int inSquareId)
{
    static constexpr int OPEN[] {Tile::TILE_BATTLE_FLAG, Tile::TILE_ADVANCE, Tile::TILE_NOTHING, Tile::TILE_ITEM,
                                 Tile::TILE_ENEMY};
    // Asks the board's own category, not CategoryNow. A lost base therefore stays open to the
    // march, and a cannon's square stays closed after the cannon has fallen.
    return Contains(OPEN, inBoard.At(inSquareId).category);
}

// Towards the nearest base, or the party when it stands in the way.
int marchOn(const BoardPlan& inBoard, const DefenseRules& inRules, const Defense& inDefense, int inFrom, int inParty,
            bool inCanAttack)
{
    // Squares with another enemy are closed, so two of them do not end up on the same one.
    const auto isFree = [&](int id) { return canMarchOn(inBoard, id) && !inDefense.HasEnemyOn(id); };
    const Roads ways(inBoard, inDefense.status, inFrom, isFree);
    // A base under the party is a goal only while the party can still be attacked in this turn.
    const auto base =
        FindIf(ways.Reached(), [&](int id) { return Contains(inDefense.bases, id) && (id != inParty || inCanAttack); });
    if (!base)
        return inFrom;
    std::vector<int> route = ways.RouteTo(*base);
    // Of a route of 5 squares with 2 steps a turn, the first 2 are kept; a shorter route stays
    // whole.
    route.resize(std::min(route.size(), size_t(inRules.steps)));
    int place = inFrom;
    for (const int step : route) {
        // When the party has been attacked already, he halts on the square before it. Otherwise he
        // ends on the party's square, even if the base lies further on.
        if (step == inParty && !inCanAttack)
            break;
        place = step;
        if (step == inParty)
            break;
    }
    return place;
}

void march(const BoardPlan& inBoard, const DefenseRules& inRules, Defense& ioDefense, int inParty, EnemyTurn& outTurn)
{
    for (auto& [number, place] : ioDefense.enemies) {
        const int from = place;
        // Enemies move one by one on what the earlier ones have left: their new squares are
        // closed, and a base just lost draws nobody. The last argument turns false with the first
        // attack, so a turn brings one at most.
        place = marchOn(inBoard, inRules, ioDefense, from, inParty, outTurn.attacker == 0);
        if (place == from)
            continue;
        outTurn.before.Set(number, from);
        outTurn.moves.Set(number, place);
        // A base on which the party stands is not lost by this step; the enemy there becomes the
        // attacker instead.
        if (place == inParty)
            outTurn.attacker = number;
        else if (std::erase(ioDefense.bases, place) > 0)
            outTurn.lost.push_back(place);
    }
}

// False when there is no room for him.
bool addNewcomer(const BoardPlan& inBoard, Defense& ioDefense, int inParty)
{
    const Roads camp(inBoard, ioDefense.status, ENEMY_CAMP, [](int) { return true; });
    // Bases are left out because they fall only in march, when an enemy moves onto them. One who
    // began there would leave the base standing.
    const auto place = FindIf(camp.Reached(), [&](int id) {
        return id != inParty && canMarchOn(inBoard, id) && !ioDefense.IsHostile(id) && !Contains(ioDefense.bases, id);
    });
    if (!place)
        return false;
    // Numbers go up and are not given again after an enemy is beaten, so the notes of a turn can
    // name him by his number.
    ioDefense.enemies.Set(++ioDefense.last_number, *place);
    return true;
}

void fire(const BoardPlan& inBoard, Defense& ioDefense, int inParty, Chance& ioLuck, EnemyTurn& outTurn)
{
    std::vector<int> targets;
    for (const Square& square : inBoard.squares) {
        const bool isRoad = square.category == Tile::TILE_ADVANCE;
        // IsHostile covers the shelled squares too, so the same road is not hit twice.
        if (isRoad && square.id != inParty && !ioDefense.IsHostile(square.id))
            targets.push_back(square.id);
    }
    if (targets.empty())
        return;
    outTurn.cannon = ioLuck.Pick(ioDefense.cannons);
    outTurn.target = ioLuck.Pick(targets);
    ioDefense.shelled.push_back(outTurn.target);
}

}

bool Defense::HasEnemyOn(int inSquareId) const
{
    return std::ranges::any_of(enemies, [=](const auto& enemy) { return enemy.second == inSquareId; });
}

bool Defense::IsHostile(int inSquareId) const
{
    return HasEnemyOn(inSquareId) || Contains(shelled, inSquareId) || Contains(cannons, inSquareId);
}

Defense BeginDefense(const BoardPlan& inBoard, const DefenseRules& inRules)
{
    Defense defense {.bases = squaresOf(inBoard, Tile::TILE_BATTLE_FLAG),
                     .cannons = squaresOf(inBoard, Tile::TILE_CANNON),
                     .moves_left = inRules.movesBetweenTurns};
    // Squares count from 1, so a party on 0 keeps none of them free. An enemy for whom there is no
    // room is left out.
    for (int i = 0; i < inRules.enemiesAtFirst; ++i)
        addNewcomer(inBoard, defense, 0);
    return defense;
}

std::vector<int> NextSquares(const BoardPlan& inBoard, const Defense& inDefense, int inFrom)
{
    const Roads links = searchLinks(inBoard, inDefense, inFrom);
    std::vector<int> squares = inBoard.At(inFrom).NextAt(inDefense.status);
    // Adds linked squares at whatever distance to the direct neighbours, which stay in the list
    // even with an enemy on them. The first one reached is skipped, and a neighbour that is linked
    // too is not listed twice.
    for (const int id : std::span(links.Reached()).subspan(1)) {
        if (isLinked(inBoard, inDefense, id))
            AddOnce(squares, id);
    }
    return squares;
}

std::vector<int> RouteTo(const BoardPlan& inBoard, const Defense& inDefense, int inFrom, int inTo)
{
    return searchLinks(inBoard, inDefense, inFrom).RouteTo(inTo);
}

void BeatEnemyAt(Defense& ioDefense, const DefenseRules& inRules, int inSquareId)
{
    const bool hadCannon = std::erase(ioDefense.cannons, inSquareId) > 0;
    std::erase(ioDefense.shelled, inSquareId);
    // A shelled square or a cannon without an enemy on it does not add to the number beaten.
    if (ioDefense.HasEnemyOn(inSquareId)) {
        ioDefense.enemies.RemoveIf([=](const auto& enemy) { return enemy.second == inSquareId; });
        ++ioDefense.beaten;
    }
    // Victory needs a cannon to have fallen just now. Without hadCannon, a board that has no
    // cannons would be won with the first enemy beaten.
    if (hadCannon && ioDefense.cannons.empty()) {
        ioDefense.status = Defense::Won;
        ioDefense.enemies.Clear();
        ioDefense.shelled.clear();
    } else if (ioDefense.status == Defense::Siege && ioDefense.beaten >= inRules.enemiesToBeat) {
        // A new status can open roads as well, since NextAt compares it with that of each
        // LaterRoad.
        ioDefense.status = Defense::Sally;
    }
}

void PlayEnemyTurn(const BoardPlan& inBoard, const DefenseRules& inRules, Defense& ioDefense, int inPartySquareId,
                   Chance& ioLuck)
{
    EnemyTurn turn;
    march(inBoard, inRules, ioDefense, inPartySquareId, turn);
    // After the last march of a lost defence nobody arrives and nothing is fired, but the turn is
    // still noted below.
    if (!ioDefense.IsLost()) {
        // The newcomer has just been given the highest number, so his is the last entry.
        if (int(ioDefense.enemies.Count()) < inRules.enemiesAtMost && addNewcomer(inBoard, ioDefense, inPartySquareId))
            turn.newcomers.Set(ioDefense.last_number, ioDefense.enemies.Last().second);
        if (ioDefense.shelled.size() < MOST_SHELLED && ioLuck.Percent(inRules.shotPercent))
            fire(inBoard, ioDefense, inPartySquareId, ioLuck, turn);
    }
    ioDefense.moves_left = inRules.movesBetweenTurns;
    ioDefense.turn = turn;
}

Defense BeforeTurn(Defense inDefense)
{
    // Works on a copy, as the argument is passed by value, and takes the turn out of it. A defence
    // without a turn comes back unchanged.
    const auto turn = std::exchange(inDefense.turn, {});
    if (!turn)
        return inDefense;
    // Those who marched are taken out like the newcomers, not put back on their old squares; these
    // stand in the turn's before.
    for (const auto* const arrivals : {&turn->moves, &turn->newcomers}) {
        for (const auto& [number, square] : *arrivals)
            inDefense.enemies.Remove(number);
    }
    std::erase(inDefense.shelled, turn->target);
    inDefense.bases.insert(inDefense.bases.end(), turn->lost.begin(), turn->lost.end());
    return inDefense;
}

int CategoryNow(const Square& inSquare, const Defense& inDefense)
{
    // Has to come before IsHostile, which includes the cannons and would make enemies of them.
    if (Contains(inDefense.cannons, inSquare.id))
        return Tile::TILE_CANNON;
    if (inDefense.IsHostile(inSquare.id))
        return Tile::TILE_ENEMY;
    // A cannon's square that gets this far has lost its cannon, and like a lost base it now counts
    // as empty.
    const bool isGone = (inSquare.category == Tile::TILE_BATTLE_FLAG && !Contains(inDefense.bases, inSquare.id))
        || inSquare.category == Tile::TILE_CANNON;
    return isGone ? Tile::TILE_NOTHING : inSquare.category;
}

}
