#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

// The attacks that only the raid's stories have. Each takes the next attack of the battle's present turn.
class BattleEffectRaid : public BattleEffectBase {
protected:
    explicit BattleEffectRaid(Shared<BattleTurnData> inBattle);

    const SwordStatusData& attacker() const { return *m_turnDataBase->AttackerStatusList.at(0); }
    const RAttack& attack() const
    {
        return static_cast<const TurnDataHakujinsen&>(*m_turnDataBase).BattleApiAttacksData;
    }
    static std::string storyPath(std::string_view inPath); // from AdvEffects/Raid

    // ---- For those in which the attacker is seen, and somebody is hit.
    void addHitLoads(std::vector<Asset>& ioAssetList, std::string_view inSlashPath);
    std::function<void()> damageCallback();
    // ---- For those in which a sword from outside the battle strikes.
    void addStrokeLoad(std::vector<Asset>& ioAssetList);
    void playStroke(GameObject& ioCanvas, int inSwordId, std::function<void()> inOnHit) const;

    BattleFigure m_figure; // of the attacker
    Ref<GameObject> m_attackEffectContentPrefab;

private:
    void startDamageEffect();

    Ref<GameObject> m_damageEffectPrefab, m_damageNumPrefab;
};

class BattleEffectRaidEnemyAttack final : public BattleEffectRaid {
public:
    explicit BattleEffectRaidEnemyAttack(Shared<BattleTurnData> inBattle) : BattleEffectRaid(std::move(inBattle))
    {
        createDefenderEffect();
    }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    Ref<GameObject> m_attackerContentPrefab;
};

class BattleEffectRaidEnemyDefeat final : public BattleEffectRaid {
public:
    explicit BattleEffectRaidEnemyDefeat(Shared<BattleTurnData> inBattle) : BattleEffectRaid(std::move(inBattle)) { }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    Ref<GameObject> m_attackerContentPrefab;
};

// A stroke that cracks the enemy's very frame. It takes two seconds at any speed.
class BattleEffectRaidSelkaranSlash final : public BattleEffectRaid {
public:
    explicit BattleEffectRaidSelkaranSlash(Shared<BattleTurnData> inBattle) : BattleEffectRaid(std::move(inBattle)) { }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    void shatter() const;

    Ref<GameObject> m_iconShatteredFramePrefab;
    Ref<AudioClip> m_breakSE;
};

// The attacker rises in another form, and the defenders, who are his own party, with him.
class BattleEffectRaidResurrect final : public BattleEffectRaid {
public:
    explicit BattleEffectRaidResurrect(Shared<BattleTurnData> inBattle) : BattleEffectRaid(std::move(inBattle)) { }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    Task<> raise(Shared<SwordStatusData> inMember, SpeedStream inSpeed, CancellationToken inToken);

    Ref<GameObject> m_iconEffectPrefab, m_iconOtherEffectPrefab;
};

}
