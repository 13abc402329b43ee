/*
 * Declares one base that plays a phase's cut-in and four phases that fill in its data. A new phase
 * needs little more than a constructor that passes a Phase.
 */
#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"

namespace Morvek {

// A cut-in that names a phase, while the line-up moves into its line.
class BattleEffectStartPhase : public BattleEffectBase {
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

protected:
    struct Phase {
        std::string cutInPath;
        std::string title;
        // Matters just when members is set; otherwise StartEffect doesn't read it.
        BattleData::TurnEffectFlag flag = BattleData::NONE;
        SwordStatusDic BattleTurnData::* members = nullptr; // as it begins; none: they don't move
    };

    explicit BattleEffectStartPhase(Phase inPhase) : m_phase(std::move(inPhase)) { }

private:
    // Fixed at construction, texts included: a title is looked up when the effect is built, not
    // when it plays.
    const Phase m_phase;
    // Must be filled from the asset list before StartEffect, which dereferences it unchecked.
    Ref<GameObject> m_cutInPrefab;
};

class BattleEffectStartPreEmptiveAttack final : public BattleEffectStartPhase {
public:
    BattleEffectStartPreEmptiveAttack();
};

class BattleEffectStartEnsen final : public BattleEffectStartPhase {
public:
    BattleEffectStartEnsen();
};

class BattleEffectStartHakujinsen final : public BattleEffectStartPhase {
public:
    BattleEffectStartHakujinsen();
};

class BattleEffectStartWaterBattle final : public BattleEffectStartPhase {
public:
    BattleEffectStartWaterBattle();

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
};

}
