/*
 * Plays the attacks of raid battles, each built on the turn record fetched in the base
 * constructor. A step asks for its prefabs in SetAssetLoad, puts a view on the canvas in
 * StartEffect, and passes in callbacks for the moment of the hit or change and, where the view
 * decides it, for the end. The hit callback leads to startDamageEffect, which shakes the defenders
 * and shows their damage. The callbacks hold the effect by counted reference, so it outlives the
 * views that call it.
 */
#include "Scripts/Battle/Effects/Raid/BattleEffectRaid.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Raid/RaidBattleViews.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"
#include "Scripts/Battle/Members/MemberFilling.h"
#include "Scripts/Battle/Views/AttackEffectContentCanvas.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

constexpr float SLASH_PAUSE_SECONDS = 1;
constexpr float RETURN_SECONDS = 0.3f;

// The view must carry its Animator on its own object, because both are handed to the battle
// together.
void putAway(const Component& inView)
{
    BattleBase::Instance()->SetBattleEffects(*inView.GetComponent<Animator>(), inView.GetGameObject());
}

}

// The battle is copied into the base and not moved, because the same argument list also reads the
// turn from it and the order in which arguments are evaluated is not fixed.
BattleEffectRaid::BattleEffectRaid(Shared<BattleTurnData> inBattle)
    : BattleEffectBase(inBattle, inBattle->GetTurnDataHakujinsen())
{
}

std::string BattleEffectRaid::storyPath(std::string_view inPath)
{
    return AssetPathUtil::GetAssetbundleAdvPath(Format("AdvEffects/Raid/{}", inPath), AssetPathUtil::TypeEnum::prefab);
}

// Whoever passes on damageCallback needs this call first: startDamageEffect uses both prefabs
// requested here.
void BattleEffectRaid::addHitLoads(std::vector<Asset>& ioAssetList, std::string_view inSlashPath)
{
    ioAssetList.emplace_back(prefabPath(DAMAGE_NUM_PATH), m_damageNumPrefab);
    ioAssetList.emplace_back(prefabPath(inSlashPath), m_damageEffectPrefab);
    m_figure.SetAssetLoad(ioAssetList, attacker());
}

std::function<void()> BattleEffectRaid::damageCallback()
{
    return [effect = Shared(this)] { effect->startDamageEffect(); };
}

void BattleEffectRaid::startDamageEffect()
{
    // Moving the line-up back is a matter for the whole party, so the exchange below gives this
    // callback to the first shake and leaves an empty function for the rest. With three defenders
    // the shakes get the callback, nothing and nothing; with no defenders nobody moves back
    // through it.
    std::function<void()> giveWay = backwardCallback(); // once
    for (const Shared<SwordStatusData>& defender : m_turnDataBase->DefenderStatusList) {
        BattleSwordHelper& view = viewOf(*defender);
        view.DamageShake->PlayDamageShake(std::exchange(giveWay, {}));
        // Only the damage display depends on this flag; the shake and the minor injury voice are
        // handled for the other defenders too.
        if (defender->DefenderData.IsCanPlayDamageEffect)
            view.PlayDamage(*defender, *m_damageNumPrefab, m_damageEffectPrefab);
        minorInjuryVoice(*defender, view);
    }
}

void BattleEffectRaid::addStrokeLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(prefabPath("Attack/NormalAttack/AttackEffectContentCanvas"), m_attackEffectContentPrefab);
}

void BattleEffectRaid::playStroke(GameObject& ioCanvas, int inSwordId, std::function<void()> inOnHit) const
{
    // The master may have no row for this id, in which case the stroke falls back to the Sword
    // type below.
    const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
    AttackEffectContentCanvas& stroke = *ioCanvas.GetComponent<AttackEffectContentCanvas>();
    // The comparison is strict, so an id equal to ENEMY_START_ID still passes false.
    stroke.Setup(inSwordId > SwordData::ENEMY_START_ID, std::move(inOnHit));
    stroke.GetEffectAnimator().SetInteger("AtkType", sword ? sword->Type : int(SwordTypeEnum::Sword));
}

void BattleEffectRaidEnemyAttack::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(storyPath("LastBoss/RaidEnemyAttack"), m_attackerContentPrefab);
    addHitLoads(ioAssetList, "Attack/PlayerDamage/PlayerDamageEffect");
    // The constructor has already added the children for wounds, breaks and a duel. Without this
    // call they would reach their playback with nothing loaded.
    BattleEffectBase::SetAssetLoad(ioAssetList);
}

Task<> BattleEffectRaidEnemyAttack::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    lineUp().PlayCharacterForward(attacker());
    const Ref<RaidBattleEnemyAttackManager> view =
        battle().InstantiatePrefabToCanvas(*m_attackerContentPrefab).GetComponent<RaidBattleEnemyAttackManager>();
    view->Setup(inSpeed, damageCallback(), endCallback(), m_figure);
    // The attack must be over and its view handed back before the base plays the children, so the
    // wounds follow the attack and do not run into it.
    co_await waitForPlaying(inToken);
    putAway(*view);
    co_await BattleEffectBase::StartEffect(inSpeed, inToken);
}

void BattleEffectRaidEnemyDefeat::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(storyPath("FirstBattle/RaidEnemyDefeat"), m_attackerContentPrefab);
    addHitLoads(ioAssetList, "Attack/PlayerDamage/EnemyDamageEffect");
    addStrokeLoad(ioAssetList);
}

