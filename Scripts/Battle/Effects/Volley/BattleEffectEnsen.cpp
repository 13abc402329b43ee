/*
 * Plays one exchange of volleys, then whatever the base effect has in its list. The constructor
 * adds wound effects to that list if this is the last volley turn. During the exchange the lists
 * cross over: AttackerStatusList holds the player's members whom the enemy hits,
 * DefenderStatusList the enemies whom the player hits, and a side shoots if the other's list isn't
 * empty. Targets are sorted at the start of the volleys into those who deflect, dodge or take
 * damage. The last group waits in m_damagedStatusList until one volley's callback shows the damage
 * on both sides.
 */
#include "Scripts/Battle/Effects/Volley/BattleEffectEnsen.h"

#include "Engine/Animation/Animator.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Ultimate/BattleEffectKiwameSword.h"
#include "Scripts/Battle/Effects/Volley/EnsenCanvases.h"
#include "Scripts/Battle/Effects/Wounds/BattleEffectScratch.h"
#include "Scripts/Battle/Effects/Wounds/BattleEffectSerious.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

constexpr int FIRST_OGRE_ID = 120001, LAST_OGRE_ID = 120003;

// The beans fly at a whole party of ogres, or at one.
int ogreNumOf(const SwordStatusList& inTargets)
{
    // Only a full party of ogres gives the party size. A smaller number, zero included, gives 1,
    // so that the animator gets one of two values.
    const auto ogres = std::ranges::count_if(inTargets, [](const auto& target) {
        return target->SwordId >= FIRST_OGRE_ID && target->SwordId <= LAST_OGRE_ID;
    });
    return ogres == BattleData::PARTY_MAX_CHARACTER_NUM ? BattleData::PARTY_MAX_CHARACTER_NUM : 1;
}

}

BattleEffectEnsen::BattleEffectEnsen(Shared<BattleTurnData> inBattle)
    : BattleEffectBase(inBattle), m_turnDataEnsen(inBattle->GetTurnDataEnsen())
{
    // The base constructor was given the battle but no turn, so the turn is set here for the
    // base's own methods.
    m_turnDataBase = m_turnDataEnsen;
    // startVolley uses this object whenever a deflect list has entries, so a turn with deflections
    // must also have the KiwameSword flag.
    if (m_turnDataEnsen->Has(BattleData::KiwameSword))
        m_battleEffectKiwameSwordClass = Make<BattleEffectKiwameSword>(m_turnDataEnsen);
    if (m_turnDataEnsen->IsLastEnsen)
        createDefenderEffect();
}

// Defined here, where BattleEffectKiwameSword is a complete type; the header only declares it.
BattleEffectEnsen::~BattleEffectEnsen() = default;

void BattleEffectEnsen::createDefenderEffect()
{
    // Three passes group the effects by kind of wound and not by member. If A has a scratch and a
    // serious wound and B a scratch, the order is A's scratch, B's scratch, A's serious wound,
    // with any breaks before the last.
    const SwordStatusList& members = m_turnDataEnsen->StatusDataList;
    for (const Shared<SwordStatusData>& member : members) {
        if (member->DefenderData.Has(BattleData::SwordScratch))
            m_battleEffectList.push_back(
                Make<BattleEffectScratch>(member, m_battleTurnData->SwordStatusDataInitEnsenDic.Get(member->SerialId)));
    }
    for (const Shared<SwordStatusData>& member : members)
        addBreakEffects(member);
    for (const Shared<SwordStatusData>& member : members) {
        if (member->DefenderData.Has(BattleData::Serious))
            m_battleEffectList.push_back(Make<BattleEffectSerious>(member));
    }
}

void BattleEffectEnsen::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(m_turnDataEnsen->Has(BattleData::Bean)
                                 ? AssetPathUtil::EventView("Battle/SetsubunEnsenAttackContentCanvas")
                                 : prefabPath("Attack/Ensen/EnsenAttackContentCanvas"),
                             m_ensenAttackPrefab);
    ioAssetList.emplace_back(prefabPath(DAMAGE_NUM_PATH), m_damageNumPrefab);
    setAssetMinorInjuryVoice(ioAssetList, m_turnDataEnsen->AttackerStatusList);
    if (m_battleEffectKiwameSwordClass)
        m_battleEffectKiwameSwordClass->SetAssetLoad(ioAssetList);
    BattleEffectBase::SetAssetLoad(ioAssetList);
}

Task<> BattleEffectEnsen::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // The order matters: the wounds of the phase may only follow when the missiles have landed and
    // the volley canvas has reported its end.
    co_await startEnsenAttack(inSpeed, inToken);
    co_await BattleEffectBase::StartEffect(inSpeed, inToken);
}

