/*
 * Stages the final raid battle. The party strikes without damage and is felled, a special sword
 * strikes and revives it, all strike back for a share of the boss's health, and the first sword
 * deals the rest. The setup methods write this into the record turn by turn, passing the remaining
 * health on in m_bossHP. Later PlayEffect maps the script's states to steps that replay the turns
 * or show the leader's transformation. The leader's id, found while the party is set up, selects
 * both the pictures to load and the member to redraw.
 */
#include "Scripts/Story/Battles/AdvRaidFinalBoss.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectEndBattle.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/MemberFilling.h"
#include "Scripts/Common/Adv/AdvHandler.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AdvRaidFinalBoss)

namespace {

constexpr float COUNTERATTACK_SHARE = 0.6f; // of the boss's health

}

AdvRaidFinalBoss::AdvRaidFinalBoss() = default;
AdvRaidFinalBoss::~AdvRaidFinalBoss() = default;

AbstractAdvBattle::Members AdvRaidFinalBoss::setupPartyData(AdvEntry inData)
{
    // A leader named among the script's objects serves in limited mode, but a sword in slot "1"
    // still replaces it below.
    if (m_isLimitedLoad) {
        const JsonValue::List& objects = m_fullJson["objects"].Elements();
        if (const auto leader = Find(objects, "leader_battle", [](auto& one) { return one["key"].Text(); }))
            m_partyLeaderSwordId = AdvEntry(*leader).Integer("sword_id");
    }
    Members members;
    for (const auto& [key, slot] : partySlots()) {
        // The place comes from the swords taken so far, not from the slot's key: if only slots 1
        // and 3 are filled, they get places 1 and 2.
        const std::optional<Member> member = swordIn(slot, int(members.size()) + 1);
        if (!member || members.size() == BattleData::PARTY_MAX_CHARACTER_NUM) // the line-up has no seventh place
            continue;
        members.push_back(*member);
        if (key == "1")
            m_partyLeaderSwordId = member->sword_id;
        // As soon as the next free place is this one, the script's own member "2" takes it, and
        // the player's later swords move one place back. A party too short to reach it goes
        // without.
        if (members.size() + 1 == SELKARAN_PARTY_SLOT)
            members.push_back(makeMember(AdvEntry(inData.Value("player")["party"]).Value("2"), SELKARAN_PARTY_SLOT));
    }
    return members;
}

// The turns must be asked for in ascending order, since the third leaves in m_bossHP what the last
// one deals. The first gets only the normal swords, so the special one isn't felled and can come
// to the rescue in the second.
AbstractAdvBattle::Attacks AdvRaidFinalBoss::setupBattleData(const Members& inPlayers, const Members& inEnemies,
                                                             int inBattleTurn)
{
    Attacks attacks;
    if (inBattleTurn == BATTLE_TURN_FIRST)
        addDefeat(attacks, normalSwordsOf(inPlayers), inEnemies);
    else if (inBattleTurn == BATTLE_TURN_SECOND)
        addRescue(attacks, inPlayers, inEnemies);
    else if (inBattleTurn == BATTLE_TURN_THIRD)
        addCounterattack(attacks, inPlayers, inEnemies);
    else
        createAttack(attacks, inPlayers.at(0), inEnemies,
                     {.damage = m_bossHP, .isFullDamage = true, .isCompanion = true});
    return attacks;
}

void AdvRaidFinalBoss::addDefeat(Attacks& ioAttacks, const Members& inPlayers, const Members& inEnemies)
{
    // The default Attack has no damage and no position, so the enemies lose nothing and stay where
    // they are.
    for (const Member& player : inPlayers)
        createAttack(ioAttacks, player, inEnemies, {});
    // Full damage from the enemy's side fells without killing: each sword keeps 1 hit point and
    // can be revived.
    for (const Member& enemy : inEnemies)
        createAttack(ioAttacks, enemy, inPlayers,
                     {.isFullDamage = true, .isPlayerAttacker = false, .isBossAttack = true});
}

