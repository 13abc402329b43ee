#pragma once

#include "Scripts/Battle/Effects/Attacks/BattleEffectAttack.h"

namespace Morvek {

// The attacks of swords in their ultimate form. Each has a stroke and a shake of its own.

class BattleEffectKiwameLargeSword final : public BattleEffectAttack {
public:
    explicit BattleEffectKiwameLargeSword(Shared<BattleTurnData> inBattle);

private:
    void shake(const SwordStatusData& inDefender, std::function<void()> inCallback) const override;
};

class BattleEffectKiwameSpear final : public BattleEffectAttack {
public:
    explicit BattleEffectKiwameSpear(Shared<BattleTurnData> inBattle);

private:
    void shake(const SwordStatusData& inDefender, std::function<void()> inCallback) const override;
};

// It can't be parried, and leaves a mark on those whom it stuns.
class BattleEffectKiwameHalberd final : public BattleEffectAttack {
public:
    explicit BattleEffectKiwameHalberd(Shared<BattleTurnData> inBattle);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;

private:
    void stepForward() const override;
    void startDamageEffect() override;
    void shake(const SwordStatusData& inDefender, std::function<void()> inCallback) const override;
    void markAsStunned(const SwordStatusData& inDefender) const;

    Ref<GameObject> m_stunEffectPrefab;
};

// It strikes before the volleys, and the whole other side trembles.
class BattleEffectKiwameLongSword final : public BattleEffectAttack {
public:
    explicit BattleEffectKiwameLongSword(Shared<BattleTurnData> inBattle);

private:
    const SwordStatusList& attackedSide() const;
    void stepForward() const override;
    void startAttackEffect() override;
    void startDamageEffect() override;
    void playCharacterMove() const;
};

}
