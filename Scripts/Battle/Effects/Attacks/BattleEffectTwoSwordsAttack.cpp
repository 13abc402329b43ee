/*
 * Plays the attack in which two members strike one defender, one blow after the other. StartEffect
 * awaits the cut-in and then the base class's part. The damage is not driven by the coroutine:
 * fill hooks firstDamage and secondDamage to the canvas, which calls them while playCutIn waits.
 * Both blows use the same number and slash prefabs.
 */
#include "Scripts/Battle/Effects/Attacks/BattleEffectTwoSwordsAttack.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectAttack.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW_WITH_METHODS(TwoSwordAttackCanvas,
                  (LeftCharVoiceObject, RightCharVoiceObject, LeftCharBig, RightCharBig, LeftCutinSecondChar,
                   RightCutinSecondChar, LeftCharStartVoiceObject, RightCharStartVoiceObject, StartDamageEffectFirst,
                   StartDamageEffectSecond),
                  showBattleSettingButton)

namespace {

const OnStateEnter<EndCanvas<TwoSwordAttackCanvas>> END_TWO_SWORDS {"EndTwoSwordAttackAnimSmb"};

// Only for the player's members, and only for exactly this state at the end of the turn; a heavier
// injury does not count.
bool endsWithMinorInjury(const SwordStatusData& inMember)
{
    return !inMember.IsEnemy && inMember.TurnEndHPStatus() == BattleData::MINOR_INJURY;
}

// One positive entry is enough: 0, 3, 0 gives 3 and so true, while all zeros give false. The range
// must not be empty, as std::ranges::max has no result for it.
bool hitsSoldiers(const DefenseData& inHit) { return std::ranges::max(inHit.Soldiers()) > 0; }

}

BattleEffectTwoSwordsAttack::BattleEffectTwoSwordsAttack(Shared<BattleTurnData> inBattle)
    : BattleEffectBase(inBattle, inBattle->GetTurnDataHakujinsen())
{
    createDefenderEffect();
}

void BattleEffectTwoSwordsAttack::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const SwordStatusList& members = m_turnDataBase->AttackerStatusList;
    ioAssetList.emplace_back(prefabPath("Attack/TwoSwords/TwoSwordAttackContentCanvas"), m_doubleAttackPrefab);
    ioAssetList.emplace_back(prefabPath(DAMAGE_NUM_PATH), m_damageNumPrefab);
    // The side of the first attacker decides the slash for both blows.
    ioAssetList.emplace_back(BattleEffectAttack::DamageEffectPath(members.at(0)->IsEnemy), m_damageEffectPrefab);
    for (size_t i = 0; i < m_attackers.size(); ++i) {
        // Throws if the turn has fewer attackers than there are slots; any beyond them are left
        // out.
        const SwordStatusData& member = *members.at(i);
        Attacker& attacker = m_attackers[i];
        const std::string pose = member.TurnStartInjuryStatusName();
        ioAssetList.emplace_back(SwordData::GetTwoSwordPrefabPath(member.SwordId, pose), attacker.chara.prefab);
        ioAssetList.emplace_back(SwordData::GetTwoSwordPrefabPath(member.SwordId, pose + "Big"),
                                 attacker.charaBig.prefab);
        // One load serves both figures. The lambda keeps a reference to the slot, so the effect
        // must live until the asset has arrived.
        ioAssetList.emplace_back(SwordData::GetSpritePath(member.SwordId, pose), [&attacker](Sprite* asset) {
            attacker.chara.sprite = attacker.charaBig.sprite = asset;
        });
        SetBattleVoiceAssetLoad(ioAssetList, member, VoiceCategory::BATTLE_DOUBLE, attacker.attackVoice);
        SetBattleVoiceAssetLoad(ioAssetList, member, VoiceCategory::BATTLE_DOUBLE_START, attacker.startVoice);
    }
    // Unlike in other attacks, he cries out only when he was wounded before.
    if (endsWithMinorInjury(defender()) && defender().TurnStartHPStatus() == BattleData::MINOR_INJURY)
        SetBattleVoiceAssetLoad(ioAssetList, defender(), RandomMinorInjuryVoiceCategory(), m_minorInjuryVoice);
    setSubtitleAssetLoad(ioAssetList);
    BattleEffectBase::SetAssetLoad(ioAssetList);
}

