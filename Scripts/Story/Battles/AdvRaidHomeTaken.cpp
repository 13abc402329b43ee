/*
 * Stages a lost battle in two turns and the flight that follows. PlayEffect reads a step's "state"
 * and starts the matching turn or slide, and the base class takes the rest. The fighters come from
 * setupPartyData and the blows from setupBattleData. The first turn must be made before the
 * second, because it leaves in m_enemyLeaderHP what the second works out its damage from.
 */
#include "Scripts/Story/Battles/AdvRaidHomeTaken.h"

#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Player/Swords/SwordType.h"

namespace Morvek {

VIEW(AdvRaidHomeTaken)

namespace {

constexpr int LEADER_SLOT = 0;
constexpr int FLIGHT_ORDER[] {5, 3, 4, 1, 2, LEADER_SLOT};
constexpr float SLIDE_START_DELAY = 0.1f, LEADER_DELAY = 1;

}

AbstractAdvBattle::Members AdvRaidHomeTaken::setupPartyData(AdvEntry)
{
    Members members;
    // With the second slot empty, the sword in the third still gets order 3, so orders 1 and 2
    // mean places and not the first two swords found.
    int order = 0; // empty slots count
    for (const auto& [key, slot] : partySlots()) {
        if (const std::optional<Member> member = swordIn(slot, ++order))
            members.push_back(*member);
    }
    return members;
}

AbstractAdvBattle::Attacks AdvRaidHomeTaken::setupBattleData(const Members& inPlayers, const Members& inEnemies,
                                                             int inBattleTurn)
{
    Members small, large;
    std::optional<Member> leader;
    for (const Member& enemy : inEnemies) {
        (enemy.size >= 2 ? large : small).push_back(enemy);
        // Only a small enemy can be the leader. Once the check below has passed, small is
        // therefore not empty, and setupFirstTurn may take its last element.
        if (enemy.size < 2 && enemy.party_order == 1)
            leader = enemy;
    }
    if (!leader)
        throw AdvScriptError("The enemy has no leader");
    if (inBattleTurn == BATTLE_TURN_FIRST) {
        m_enemyLeaderHP = leader->hp_max;
        return setupFirstTurn(normalSwordsOf(inPlayers), small, large);
    }
    Attacks attacks;
    // With hp_max 50 and two halberds in the first turn, 48 is left and the damage is 47. The
    // leader is entered as his own attacker.
    createAttack(
        attacks, *leader, {*leader},
        {.damage = m_enemyLeaderHP - 1, .isFullDamage = true, .isPlayerAttacker = false, .isEnemyDefeat = true});
    return attacks;
}

AbstractAdvBattle::Attacks AdvRaidHomeTaken::setupFirstTurn(const Members& inPlayers, const Members& inSmallEnemies,
                                                            const Members& inLargeEnemies)
{
    Attacks attacks;
    for (const Member& player : inPlayers) {
        Members defenders;
        if (player.type == SwordType::LARGE_SWORD) {
            defenders = {inSmallEnemies.back()};
        } else if (player.type == SwordType::HALBERD) {
            // A halberd hits each small enemy for 1, the leader among them, so his count drops
            // with it.
            defenders = inSmallEnemies;
            --m_enemyLeaderHP;
        }
        defenders.insert(defenders.end(), inLargeEnemies.begin(), inLargeEnemies.end());
        createAttack(attacks, player, defenders, {.damage = 1});
    }
    if (!inLargeEnemies.empty()) {
        Members felled = inPlayers;
        // Orders 1 and 2 stay in the list, 3 and up are dropped.
        std::erase_if(felled, [](const Member& player) { return player.party_order > DAMAGE_PARTY_MEMBERS; });
        createAttack(attacks, inLargeEnemies.front(), felled, {.isFullDamage = true, .isPlayerAttacker = false});
    }
    return attacks;
}

Task<> AdvRaidHomeTaken::PlayEffect(AdvEntry inEntry, CancellationToken inToken)
{
    const std::string state = inEntry.Text("state");
    if (state == "battle_first")
        return playFirstTurn(inToken);
    if (state == "selkaran_attack")
        return playTurn(BATTLE_TURN_SECOND, inToken);
    if (state == "move_party_out")
        return movePartyOut(AdvEntry(inEntry.Value("data")).Number("thum_duration"), inToken);
    if (state == "move_enemy_out")
        moveEnemyOut(AdvEntry(inEntry.Value("data")).Number("duration"), inToken);
    return AbstractAdvBattle::PlayEffect(inEntry, inToken);
}

Task<> AdvRaidHomeTaken::playFirstTurn(CancellationToken inToken)
{
    co_await playTurn(BATTLE_TURN_FIRST, inToken);
    co_await waitForVoice(inToken);
}

Task<> AdvRaidHomeTaken::movePartyOut(float inDuration, CancellationToken inToken)
{
    std::vector<Task<>> slides;
    // The slides overlap. With these delays slots 5, 3, 4, 1 and 2 are called at 0, 0.1, 0.2, 0.3
    // and 0.4 seconds, and the leader at 1.5.
    for (const int slot : FLIGHT_ORDER) {
        if (slot == LEADER_SLOT)
            co_await Delay(LEADER_DELAY, inToken);
        slides.push_back(lineUp().MemberContentClass->AdvRaidPlayerMoveOut(slot, true, inDuration, {}, inToken));
        co_await Delay(SLIDE_START_DELAY, inToken);
    }
    co_await WhenAll(std::move(slides));
}

void AdvRaidHomeTaken::moveEnemyOut(float inDuration, CancellationToken inToken) const
{
    // Slot 0, the leader's, is left out. The others go at once, and nothing waits for them.
    for (int slot = LEADER_SLOT + 1; slot < BattleData::PARTY_MAX_CHARACTER_NUM; ++slot)
        lineUp().MemberContentClass->AdvRaidPlayerMoveOut(slot, false, inDuration, {}, inToken).Forget();
}

}
