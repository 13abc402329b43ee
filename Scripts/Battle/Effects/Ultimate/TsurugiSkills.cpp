/*
 * Two skills that share a cut-in, a fatigue display and a two-part effect on each target, made of
 * a holder prefab and the user's own effect prefab. Both start the cut-in through playCutIn and
 * pass it a callback, which applies the skill at the moment the cut-in asks for it. The first
 * skill takes its data from a Hakujinsen turn and heals the defenders listed there. The second
 * reads bonus_exp_skill from the battle's data, may run without a cut-in, and then counts finished
 * target effects to know when it is done.
 */
#include "Scripts/Battle/Effects/Ultimate/TsurugiSkills.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Views/TsurugiSkillViews.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/VoiceCategory.h"

namespace Morvek {

namespace {

constexpr const char* PLAYER_HOLDER_PATH = "Ultimate/Tsurugi/PlayerTsurugiSkillEffect";
constexpr const char* ENEMY_HOLDER_PATH = "Ultimate/Tsurugi/EnemyTsurugiSkillEffect";
constexpr float LINE_UP_SECONDS = 1; // at every speed

}

std::string BattleEffectTsurugi::ownPath(std::string_view inName) const
{
    // The full path is built before the replacement, so a language placeholder inside inName is
    // filled in too. With SwordId 12 and the name X, the part given to prefabPath is
    // Ultimate/Tsurugi/12/X.
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
        prefabPath(Format("Ultimate/Tsurugi/{}/{}", m_user->SwordId, inName)));
}

void BattleEffectTsurugi::setCutInAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(prefabPath("Ultimate/Tsurugi/TsurugiSkillCutIn"), m_tsurugiCutInPrefab);
    ioAssetList.emplace_back(ownPath("TsurugiSkillCutInEffect"), m_tsurugiSkillCutInAnimPrefab);
    SetBattleVoiceAssetLoad(ioAssetList, *m_user, VoiceCategory::BATTLE_TSURUGI_SKILL_START, m_charaVoice);
    m_chara.SetAssetLoad(ioAssetList, *m_user);
}

// This is no coroutine: the canvas is set up during the call itself, and the returned task is that
// of waitForPlaying. Both delegates are in place before CreateSkillEffect, so neither signal can
// come too early.
Task<> BattleEffectTsurugi::playCutIn(std::function<void()> inOnSkill, SpeedStream inSpeed, CancellationToken inToken)
{
    auto& cutIn = *battle().InstantiatePrefabToCanvas(*m_tsurugiCutInPrefab).GetComponent<TsurugiSkillCutIn>();
    cutIn.Initialize(m_user->IsEnemy);
    cutIn.EndDelegate = endCallback();
    cutIn.EffectCallbackDelegate = std::move(inOnSkill);
    m_chara.PlaceIn(cutIn.GetParentCharacterObject());
    BattleSwordHelper::PlayTsurugiSkillThumbnailForward(viewOf(*m_user), *m_user);
    cutIn.CreateSkillEffect(*m_user, m_chara.sprite, m_charaVoice, inSpeed, m_tsurugiSkillCutInAnimPrefab);
    return waitForPlaying(std::move(inToken));
}

void BattleEffectTsurugi::showFatigue(int inFatigue) const
{
    m_user->SetFatigue(inFatigue);
    // The thumbnail gets the value read back through GetFatigue, not inFatigue itself, so it shows
    // what the member's data reports for a quest.
    viewOf(*m_user).ThumbnailClass->SetFatigue(m_user->GetFatigue(int(PartyStatusType::InQuest)));
}

BattleEffectTsurugi164::BattleEffectTsurugi164(Shared<BattleTurnData> inBattle)
    : BattleEffectTsurugi(inBattle, inBattle->GetTurnDataHakujinsen())
{
    // The turn must have at least one attacker; the first one is the user.
    m_user = m_turnDataBase->AttackerStatusList.at(0);
    carryFatigueIntoLaterTurns();
}

const RAttack& BattleEffectTsurugi164::attack() const
{
    return static_cast<const TurnDataHakujinsen&>(*m_turnDataBase).BattleApiAttacksData;
}

// Whenever he is hit later, his view is filled from the copy that that turn holds.
void BattleEffectTsurugi164::carryFatigueIntoLaterTurns() const
{
    // Copies of a member are separate objects, so they are recognised by SerialId and not by
    // address.
    const auto tire = [this](SwordStatusData& member) {
        if (member.SerialId == attack().atk)
            member.SetFatigue(attack().attacker_fatigue);
    };
    for (const auto& [turnNum, turns] : m_battleTurnData->HakujinsenTurnDic) {
        for (const Shared<TurnDataHakujinsen>& turn : turns) {
            for (const Shared<SwordStatusData>& defender : turn->DefenderStatusList) {
                tire(*defender);
                // The states in SeriousList are copies of their own, and need the new fatigue as
                // well as the defender who holds them.
                for (const Shared<SwordStatusData>& serious : defender->DefenderData.SeriousList)
                    tire(*serious);
            }
        }
    }
}

