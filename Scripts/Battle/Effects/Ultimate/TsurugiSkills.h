#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

// What the skills of double-edged swords share: the user's cut-in, and the fatigue that he pays.
class BattleEffectTsurugi : public BattleEffectBase {
protected:
    using BattleEffectBase::BattleEffectBase;

    std::string ownPath(std::string_view inName) const; // of a template that each user has for himself
    void setCutInAssetLoad(std::vector<Asset>& ioAssetList);
    // The callback comes when the skill takes effect.
    Task<> playCutIn(std::function<void()> inOnSkill, SpeedStream inSpeed, CancellationToken inToken);
    void showFatigue(int inFatigue) const;

    Shared<SwordStatusData> m_user;
    Ref<GameObject> m_tsurugiEffectContentPrefab, m_tsurugiSkillEffectPrefab; // on a target: the holder, and its effect

private:
    Ref<GameObject> m_tsurugiCutInPrefab, m_tsurugiSkillCutInAnimPrefab;
    BattleFigure m_chara;
    Ref<AudioClip> m_charaVoice;
};

// Heals his own side, in place of an attack.
class BattleEffectTsurugi164 final : public BattleEffectTsurugi {
public:
    explicit BattleEffectTsurugi164(Shared<BattleTurnData> inBattle);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    const RAttack& attack() const;
    void carryFatigueIntoLaterTurns() const;
    void playTsurugiSkillRecovery() const;
};

// Before the first blow, marks those who will earn more experience.
class BattleEffectTsurugi206 final : public BattleEffectTsurugi {
public:
    explicit BattleEffectTsurugi206(Shared<BattleTurnData> inBattle);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    const BattleBattleApi::RBonusExpSkill& skill() const { return *m_battleTurnData->BattleBattleApi->bonus_exp_skill; }
    void cutinPlayTsurugiSkill();
    void playTsurugiSkill();
    void setFatigue() const;

    SwordStatusList m_targetStatusList;
    size_t m_completeTsurugiSkillCount = 0;
};

}
