#pragma once

#include "Scripts/Story/Battles/AbstractAdvBattle.h"

namespace Morvek {

// The castle is overrun. The party strikes in vain, a large enemy fells its first two members, and the enemy's leader
// is cut down from outside the battle. Its own steps: "battle_first", "selkaran_attack", "move_party_out" with
// "thum_duration" and "move_enemy_out" with "duration". View: AdvEffects/Raid/FirstBattle/RaidHomeTaken.
class AdvRaidHomeTaken final : public AbstractAdvBattle {
    COMPONENT(AdvRaidHomeTaken, AbstractAdvBattle)

public:
    static constexpr int DAMAGE_PARTY_MEMBERS = 2;
    static constexpr int BATTLE_TURN_FIRST = 1, BATTLE_TURN_SECOND = 2;

    Task<> PlayEffect(AdvEntry inEntry, CancellationToken inToken) override;

private:
    int turnAmount() const override { return BATTLE_TURN_SECOND; }
    Members setupPartyData(AdvEntry inData) override;
    Attacks setupBattleData(const Members& inPlayers, const Members& inEnemies, int inBattleTurn) override;
    Attacks setupFirstTurn(const Members& inPlayers, const Members& inSmallEnemies, const Members& inLargeEnemies);

    Task<> playFirstTurn(CancellationToken inToken);
    Task<> movePartyOut(float inDuration, CancellationToken inToken);
    void moveEnemyOut(float inDuration, CancellationToken inToken) const;

    int m_enemyLeaderHP = 0; // while the turns are made
};

}
