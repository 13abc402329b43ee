#pragma once

#include "Scripts/Story/Battles/AbstractAdvBattle.h"
#include "Scripts/Story/Battles/AdvRaidTransformation.h"

namespace Morvek {

// The last battle of the raid. The boss fells the party, the special sword in its second place raises it again, and
// all end the fight together. Its own steps: "sword_appear", "boss_appear" with "speed", "battle_first" to
// "battle_third", "transformation" and "transformation_complete"; the last two also work in limited mode.
// View: AdvEffects/Raid/LastBoss/RaidFinalBoss.
class AdvRaidFinalBoss final : public AbstractAdvBattle {
    COMPONENT(AdvRaidFinalBoss, AbstractAdvBattle)

public:
    static constexpr int SELKARAN_PARTY_SLOT = 2;
    static constexpr int BATTLE_TURN_FIRST = 1, BATTLE_TURN_SECOND = 2, BATTLE_TURN_THIRD = 3, BATTLE_TURN_FORTH = 4;

    AdvRaidFinalBoss();
    ~AdvRaidFinalBoss() override;

    Task<> PlayEffect(AdvEntry inEntry, CancellationToken inToken) override;

private:
    int turnAmount() const override { return BATTLE_TURN_FORTH; }
    Members setupPartyData(AdvEntry inData) override;
    Attacks setupBattleData(const Members& inPlayers, const Members& inEnemies, int inBattleTurn) override;
    static void addDefeat(Attacks& ioAttacks, const Members& inPlayers, const Members& inEnemies);
    static void addRescue(Attacks& ioAttacks, Members inPlayers, const Members& inEnemies);
    void addCounterattack(Attacks& ioAttacks, const Members& inPlayers, const Members& inEnemies);
    void bundleLoad(std::vector<Asset>& ioAssetList) override;

    void moveIntoLine(bool inIsEnemy, float inSpeed) const;
    Task<> swordAppear(CancellationToken inToken);
    Task<> playFirst(CancellationToken inToken);
    Task<> playSecond(CancellationToken inToken);
    Task<> playThird(CancellationToken inToken);
    Task<> transform(CancellationToken inToken);
    void redrawLeader() const;
    Task<> completeTransformation(CancellationToken inToken);

    int m_partyLeaderSwordId = 0;
    int m_bossHP = 0; // while the turns are made
    AdvRaidTransformation::TransformationData m_transformationData;
    Ref<GameObject> m_transformationPrefab;
    Ref<AdvRaidTransformation> m_kiwameTransformation;
    Shared<BattleEffectBase> m_battleEffectEndBattle;
};

}
