/*
 * Plays one attack as a chain of views in which each calls for the next: the cut-in starts the
 * stroke, and the stroke starts the damage. StartEffect sets the chain going and waits for it,
 * unless a parry takes its place. Subclasses choose the prefabs and the parry through Kind and may
 * add a critical effect in their constructors. The assets named in SetAssetLoad must be loaded
 * before StartEffect, because the views are cloned from the members they fill.
 */
#include "Scripts/Battle/Effects/Attacks/BattleEffectAttack.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectCritical.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Ultimate/BattleEffectKiwameShortSword.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"
#include "Scripts/Battle/Views/AttackEffectContentCanvas.h"
#include "Scripts/Battle/Views/AttackerContentCanvas.h"
#include "Scripts/Battle/Views/SupportEffectManager.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

BattleEffectAttack::BattleEffectAttack(Shared<BattleTurnData> inBattle, Shared<TurnDataBase> inTurn, Kind inKind)
    : BattleEffectBase(std::move(inBattle), inTurn), m_kind(inKind)
{
    // Stays null for kinds that can't be parried. StartEffect goes by this pointer alone when it
    // chooses between the parry and the ordinary attack.
    if (m_kind.canBeParried)
        m_battleEffectKiwameShortSwordClass = BattleEffectKiwameShortSword::Of(inTurn);
    createDefenderEffect();
}

BattleEffectAttack::~BattleEffectAttack() = default;

// The path names the side that is hit, not the one that strikes: an enemy attacker leads to
// PlayerDamageEffect.
std::string BattleEffectAttack::DamageEffectPath(bool inIsEnemyAttacker)
{
    return prefabPath(inIsEnemyAttacker ? "Attack/PlayerDamage/PlayerDamageEffect"
                                        : "Attack/PlayerDamage/EnemyDamageEffect");
}

// Needs both. A support has a critical effect object even for a plain hit, so there the flag
// decides; an attack without the object doesn't count as critical, whatever its flag says.
bool BattleEffectAttack::isCritical() const
{
    return m_battleEffectCriticalClass && m_turnDataBase->Has(BattleData::Critical);
}

// Pairs each path with the member that receives the asset, so the effect has to stay alive until
// loading is done.
void BattleEffectAttack::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(prefabPath(m_kind.cutInPath), m_attackerContentPrefab);
    ioAssetList.emplace_back(prefabPath(m_kind.strokePath), m_attackEffectContentPrefab);
    ioAssetList.emplace_back(prefabPath(DAMAGE_NUM_PATH), m_damageNumPrefab);
    ioAssetList.emplace_back(DamageEffectPath(attacker().IsEnemy), m_damageEffectPrefab);
    m_chara.SetAssetLoad(ioAssetList, attacker());
    // Enemies get no attack voice here, and a critical hit takes its voice from the critical
    // effect. In both cases m_charaVoice stays empty, which setAttackVoice checks.
    if (!attacker().IsEnemy && !isCritical())
        SetBattleVoiceAssetLoad(ioAssetList, attacker(), RandomAttackVoiceCategory(), m_charaVoice);
    setAssetMinorInjuryVoice(ioAssetList, m_turnDataBase->DefenderStatusList);
    if (m_battleEffectCriticalClass)
        m_battleEffectCriticalClass->SetAssetLoad(ioAssetList);
    if (m_battleEffectKiwameShortSwordClass) {
        // The parry gets the standard stroke in a member of its own, apart from the stroke that
        // m_kind names.
        ioAssetList.emplace_back(prefabPath(STROKE_PATH), m_parriedStrokePrefab);
        m_battleEffectKiwameShortSwordClass->SetAssetLoad(ioAssetList);
    }
    BattleEffectBase::SetAssetLoad(ioAssetList);
}

Task<> BattleEffectAttack::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    if (m_battleEffectKiwameShortSwordClass) {
        // A parry replaces the whole chain: this class then shows no cut-in, stroke or damage of
        // its own.
        co_await m_battleEffectKiwameShortSwordClass->StartEffectKiwameShortSword(m_parriedStrokePrefab, m_chara,
                                                                                  inSpeed, inToken);
    } else {
        stepForward();
        startEffectAttack(inSpeed);
        // The chain runs on through callbacks after startEffectAttack has returned, so this wait
        // is what holds the effect open.
        co_await waitForPlaying(inToken);
    }
    co_await BattleEffectBase::StartEffect(inSpeed, inToken);
}

void BattleEffectAttack::stepForward() const { lineUp().PlayCharacterForward(attacker()); }

void BattleEffectAttack::startEffectAttack(SpeedStream inSpeed)
{
    auto& cutIn = *battle().InstantiatePrefabToCanvas(*m_attackerContentPrefab).GetComponent<AttackerContentCanvas>();
    m_chara.PlaceIn(attacker().IsEnemy ? *cutIn.EnemyChar : *cutIn.PlayerChar);
    cutIn.Setup(attacker().IsEnemy, attackEffectCallback(), endCallback(), inSpeed);
    // The flag's name may be null, for a cut-in that needs none.
    if (m_kind.cutInFlag)
        cutIn.getEffectAnimator().SetBool(m_kind.cutInFlag, true);
    // An enemy's critical hit leaves this flag false. Its voice and damage still follow
    // isCritical.
    cutIn.getEffectAnimator().SetBool("CriticalFlag", isCritical() && !attacker().IsEnemy);
    cutIn.getEffectAnimator().SetInteger("AtkType", attacker().AttackSwordType());
    setAttackVoice(*cutIn.NormalVoicePatternA, *cutIn.CriticalVoice);
}

