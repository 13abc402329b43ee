#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

class AnimationVoice;
class BattleEffectCritical;
class BattleEffectKiwameShortSword;

// One sword's attack. Its cut-in starts the stroke, the stroke starts the hits, and the end of the cut-in lets the
// defenders' wounds follow. Unless a kind of attack says otherwise, each step is that of the ordinary one.
class BattleEffectAttack : public BattleEffectBase {
public:
    ~BattleEffectAttack() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

    static std::string DamageEffectPath(bool inIsEnemyAttacker); // the slash that a defender shows

protected:
    static constexpr const char* CUT_IN_PATH = "Attack/NormalAttack/AttackerContentCanvas";
    static constexpr const char* STROKE_PATH = "Attack/NormalAttack/AttackEffectContentCanvas";

    struct Kind {
        const char* cutInPath = CUT_IN_PATH;
        const char* cutInFlag = nullptr; // what the cut-in's graph is told
        const char* strokePath = STROKE_PATH;
        bool canBeParried = false;
        bool strikesWholeSide = false; // its stroke stays in the middle
    };

    BattleEffectAttack(Shared<BattleTurnData> inBattle, Shared<TurnDataBase> inTurn, Kind inKind);

    const SwordStatusData& attacker() const { return *m_turnDataBase->AttackerStatusList.at(0); }

    virtual void stepForward() const;
    virtual void startEffectAttack(SpeedStream inSpeed); // the cut-in
    virtual void startAttackEffect();                    // the stroke
    virtual void startDamageEffect();                    // the hits
    // Only the first defender is given a callback.
    virtual void shake(const SwordStatusData& inDefender, std::function<void()> inCallback) const;
    void playDamage(const SwordStatusData& inDefender) const;

    std::function<void()> attackEffectCallback();
    void setAttackVoice(AnimationVoice& ioNormalVoice, AnimationVoice& ioCriticalVoice) const;

    Ref<GameObject> m_attackerContentPrefab;
    BattleFigure m_chara;
    Shared<BattleEffectCritical> m_battleEffectCriticalClass; // of the kinds that show a critical hit

private:
    bool isCritical() const;
    void aim(Transform& ioStroke) const;

    const Kind m_kind;
    Ref<GameObject> m_attackEffectContentPrefab, m_damageEffectPrefab, m_damageNumPrefab;
    Ref<AudioClip> m_charaVoice;
    Shared<BattleEffectKiwameShortSword> m_battleEffectKiwameShortSwordClass; // plays in place of the attack
    Ref<GameObject> m_parriedStrokePrefab;
};

// An attack in close combat that is of no special kind.
class BattleEffectNormalAttack final : public BattleEffectAttack {
public:
    explicit BattleEffectNormalAttack(Shared<BattleTurnData> inBattle);
};

// A sword of another party strikes. It has no place in the line-up, and its banner shows whether the hit is critical or
// not.
class BattleEffectSupport final : public BattleEffectAttack {
public:
    explicit BattleEffectSupport(Shared<BattleTurnData> inBattle);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;

private:
    void stepForward() const override { }
    void startEffectAttack(SpeedStream inSpeed) override;

    Ref<Sprite> m_otherPartySprite;
};

}