// Takes the party by value, because the rescuer is removed from it: the others are then the ones
// he revives.
void AdvRaidFinalBoss::addRescue(Attacks& ioAttacks, Members inPlayers, const Members& inEnemies)
{
    const auto found = std::ranges::find_if(inPlayers, SwordData::GetIsSpecialSword, &Member::sword_id);
    if (found == inPlayers.end())
        throw AdvScriptError("The party has no special sword");
    // Copied first, since erase makes the iterator invalid.
    const Member special = *found;
    inPlayers.erase(found);
    createAttack(ioAttacks, special, inEnemies, {.isSelkaranSlash = true});
    createAttack(ioAttacks, special, inPlayers, {.isResurrection = true});
}

// Splits the share evenly and lowers m_bossHP by what is really dealt. With 1000 hit points and 6
// swords, 600 are shared out, 100 each, and 400 are left for the last turn. The division drops any
// remainder, which stays with the boss. There must be at least one sword and one enemy.
void AdvRaidFinalBoss::addCounterattack(Attacks& ioAttacks, const Members& inPlayers, const Members& inEnemies)
{
    m_bossHP = inEnemies.at(0).hp;
    const int damage = int(float(m_bossHP) * COUNTERATTACK_SHARE) / int(inPlayers.size());
    for (const Member& player : inPlayers) {
        createAttack(ioAttacks, player, inEnemies, {.damage = damage});
        m_bossHP -= damage;
    }
}

void AdvRaidFinalBoss::bundleLoad(std::vector<Asset>& ioAssetList)
{
    AbstractAdvBattle::bundleLoad(ioAssetList);
    // setupPartyData has set the id by now, because initialize makes the record before it calls
    // bundleLoad.
    const SwordMaster* const leader = SwordMasterTable::GetData(m_partyLeaderSwordId);
    if (!leader)
        throw AdvScriptError("The party has no leader");
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleAdvPath("AdvEffects/Raid/LastBoss/RaidTransformation",
                                                                  AssetPathUtil::TypeEnum::prefab),
                             m_transformationPrefab);
    m_transformationData.SwordNormal.SetAssetLoad(ioAssetList, leader->BaseId, SwordData::SPRITE_TALK_BATTLE);
    m_transformationData.SwordKiwame.SetAssetLoad(ioAssetList, leader->SwordId, SwordData::SPRITE_TALK_INJURY);
    // The transformation's assets above are loaded in limited mode too, where it plays without a
    // battle. The closing effect belongs to the battle alone.
    if (m_isLimitedLoad)
        return;
    m_battleEffectEndBattle = Make<BattleEffectEndBattle>();
    m_battleEffectEndBattle->SetAssetLoad(ioAssetList);
}

// Looks among this battle's own states first and passes the rest to the base class, which also
// handles "initialize".
Task<> AdvRaidFinalBoss::PlayEffect(AdvEntry inEntry, CancellationToken inToken)
{
    static constexpr std::pair<std::string_view, Task<> (AdvRaidFinalBoss::*)(CancellationToken)> STEPS[] {
        {"sword_appear", &AdvRaidFinalBoss::swordAppear},
        {"battle_first", &AdvRaidFinalBoss::playFirst},
        {"battle_second", &AdvRaidFinalBoss::playSecond},
        {"battle_third", &AdvRaidFinalBoss::playThird},
        {"transformation", &AdvRaidFinalBoss::transform},
        {"transformation_complete", &AdvRaidFinalBoss::completeTransformation},
    };
    const std::string state = inEntry.Text("state");
    for (const auto& [name, step] : STEPS) {
        if (name == state)
            return (this->*step)(inToken);
    }
    // Kept out of the table because it needs the entry's speed and has nothing to wait for. The
    // base class then does nothing for this state.
    if (state == "boss_appear")
        moveIntoLine(true, AdvEntry(inEntry.Value("data")).Number("speed"));
    return AbstractAdvBattle::PlayEffect(inEntry, inToken);
}

// Sends one side to its starting line: the enemies if inIsEnemy is true, otherwise the player's
// swords. The view's speed is set before the movement begins.
void AdvRaidFinalBoss::moveIntoLine(bool inIsEnemy, float inSpeed) const
{
    lineUp().AdvResetBattleState(); // the other side may stand in that line already
    SwordStatusDic side;
    for (const auto& [serialId, member] : m_battleTurnData->SwordStatusDataInitEnsenDic) {
        if (member->HasEnemyId() == inIsEnemy)
            side.Set(serialId, member);
    }
    view().OtherBattleSpeed.Set(inSpeed);
    lineUp().SetBattleStartCharacterMove(BattleData::StartEnsen, side);
}