Task<> BattleEffectRaidEnemyDefeat::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // The view arrives as an argument, so the callback need not know it before Setup. The stroke
    // is cloned into the view's SlashGO, and its own hit then sets off the damage: view, stroke,
    // defenders.
    const auto slash = [effect = Shared(this)](RaidBattleEnemyDefeatManager& view) {
        effect->playStroke(Clone(*effect->m_attackEffectContentPrefab, &*view.SlashGO),
                           effect->attack().raid_enemy_defeat_id, effect->damageCallback());
    };
    lineUp().PlayCharacterForward(attacker());
    battle()
        .InstantiatePrefabToCanvas(*m_attackerContentPrefab)
        .GetComponent<RaidBattleEnemyDefeatManager>()
        ->Setup(inSpeed, slash, endCallback(), m_figure);
    // With no co_await this is a plain function, not a coroutine: the view is placed during the
    // call itself, and the caller awaits the polling of the end flag directly.
    return waitForPlaying(std::move(inToken));
}

void BattleEffectRaidSelkaranSlash::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    addStrokeLoad(ioAssetList);
    ioAssetList.emplace_back(storyPath("LastBoss/IconShatteredFrame"), m_iconShatteredFramePrefab);
    ioAssetList.emplace_back(
        AssetPathUtil::GetSEPathName("AdvEffects/Raid/Boss_Glass_Break", AssetPathUtil::TypeEnum::wav), m_breakSE);
}

Task<> BattleEffectRaidSelkaranSlash::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // The two pauses set the length, one second before the stroke and one after its start, and
    // inSpeed is not applied. The frame cracks whenever the stroke reports its hit, not at a fixed
    // time.
    co_await Delay(SLASH_PAUSE_SECONDS, inToken);
    playStroke(battle().InstantiatePrefabToCanvas(*m_attackEffectContentPrefab), attack().raid_slash_id,
               [effect = Shared(this)] { effect->shatter(); });
    co_await Delay(SLASH_PAUSE_SECONDS, inToken);
    endEffect();
}

void BattleEffectRaidSelkaranSlash::shatter() const
{
    // The sound comes with every hit, whereas the cracked frame also needs an enemy among the
    // members and at least one defender in the turn. It goes on the thumbnail of the enemy that
    // the search finds, not on that of a defender.
    MorvekSoundManager::PlaySe(m_breakSE);
    const SwordStatusDic& members = m_battleTurnData->SwordStatusDataDic;
    if (const auto enemy = FindIf(members, [](const auto& entry) { return entry.second->HasEnemyId(); });
        enemy && !m_turnDataBase->DefenderStatusList.empty())
        Clone(*m_iconShatteredFramePrefab, &viewOf(*enemy->second).ThumbnailClass->GetGameObject());
}

void BattleEffectRaidResurrect::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, std::array {attacker().SwordId}, false);
    ioAssetList.emplace_back(storyPath("LastBoss/RaidRessurectIcon"), m_iconEffectPrefab);
    ioAssetList.emplace_back(storyPath("LastBoss/RaidRessurectOtherIcon"), m_iconOtherEffectPrefab);
}

Task<> BattleEffectRaidResurrect::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    const Ref<RaidBattleRessurectManager> view =
        battle().InstantiatePrefabToCanvas(*m_iconEffectPrefab).GetComponent<RaidBattleRessurectManager>();
    // Holds its own reference to the attacker's status, as the view calls it later, at the moment
    // its animation chooses.
    const auto showNewForm = [risen = m_turnDataBase->AttackerStatusList.at(0)] {
        MemberFilling::UpdateBattleSwordStatus(viewOf(*risen), *risen);
    };
    view->Setup(inSpeed, showNewForm, endCallback(), viewOf(attacker()).BattleDamage->GetTransform());
    co_await waitForPlaying(inToken);

    // The others start once the attacker's own animation has ended, and then rise together:
    // WhenAll waits for the slowest of them. The member at party index 0 is left out, so defenders
    // at 0, 1 and 2 make two tasks.
    std::vector<Task<>> others;
    for (const Shared<SwordStatusData>& member : m_turnDataBase->DefenderStatusList) {
        if (member->PartyIndex() != 0)
            others.push_back(raise(member, inSpeed, inToken));
    }
    co_await WhenAll(std::move(others));
    // Comes after all have risen. The short delay gives the line-up time to move before the
    // attacker's view is put away.
    startPlayCharacterBackward();
    co_await Delay(RETURN_SECONDS, inToken);
    putAway(*view);
}

// Takes its arguments by value because it is a coroutine: they are copied into its frame and stay
// valid across the waits, even after the caller's loop has moved on.
Task<> BattleEffectRaidResurrect::raise(Shared<SwordStatusData> inMember, SpeedStream inSpeed,
                                        CancellationToken inToken)
{
    const Ref<RaidBattleRessurectOtherManager> view =
        Clone(*m_iconOtherEffectPrefab, &viewOf(*inMember).BattleDamage->GetGameObject())
            .GetComponent<RaidBattleRessurectOtherManager>();
    const auto showWhole = [inMember] {
        // Writes to the shared turn record and not to a copy, so whoever reads this status
        // afterwards finds the restored value. With a ResurrectionHP of 40, TurnEndHP is 40 from
        // here on, whatever it was before.
        inMember->TurnEndHP = inMember->ResurrectionHP;
        MemberFilling::UpdateBattleSwordStatus(viewOf(*inMember), *inMember);
    };
    // Each member needs a flag of his own, since several rise at once and the effect's single flag
    // was already cleared by the attacker's animation. It is shared with the callback, which may
    // outlive this coroutine if the wait is cancelled.
    const auto isOver = std::make_shared<bool>(false);
    view->Setup(inSpeed, showWhole, [isOver] { *isOver = true; });
    co_await WaitUntil([isOver] { return *isOver; }, inToken);
    putAway(*view);
}

}