void BattleEffectTsurugi164::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    setCutInAssetLoad(ioAssetList);
    ioAssetList.emplace_back(prefabPath(m_user->IsEnemy ? ENEMY_HOLDER_PATH : PLAYER_HOLDER_PATH),
                             m_tsurugiEffectContentPrefab);
    ioAssetList.emplace_back(ownPath("TsurugiSkillEffectThumbnail"), m_tsurugiSkillEffectPrefab);
}

Task<> BattleEffectTsurugi164::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // The recovery runs from within the cut-in, while this coroutine waits for the cut-in to end.
    // Only after that do the characters go back.
    co_await playCutIn([effect = Shared(this)] { effect->playTsurugiSkillRecovery(); }, inSpeed, inToken);
    startPlayCharacterBackward();
}

void BattleEffectTsurugi164::playTsurugiSkillRecovery() const
{
    // This has to come before the loop, which copies m_user->Fatigue into the user's own entry
    // among the healed.
    showFatigue(attack().attacker_fatigue);
    for (const Shared<SwordStatusData>& member : m_turnDataBase->DefenderStatusList) {
        if (member->SerialId == m_user->SerialId)
            member->SetFatigue(m_user->Fatigue); // healing himself doesn't refresh him
        BattleSwordHelper::PlayTsurugiSkillThumbnailForward(viewOf(*member), *member);
        viewOf(*member).TsurugiRecoverySkill(member, m_tsurugiEffectContentPrefab, m_tsurugiSkillEffectPrefab);
    }
}

// The battle must have a bonus_exp_skill, because skill() dereferences it. User and targets come
// from the state at the start of the volleys, looked up by serial id.
BattleEffectTsurugi206::BattleEffectTsurugi206(Shared<BattleTurnData> inBattle) : BattleEffectTsurugi(inBattle)
{
    const SwordStatusDic& members = inBattle->SwordStatusDataInitEnsenDic;
    m_user = members.Get(skill().trigger_serial_id);
    for (const int serialId : skill().target_serial_ids)
        m_targetStatusList.push_back(members.Get(serialId));
}

void BattleEffectTsurugi206::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // StartEffect tests the same flag, so the cut-in's assets are requested exactly when playCutIn
    // will use them.
    if (skill().is_cutin_play)
        setCutInAssetLoad(ioAssetList);
    ioAssetList.emplace_back(
        ownPath(skill().is_cutin_play ? "##/TsurugiSkillEffectThumbnail" : "##/TsurugiSkillEffectThumbnail_Text"),
        m_tsurugiSkillEffectPrefab);
    ioAssetList.emplace_back(prefabPath(PLAYER_HOLDER_PATH), m_tsurugiEffectContentPrefab);
}

Task<> BattleEffectTsurugi206::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    const SwordStatusDic& beforeFirstStrike = m_battleTurnData->SwordStatusDataInitPreEmptiveAttackDic;
    // The line-up shows the members as they stand before the first strike: the pre-emptive
    // attack's state if that has entries, otherwise that of the volleys.
    lineUp().SetBattleStartCharacterMove(BattleData::TsurugiBonusExp,
                                         beforeFirstStrike.IsEmpty() ? m_battleTurnData->SwordStatusDataInitEnsenDic
                                                                     : beforeFirstStrike);
    // With a cut-in, its callback shows the fatigue and starts the effects, and the end of the
    // cut-in ends the wait. Without one, the effects start at once and the fatigue follows when
    // each target has reported back.
    if (skill().is_cutin_play) {
        co_await Delay(LINE_UP_SECONDS, inToken);
        co_await playCutIn([effect = Shared(this)] { effect->cutinPlayTsurugiSkill(); }, inSpeed, inToken);
        viewOf(*m_user).PlayBack(*m_user);
        co_return;
    }
    playTsurugiSkill();
    // The count is checked once per frame. With three targets the loop ends when it reaches 3;
    // with an empty list 0 < 0 is false, and there is no wait.
    while (m_completeTsurugiSkillCount < m_targetStatusList.size())
        co_await NextFrame(inToken);
    setFatigue();
}

void BattleEffectTsurugi206::cutinPlayTsurugiSkill()
{
    setFatigue();
    playTsurugiSkill();
}

void BattleEffectTsurugi206::playTsurugiSkill()
{
    if (!m_tsurugiEffectContentPrefab || !m_tsurugiSkillEffectPrefab) {
        m_completeTsurugiSkillCount = m_targetStatusList.size(); // nothing will be shown that could be waited for
        return;
    }
    // Each target's callback adds one to the count and holds a Shared to the effect, which
    // therefore outlives the animations that will call it.
    for (const Shared<SwordStatusData>& target : m_targetStatusList)
        viewOf(*target).TsurugiSkillEffectStart(m_tsurugiEffectContentPrefab, m_tsurugiSkillEffectPrefab,
                                                [effect = Shared(this)] { ++effect->m_completeTsurugiSkillCount; });
}

void BattleEffectTsurugi206::setFatigue() const
{
    // The cost is taken from the fatigue in the battle's data, not from the member's current
    // value, so a second call would not subtract it twice. A fatigue of 60 and a cost of 10 give
    // 50.
    showFatigue(m_battleTurnData->BattleBattleApi->player->party.Get(m_user->PartyOrder).fatigue - skill().use_fatigue);
}

}