Task<> AdvRaidFinalBoss::swordAppear(CancellationToken inToken)
{
    moveIntoLine(false, 1);
    co_await Delay(1, inToken);
    // The helpers count from 0, the party's places from 1. This puts the extra member where the
    // felled go; the resurrection in the second turn gives the special sword its default place
    // again.
    lineUp().GetSwordHelper(SELKARAN_PARTY_SLOT - 1)->PlayCharaMove(false, BattleData::THUMBNAIL_POS_DEATH, 0.3f);
    co_await Delay(0.5f, inToken);
}

Task<> AdvRaidFinalBoss::playFirst(CancellationToken inToken)
{
    co_await playTurn(BATTLE_TURN_FIRST, inToken);
    co_await waitForVoice(inToken);
}

Task<> AdvRaidFinalBoss::playSecond(CancellationToken inToken)
{
    co_await playTurn(BATTLE_TURN_SECOND, inToken);
    co_await Delay(1, inToken);
}

// One state of the script covers two turns, the counterattack and the final blow, and then the
// closing effect. The pause between them starts once a voice is heard or waitForVoice gives up.
Task<> AdvRaidFinalBoss::playThird(CancellationToken inToken)
{
    co_await playTurn(BATTLE_TURN_THIRD, inToken);
    co_await waitForVoice(inToken);
    co_await Delay(1, inToken);
    co_await playTurn(BATTLE_TURN_FORTH, inToken);
    co_await playBattleEffect(m_battleEffectEndBattle, inToken);
}

Task<> AdvRaidFinalBoss::transform(CancellationToken inToken)
{
    // Placed under the message content of the AdvHandler above this object, so the battle must
    // stand somewhere below one.
    m_kiwameTransformation = ObjectUtil::InstantiatePrefabToObject<AdvRaidTransformation>(
        *m_transformationPrefab, GetGameObject().GetComponentInParents<AdvHandler>()->PostMessageContentGO());
    co_await m_kiwameTransformation->PlayEffect(m_transformationData, inToken);
    // In limited mode there is no battle, and so no leader to redraw.
    if (m_battleTurnData)
        redrawLeader();
    // Moved only after the effect has played. The object stays until completeTransformation hides
    // it.
    m_kiwameTransformation->GetGameObject().SetSiblingIndex(0);
}

// Finds the leader by sword id and refreshes the helper at his party index, then stops at this
// first match. A battle without him throws.
void AdvRaidFinalBoss::redrawLeader() const
{
    for (const auto& [serialId, member] : m_battleTurnData->SwordStatusDataDic) {
        if (member->SwordId == m_partyLeaderSwordId)
            return MemberFilling::UpdateBattleSwordStatus(*lineUp().GetSwordHelper(member->PartyIndex()), *member);
    }
    throw AdvScriptError("The leader is not in the battle");
}

Task<> AdvRaidFinalBoss::completeTransformation(CancellationToken inToken)
{
    // Without an earlier "transformation" there is nothing to hide.
    if (!m_kiwameTransformation)
        co_return;
    const Ref<MorvekSceneManager> screen = MorvekSceneManager::Instance();
    m_kiwameTransformation->SetTopColor(Color::WHITE);
    screen->SetCurrentFadeColor(Color::WHITE);
    // Also runs when a fade is cancelled by an exception, so the screen isn't left white: the
    // usual color comes back and the screen opens at once. The manager itself may be gone by then,
    // hence the check.
    const Finally restoreColor([screen] {
        if (!screen)
            return;
        screen->RestoreFadeColor();
        screen->StartFade(SceneFadeType::In, 0);
    });
    // Takes no time, so the screen is fully white before the transformation is switched off, and
    // the slower fade-in then reveals the scene without it.
    co_await screen->Fade(SceneFadeType::Out, inToken, 0);
    m_kiwameTransformation->GetGameObject().SetActive(false);
    co_await screen->Fade(SceneFadeType::In, inToken, MorvekSceneManager::FADE_SPEED_NORMAL);
}

}