// Sets one voice at most. The normal one gets its clip before its object is switched on, and is
// left untouched if no clip was loaded.
void BattleEffectAttack::setAttackVoice(AnimationVoice& ioNormalVoice, AnimationVoice& ioCriticalVoice) const
{
    if (isCritical()) {
        m_battleEffectCriticalClass->SetCriticalVoice(ioCriticalVoice);
    } else if (m_charaVoice) {
        ioNormalVoice.clip = m_charaVoice;
        ioNormalVoice.GetGameObject().SetActive(true);
    }
}

std::function<void()> BattleEffectAttack::attackEffectCallback()
{
    // The callback holds a share of the effect, which therefore lives at least as long as the view
    // keeps the callback.
    return [effect = Shared(this)] { effect->startAttackEffect(); };
}

void BattleEffectAttack::startAttackEffect()
{
    auto& stroke =
        *battle().InstantiatePrefabToCanvas(*m_attackEffectContentPrefab).GetComponent<AttackEffectContentCanvas>();
    stroke.Setup(attacker().IsEnemy, [effect = Shared(this)] { effect->startDamageEffect(); });
    aim(stroke.GetTransform());
    if (stroke.GetEffectAnimator().HasParameter("AtkType")) // an ultimate stroke belongs to one type
        stroke.GetEffectAnimator().SetInteger("AtkType", attacker().AttackSwordType());
}

// At the row of its defender, or between several.
void BattleEffectAttack::aim(Transform& ioStroke) const
{
    const SwordStatusList& defenders = m_turnDataBase->DefenderStatusList;
    // These strokes stay where the prefab puts them. Without the test for an empty list, the
    // stroke would be moved to y 0.
    if (m_kind.strikesWholeSide || defenders.empty())
        return;
    Vec3 position = ioStroke.Position();
    // Only y changes, to the mean of the defenders' rows: two at 100 and 40 add 50 and 20, which
    // gives 70.
    position.y = 0;
    for (const Shared<SwordStatusData>& defender : defenders)
        position.y += viewOf(*defender).GetTransform().Position().y / float(defenders.size());
    ioStroke.SetPosition(position);
}

void BattleEffectAttack::startDamageEffect()
{
    std::function<void()> giveWay = backwardCallback();
    for (const Shared<SwordStatusData>& defender : m_turnDataBase->DefenderStatusList) {
        // The exchange gives the callback to the first defender and an empty function to the
        // others, so with three defenders it is handed over once, not three times.
        shake(*defender, std::exchange(giveWay, {}));
        playDamage(*defender);
    }
}

void BattleEffectAttack::shake(const SwordStatusData& inDefender, std::function<void()> inCallback) const
{
    viewOf(inDefender).DamageShake->PlayDamageShake(std::move(inCallback));
}

void BattleEffectAttack::playDamage(const SwordStatusData& inDefender) const
{
    BattleSwordHelper& view = viewOf(inDefender);
    if (inDefender.DefenderData.IsCanPlayDamageEffect) {
        // The critical effect is told of plain hits too, and the ordinary number is then added
        // below. On a critical hit it stands alone.
        if (m_battleEffectCriticalClass)
            m_battleEffectCriticalClass->PlayDamage(view, inDefender, m_damageEffectPrefab);
        if (!isCritical())
            view.PlayDamage(inDefender, *m_damageNumPrefab, m_damageEffectPrefab);
    }
    // Outside the condition, so it is called for a defender without a damage effect as well.
    minorInjuryVoice(inDefender, view);
}

// inBattle is copied, not moved: the second argument calls through it, and C++ doesn't fix which
// argument is evaluated first.
BattleEffectNormalAttack::BattleEffectNormalAttack(Shared<BattleTurnData> inBattle)
    : BattleEffectAttack(inBattle, inBattle->GetTurnDataHakujinsen(), {.canBeParried = true})
{
    // Made after the base constructor, which has set m_turnDataBase, and only for a critical hit.
    if (m_turnDataBase->Has(BattleData::Critical))
        m_battleEffectCriticalClass = Make<BattleEffectCritical>(m_turnDataBase);
}

BattleEffectSupport::BattleEffectSupport(Shared<BattleTurnData> inBattle)
    : BattleEffectAttack(inBattle, inBattle->GetTurnDataHakujinsen(), {.cutInPath = "Attack/Support/SupportContent"})
{
    // Made for plain hits as well, so that playDamage can pass them to it.
    m_battleEffectCriticalClass = Make<BattleEffectCritical>(m_turnDataBase);
}

void BattleEffectSupport::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The picture depends on the attacker's party: PartyId 3 gives a path that ends in Team3.
    ioAssetList.emplace_back(spritePath(Format("Attack/Support/FontSprite/##/Team{}", attacker().PartyId)),
                             m_otherPartySprite);
    BattleEffectAttack::SetAssetLoad(ioAssetList);
}

// Replaces the base step, as this cut-in is run by a SupportEffectManager and gets neither
// CriticalFlag nor AtkType here. The callbacks are the same, so stroke and damage follow as for
// other attacks.
void BattleEffectSupport::startEffectAttack(SpeedStream inSpeed)
{
    auto& cutIn = *battle().InstantiatePrefabToCanvas(*m_attackerContentPrefab).GetComponent<SupportEffectManager>();
    m_chara.PlaceIn(*cutIn.SwordAssetGO);
    cutIn.Setup(m_otherPartySprite, attackEffectCallback(), endCallback(), inSpeed);
    setAttackVoice(*cutIn.NormalVoicePatternA, *cutIn.CriticalVoice);
}

}