Task<> BattleEffectEnsen::startEnsenAttack(SpeedStream inSpeed, CancellationToken inToken)
{
    const TurnDataEnsen& turn = *m_turnDataEnsen;
    const bool playerShoots = !turn.DefenderStatusList.empty();
    const bool enemyShoots = !turn.AttackerStatusList.empty();
    const Ref<EnsenAttackContentCanvas> canvas =
        battle().InstantiatePrefabToCanvas(*m_ensenAttackPrefab).GetComponent<EnsenAttackContentCanvas>();
    canvas->EndDelegate = endCallback();
    // A side that doesn't shoot is switched off, so its animator neither shows anything nor
    // reaches an end state.
    canvas->Player->GetGameObject().SetActive(playerShoots);
    canvas->Enemy->GetGameObject().SetActive(enemyShoots);
    inSpeed.Drive(canvas->Player);
    inSpeed.Drive(canvas->Enemy);
    // The volleys start only after the deflecting thumbnails are ready, or after one frame if
    // nobody deflects.
    if (m_battleEffectKiwameSwordClass)
        co_await m_battleEffectKiwameSwordClass->StartDeflectThumbnailEffect(turn.PlayerDeflectList,
                                                                             turn.EnemyDeflectList, inToken);
    else
        co_await NextFrame(inToken);

    (playerShoots ? canvas->PlayerStartDamageEffect : canvas->EnemyStartDamageEffect)->CallbackAction =
        [effect = Shared(this)] { effect->startDamageEffect(); };
    // When both sides shoot, the player's volley carries the callback and the enemy's doesn't;
    // when only the enemy shoots, his does. The choice of CallbackAction above follows the same
    // rule, and the two must stay in step.
    if (playerShoots)
        startVolley(*canvas->Player, false, true);
    if (enemyShoots)
        startVolley(*canvas->Enemy, true, !playerShoots);
    // Nothing is awaited between the start of the volleys and these calls, so the damaged list is
    // filled before the strike callback reads it.
    startDamageOrDodge(turn.AttackerStatusList, turn.PlayerDeflectList);
    startDamageOrDodge(turn.DefenderStatusList, turn.EnemyDeflectList);
    co_await waitForPlaying(inToken);
}

void BattleEffectEnsen::startVolley(Animator& ioVolley, bool inIsEnemy, bool inIsCallback)
{
    // The guards stand on the side that is shot at: the enemy's volley takes the player's
    // deflections, and the reverse.
    const std::vector<DeflectData>& deflections =
        inIsEnemy ? m_turnDataEnsen->PlayerDeflectList : m_turnDataEnsen->EnemyDeflectList;
    const std::string flag = getTurnEffectFlag();
    ioVolley.SetEnabled(true);
    ioVolley.SetBool("IsCallback", inIsCallback);
    // A deflected volley sets a different parameter, the missile's flag with ANIM_KEY appended, in
    // place of the plain flag.
    ioVolley.SetBool(deflections.empty() ? flag : flag + BattleEffectKiwameSword::ANIM_KEY, true);
    if (m_turnDataEnsen->Has(BattleData::Bean))
        ioVolley.SetInteger("OgreNum", ogreNumOf(m_turnDataEnsen->DefenderStatusList));
    if (deflections.empty())
        return;
    m_battleEffectKiwameSwordClass->StartKiwameSwordEffect(inIsEnemy, flag); // the other side guards
    m_battleEffectKiwameSwordClass->StartDeflectThumbnailAnimation(deflections);
}

// The order decides if a turn has more than one kind: gun before stone before bean. Arrows are the
// fallback when none of these is set.
const char* BattleEffectEnsen::getTurnEffectFlag() const
{
    if (m_turnDataEnsen->Has(BattleData::Gun))
        return "GunAttackFlag";
    if (m_turnDataEnsen->Has(BattleData::Stone))
        return "StoneAttackFlag";
    return m_turnDataEnsen->Has(BattleData::Bean) ? "BeanAttackFlag" : "ArrowAttackFlag";
}

void BattleEffectEnsen::startDamageOrDodge(const SwordStatusList& inTargets,
                                           const std::vector<DeflectData>& inDeflections)
{
    for (const Shared<SwordStatusData>& target : inTargets) {
        // Guard and guarded are both left out, as the deflection has its own animation for them.
        // If 5 guards 7, neither dodges nor takes damage here, while 8 goes on to the test below.
        const auto concernsTarget = [id = target->SerialId](const DeflectData& one) {
            return one.GuardSerialId == id || one.TargetSerialId == id;
        };
        if (std::ranges::any_of(inDeflections, concernsTarget))
            continue;
        // A dodge starts right away, along with the volley; damage is only noted, and shown when
        // the missiles strike.
        if (target->DefenderData.IsDodge)
            viewOf(*target).DamageShake->PlayEnsenAvoid(target->IsEnemy);
        else
            m_damagedStatusList.push_back(target);
    }
}

void BattleEffectEnsen::startDamageEffect() const
{
    for (const Shared<SwordStatusData>& target : m_damagedStatusList) {
        BattleSwordHelper& view = viewOf(*target);
        view.DamageShake->PlayDamageShake();
        // The flag holds back PlayDamage alone. The shake and the minor injury voice come for each
        // member in the list.
        if (target->DefenderData.IsCanPlayDamageEffect)
            view.PlayDamage(*target, *m_damageNumPrefab, nullptr);
        minorInjuryVoice(*target, view);
    }
}

}