Task<> BattleEffectTwoSwordsAttack::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // The base class's part must wait for this, since the blows fall during the cut-in.
    co_await playCutIn(inSpeed, inToken);
    co_await BattleEffectBase::StartEffect(inSpeed, inToken);
}

Task<> BattleEffectTwoSwordsAttack::playCutIn(SpeedStream inSpeed, CancellationToken inToken)
{
    // Belongs to playCutIn and not to StartEffect, so its cleanup has run before the base class's
    // part begins.
    const Finally buttons = HideBattleSettingButton();
    const Ref<TwoSwordAttackCanvas> canvas =
        battle().InstantiatePrefabToCanvas(*m_doubleAttackPrefab).GetComponent<TwoSwordAttackCanvas>();
    // Fills in the callbacks before the first wait; otherwise the canvas could reach a blow or its
    // end with nothing to call.
    fill(*canvas);
    // The observable starts as false, which must not bring the button back; only the canvas's
    // later signal does, possibly before the cut-in is over.
    canvas->IsShowBattleSettingButtonAsObservable.Subscribe(*canvas, [](bool isShown) {
        if (isShown)
            showBattleSettingButton();
    });
    updateEffectSpeed(inSpeed, canvas->GetComponent<Animator>());
    for (const Shared<SwordStatusData>& attacker : m_turnDataBase->AttackerStatusList)
        lineUp().PlayCharacterForward(*attacker);
    playSubtitle(LocalizationKeys::BATTLE::SUBTITLE::TWO_SWORDS.Text(), 2.2f, "BattleEffectTwoSwordsAttack");
    co_await waitForPlaying(inToken);
}

void BattleEffectTwoSwordsAttack::fill(TwoSwordAttackCanvas& ioCanvas)
{
    // The first attacker of the turn takes the left side and the second the right.
    const auto& [left, right] = m_attackers;
    ioCanvas.LeftCharVoiceObject->clip = left.attackVoice;
    ioCanvas.LeftCharStartVoiceObject->clip = left.startVoice;
    left.chara.PlaceIn(*ioCanvas.LeftCutinSecondChar);
    left.charaBig.PlaceIn(*ioCanvas.LeftCharBig);
    ioCanvas.RightCharVoiceObject->clip = right.attackVoice;
    ioCanvas.RightCharStartVoiceObject->clip = right.startVoice;
    right.chara.PlaceIn(*ioCanvas.RightCutinSecondChar);
    right.charaBig.PlaceIn(*ioCanvas.RightCharBig);

    // The callbacks hold shares of the effect, so it outlives the canvas's calls.
    ioCanvas.StartDamageEffectFirst->CallbackAction = [effect = Shared(this)] { effect->firstDamage(); };
    ioCanvas.StartDamageEffectSecond->CallbackAction = [effect = Shared(this)] { effect->secondDamage(); };
    ioCanvas.EndDelegate = endCallback();
}

void BattleEffectTwoSwordsAttack::firstDamage()
{
    BattleSwordHelper& view = viewOf(defender());
    view.PlayDamageTwoSwordAttack(defender(), *m_damageNumPrefab, m_damageEffectPrefab, true);
    // One entry that hit soldiers is enough to choose the kind of shake. The backward callback is
    // handed over with this blow only; secondDamage starts no shake and passes none.
    view.DamageShake->PlayTwoSword(std::ranges::any_of(defender().DefenderData.DefenseDataList, hitsSoldiers),
                                   defender().Size, backwardCallback());
    // The first time, the flag is false and the clip becomes m_minorInjuryVoice, which is empty
    // unless he was already wounded at the start of the turn. The flag is then up, even if there
    // was no voice, and later calls set the clip to null, so that no earlier cry is left in it.
    if (endsWithMinorInjury(defender()))
        view.VoiceClipPlayer->DamageVoiceObject->clip =
            std::exchange(view.hasPlayedMinorInjuredVoice, true) ? nullptr : m_minorInjuryVoice;
}

void BattleEffectTwoSwordsAttack::secondDamage() const
{
    // The last argument tells the view that this is the second blow. Shake and voice were dealt
    // with at the first.
    viewOf(defender()).PlayDamageTwoSwordAttack(defender(), *m_damageNumPrefab, m_damageEffectPrefab, false);
}

}
