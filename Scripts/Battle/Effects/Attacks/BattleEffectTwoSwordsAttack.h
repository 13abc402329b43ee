/*
 * Declares a battle step in which two attackers, kept as a left and a right entry, share a cut-in
 * and then have one damage step each, together with the canvas component used for that cut-in. The
 * step keeps the loaded prefabs, figures and voices as members, while the canvas carries the
 * object references for both sides, an end delegate and an observable flag.
 */
#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

class AnimationMultiVoice;
class StartDamageEffect;

// The cut-in of two swords. Its clip calls showBattleSettingButton; its end state has EndTwoSwordAttackAnimSmb.
class TwoSwordAttackCanvas final : public Component {
    COMPONENT(TwoSwordAttackCanvas, Component)

public:
    void showBattleSettingButton() { IsShowBattleSettingButtonAsObservable.Set(true); }

    Ref<AnimationMultiVoice> LeftCharVoiceObject, RightCharVoiceObject;
    Ref<GameObject> LeftCharBig, RightCharBig;
    Ref<GameObject> LeftCutinSecondChar, RightCutinSecondChar;
    Ref<AnimationMultiVoice> LeftCharStartVoiceObject, RightCharStartVoiceObject;
    Ref<StartDamageEffect> StartDamageEffectFirst, StartDamageEffectSecond;
    std::function<void()> EndDelegate;
    // Begins false and becomes true through showBattleSettingButton; no method of the canvas sets
    // it back.
    ObservableValue<bool> IsShowBattleSettingButtonAsObservable {false};
};

// Two swords strike one defender, one after the other.
class BattleEffectTwoSwordsAttack final : public BattleEffectBase {
public:
    explicit BattleEffectTwoSwordsAttack(Shared<BattleTurnData> inBattle);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    struct Attacker {
        BattleFigure chara, charaBig;
        Ref<AudioClip> startVoice, attackVoice;
    };

    // Only the first entry of the turn's defender list counts here, and at() throws on an empty
    // list instead of reading past its end.
    const SwordStatusData& defender() const { return *m_turnDataBase->DefenderStatusList.at(0); }
    Task<> playCutIn(SpeedStream inSpeed, CancellationToken inToken);
    void fill(TwoSwordAttackCanvas& ioCanvas);
    void firstDamage();
    void secondDamage() const;

    Ref<GameObject> m_doubleAttackPrefab, m_damageEffectPrefab, m_damageNumPrefab;
    std::array<Attacker, 2> m_attackers; // left and right
    Ref<AudioClip> m_minorInjuryVoice;
};

}
