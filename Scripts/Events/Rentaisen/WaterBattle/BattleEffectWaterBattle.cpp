/*
 * Stages the water gun fight that precedes the ordinary effects of a battle: an optional cut-in,
 * the turns one after another, the shellfish the enemies drop, and the moves of the fallen.
 * SetAssetLoad must have been loaded before StartEffect, which instantiates its prefabs. Turns
 * report back through flags in their own data, which StartEffect and startTurn poll, and shellfish
 * through a shared counter that waitForShellfish reads and clears. Each turn has its own canvas,
 * and all of these stay until the shellfish and the guns are done.
 */
#include "Scripts/Events/Rentaisen/WaterBattle/BattleEffectWaterBattle.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Wounds/BattleEffectScratch.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Events/Rentaisen/Map/QuestMapRentaisenNew.h"
#include "Scripts/Events/Rentaisen/Map/RentaisenBonusStageGauge.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Events/Rentaisen/WaterBattle/DropShellfish.h"
#include "Scripts/Events/Rentaisen/WaterBattle/WaterBattleSwordCutIn.h"
#include "Scripts/Events/Rentaisen/WaterBattle/WaterGunBattle.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

namespace {

using AssetType = AssetPathUtil::TypeEnum;
using DropType = TurnDataWaterBattle::DropType;

std::string waterPath(std::string_view inName, AssetType inType)
{
    return AssetPathUtil::GetAssetbundleEventMajorPath(Format("Battle/WaterBattle/{}", inName), inType);
}

bool hasDrop(const Shared<TurnDataWaterBattle>& inTurn) { return !inTurn->EnemyDropDict.IsEmpty(); }

// The last record of each member.
void collect(const SwordStatusList& inMembers, SwordStatusList& ioAll)
{
    // A later record takes the place of the earlier one with the same SerialId. The order of first
    // appearance is kept and no member comes twice.
    for (const Shared<SwordStatusData>& member : inMembers) {
        if (const auto known = Find(ioAll, member->SerialId, [](const auto& one) { return one->SerialId; }))
            *known = member;
        else
            ioAll.push_back(member);
    }
}

}

// The list must not be empty: the first turn is read here, and again when loading and starting.
BattleEffectWaterBattle::BattleEffectWaterBattle(TurnList inList) : m_turnList(std::move(inList))
{
    createDefenderEffect();
}

void BattleEffectWaterBattle::createDefenderEffect()
{
    // Only the first turn is looked at, so a scratch that shows up in a later one adds no effect
    // here.
    for (const Shared<SwordStatusData>& member : m_turnList.front()->StatusDataList) {
        if (member->DefenderData.Has(BattleData::SwordScratch))
            m_battleEffectList.push_back(Make<BattleEffectScratch>(member));
    }
}

// ---- Loading.

void BattleEffectWaterBattle::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(waterPath("atlas-Battle-Rentaisen-WaterBattle", AssetType::spriteatlas));
    ioAssetList.emplace_back(waterPath("WaterBattleContentCanvas", AssetType::prefab), m_waterBattlePrefab);
    ioAssetList.emplace_back(prefabPath(DAMAGE_NUM_PATH), m_damageNumPrefab);
    // One turn with drops is enough. Without any the prefab stays empty, which is fine because
    // createDropShellfish only clones it for an enemy found in a drop dictionary.
    if (std::ranges::any_of(m_turnList, hasDrop)) {
        ioAssetList.emplace_back(waterPath("Shellfish/atlas-Battle-Rentaisen-Shellfish", AssetType::spriteatlas));
        ioAssetList.emplace_back(waterPath("Shellfish/DropShellfishContent", AssetType::prefab), m_shellfishPrefab);
    }
    const Shared<TurnDataWaterBattle>& first = m_turnList.front();
    // Chosen by the number of turns: one sound for a single turn, the other for two or more.
    const char* const sound = m_turnList.size() == 1 ? "Event/Rentaisen/WaterBattle/start_waterbattle_one"
                                                     : "Event/Rentaisen/WaterBattle/start_waterbattle_two";
    // The callback holds a share of the turn, so the turn is still there when the clip arrives.
    ioAssetList.emplace_back(AssetPathUtil::GetSEPathName(sound, AssetType::mp3),
                             [first](AudioClip* clip) { first->SetStartWaterBattleSe(clip); });
    setAssetMinorInjuryVoice(ioAssetList, first->AttackerStatusList);
    BattleEffectBase::SetAssetLoad(ioAssetList);
    // StartEffect tests the same flag of the same turn before it instantiates the cut-in, so the
    // two conditions have to stay alike.
    if (first->IsCutin)
        addCutInLoads(ioAssetList);
}

// The leader of each side that shoots.
void BattleEffectWaterBattle::addCutInLoads(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(waterPath("WaterBattleSwordCutIn", AssetType::prefab), m_waterBattleSwordCutInPrefab);
    // A side without a leader requests nothing, and its prefab and sprite go to the cut-in empty.
    if (const Shared<SwordStatusData>& leader = m_turnList.front()->PlayerLeaderData) {
        // The player's leader appears as injured as at the start of the turn, while the enemy's
        // below is always shown with the plain battle picture.
        const std::string state = leader->TurnStartInjuryStatusName();
        ioAssetList.emplace_back(SwordData::GetPrefabPath(leader->SwordId, state), m_playerCutIn.prefab);
        ioAssetList.emplace_back(SwordData::GetSpritePath(leader->SwordId, state), m_playerCutIn.sprite);
        const std::string voice =
            VoicePathUtil::GetVoicePath(VoicePathUtil::BATTLE, leader->SwordId, VoiceCategory::BATTLE_START, 1);
        if (!voice.empty())
            ioAssetList.emplace_back(voice, m_waterBattleSwordCutInVoice);
    }
    if (const Shared<SwordStatusData>& leader = m_turnList.front()->EnemyLeaderData) {
        ioAssetList.emplace_back(SwordData::GetPrefabPath(leader->PictureId(), SwordData::PREFAB_COMMON_BATTLE),
                                 m_enemyCutIn.prefab);
        ioAssetList.emplace_back(SwordData::GetSpritePath(leader->PictureId(), SwordData::PREFAB_COMMON_BATTLE),
                                 m_enemyCutIn.sprite);
    }
}

// ---- The turns.

Task<> BattleEffectWaterBattle::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    if (m_turnList.front()->IsCutin)
        co_await startSwordCutIn(inToken);
    // The turns run strictly in order. The last one returns early, so its water may still be
    // flying when the shellfish start.
    for (const Shared<TurnDataWaterBattle>& turn : m_turnList)
        co_await startTurn(turn, turn == m_turnList.back(), inSpeed, inToken);
    if (!m_shellfishList.empty())
        co_await shellfishAnimation(inToken);
    // Makes up for that early return: the canvases carry the guns, which must have finished in
    // every turn before they are destroyed.
    co_await WaitUntil([this] { return std::ranges::none_of(m_turnList, &TurnDataWaterBattle::IsEffectPlaying); },
                       inToken);
    // The member is emptied in the same step, so no reference to a destroyed canvas is left in it.
    for (const Ref<GameObject>& canvas : std::exchange(m_canvasList, {}))
        Destroy(canvas);
    // The fallen move only now, when no gun or shellfish needs the members' places any more.
    startCharacterDeathMove();
    co_await BattleEffectBase::StartEffect(inSpeed, inToken);
}

Task<> BattleEffectWaterBattle::startSwordCutIn(CancellationToken inToken)
{
    const Ref<WaterBattleSwordCutIn> cutIn =
        battle().InstantiatePrefabToCanvas(*m_waterBattleSwordCutInPrefab).GetComponent<WaterBattleSwordCutIn>();
    cutIn->Setup(m_playerCutIn.prefab, m_waterBattleSwordCutInVoice, m_enemyCutIn.prefab, m_playerCutIn.sprite,
                 m_enemyCutIn.sprite);
    co_await WaitUntil([cutIn] { return cutIn->IsCutInFinished; }, inToken);
    // Stops the animation where it ended, so the picture stands still during the wait that
    // follows.
    cutIn->Animator->SetEnabled(false);
    // Unscaled time, so a change of the game's time scale neither shortens nor stretches this
    // pause.
    co_await Delay(cutIn->WaitTimeAfterCharaCutin, inToken, {.isScaled = false});
    Destroy(&cutIn->GetGameObject());
}

// The last turn isn't waited for: its shellfish drop as soon as the water hits. In one that hits nobody no gun fires,
// and so nothing would end it.
Task<> BattleEffectWaterBattle::startTurn(Shared<TurnDataWaterBattle> inData, bool inIsLast, SpeedStream inSpeed,
                                          CancellationToken inToken)
{
    // Kept in the list beyond the end of the turn, because the shellfish of this turn are its
    // children and are animated only after the last turn.
    GameObject& canvas = *m_canvasList.emplace_back(&battle().InstantiatePrefabToCanvas(*m_waterBattlePrefab));
    createDropShellfish(*inData, canvas, inSpeed);
    // Has to come before the guns are set up and before the test for an empty list below, as both
    // depend on who was hit.
    inData->CreateDamagedStatusList();
    const Ref<WaterGunBattle> guns = canvas.GetComponent<WaterGunBattle>();
    co_await guns->Setup(
        inSpeed, [this, inData] { startDamageEffect(*inData); }, [inData] { inData->EndEffect(); }, inData, inToken);
    // Both flags are needed, since the wait below looks at a different one for the last turn than
    // for the others.
    if (inData->DamagedStatusList.empty()) {
        inData->SetIsDamageStaging();
        inData->EndEffect();
    }
    // With two turns, the first is over when its effect has ended, the second as soon as its
    // damage starts.
    co_await WaitUntil([inData, inIsLast] { return inIsLast ? inData->IsDamageStaging : !inData->IsEffectPlaying; },
                       inToken);
}

void BattleEffectWaterBattle::startDamageEffect(TurnDataWaterBattle& ioData)
{
    // This flag is what lets the last turn's wait in startTurn go on.
    ioData.SetIsDamageStaging();
    for (const Shared<SwordStatusData>& member : ioData.DamagedStatusList) {
        BattleSwordHelper& view = viewOf(*member);
        view.DamageShake->PlayDamageShake();
        view.PlayDamage(*member, *m_damageNumPrefab, nullptr);
        minorInjuryVoice(*member, view);
    }
}

void BattleEffectWaterBattle::startCharacterDeathMove()
{
    // In these turns the attackers are always the player's side. A member that appears in two
    // turns is handed on once, with its state from the later one.
    SwordStatusList players, enemies;
    for (const Shared<TurnDataWaterBattle>& turn : m_turnList) {
        collect(turn->AttackerStatusList, players);
        collect(turn->DefenderStatusList, enemies);
    }
    lineUp().PlayCharacterDeathMove(players, enemies);
}

// ---- The shellfish.

void BattleEffectWaterBattle::createDropShellfish(const TurnDataWaterBattle& inData, GameObject& inParent,
                                                  SpeedStream inSpeed)
{
    for (const Shared<SwordStatusData>& enemy : inData.DefenderStatusList) {
        // Null for an enemy that drops nothing. The loop condition tests it, so such an enemy is
        // passed over.
        const auto* const drops = inData.EnemyDropDict.Find(enemy->SerialId);
        for (int slot = 0; drops && slot < int(drops->size()); ++slot) {
            const DropType type = (*drops)[size_t(slot)];
            // An empty entry still uses up its slot: None followed by a shellfish gives one copy,
            // placed at slot 1.
            if (type == DropType::None)
                continue;
            GameObject& copy = Clone(*m_shellfishPrefab, &inParent);
            // Each copy lies over the equipment slot it belongs to in the enemy's view, although
            // its parent is the turn's canvas.
            copy.GetTransform().SetPosition(
                viewOf(*enemy).BattleEquipView->GetRentaisenWaterShellfishBg(slot).Position());
            const Ref<DropShellfish> shellfish = copy.GetComponent<DropShellfish>();
            // PartyOrder is passed on counted from 0, as the slots are: the enemy with 1 becomes
            // 0.
            shellfish->SetParam(inSpeed, type, enemy->PartyOrder - 1, slot);
            m_shellfishList.push_back(shellfish);
        }
    }
}

Task<> BattleEffectWaterBattle::shellfishAnimation(CancellationToken inToken)
{
    // The list was filled turn by turn. Sorting by enemy and then slot mixes the turns, and
    // shellfish with the same pair keep the order of their turns.
    std::ranges::stable_sort(m_shellfishList, {}, [](const Ref<DropShellfish>& one) {
        return std::pair(one->PartyOrder, one->SoldierOrder);
    });
    // Both copies are made after the sort and so keep its order. Together they hold each shellfish
    // once.
    ShellfishList white = m_shellfishList, rainbow = m_shellfishList;
    std::erase_if(white, [](const auto& one) { return one->IsRainbow(); });
    std::erase_if(rainbow, [](const auto& one) { return !one->IsRainbow(); });

    for (const Ref<DropShellfish>& shellfish : m_shellfishList)
        co_await shellfish->StartAnim(inToken);
    // The white ones are triggered twice, here and again after the rainbow ones, which wait until
    // the white ones have finished this first step.
    co_await shellfishAnimNext(white, true, inToken);
    if (!rainbow.empty()) {
        // Not awaited, so the gauge fades while the rainbow shellfish already play. Without such a
        // map the step is left out.
        if (const auto map = QuestMapScene::Setter<QuestMapRentaisenNew>())
            map->GetBonusStageGaugeClass()->SetFadeEffect(true, true, false, inToken).Forget();
        co_await shellfishAnimNext(rainbow, true, inToken);
    }
    co_await shellfishAnimNext(white, false, inToken);
    // Switched off once the triggered animations are through and before the rainbow ones are sent
    // to the gauge.
    for (const Ref<DropShellfish>& shellfish : m_shellfishList)
        shellfish->AnimatorDisabled();
    co_await startRainbowShellfishAnim(rainbow, inToken);
    // Hiding is enough here: StartEffect destroys the canvases they hang on.
    for (const Ref<DropShellfish>& shellfish : m_shellfishList)
        shellfish->GetGameObject().SetActive(false);
}

Task<> BattleEffectWaterBattle::shellfishAnimNext(ShellfishList inList, bool inIsLag, CancellationToken inToken)
{
    // The triggers go out one after another. Early shellfish may report while later ones are still
    // waiting for theirs.
    for (const Ref<DropShellfish>& shellfish : inList)
        co_await shellfish->SetAnimTrigger(inIsLag, inToken);
    co_await waitForShellfish(inList.size(), inToken);
}

Task<> BattleEffectWaterBattle::waitForShellfish(size_t inCount, CancellationToken inToken)
{
    // Such early reports are already in the count, so it must not be cleared before this test. An
    // empty list needs 0 reports and passes at once.
    if (m_shellfishAnimFinishCount < inCount)
        co_await WaitUntil([this, inCount] { return m_shellfishAnimFinishCount >= inCount; }, inToken);
    // Cleared for the next group. The groups share this one counter, so two of them must never run
    // at the same time.
    m_shellfishAnimFinishCount = 0;
}

Task<> BattleEffectWaterBattle::startRainbowShellfishAnim(ShellfishList inRainbow, CancellationToken inToken)
{
    const auto map = QuestMapScene::Setter<QuestMapRentaisenNew>();
    if (inRainbow.empty() || !map)
        co_return;
    // Each rainbow shellfish is worth one point: three add 3 to the data at once, before the gauge
    // on screen follows with each arrival.
    map->GetEventData<RentaisenData>()->AddGauge(int(inRainbow.size()));
    const Ref<RentaisenBonusStageGauge> gauge = map->GetBonusStageGaugeClass();
    // A shellfish counts as finished only when the gauge has played its effect for it, not when it
    // arrives.
    const auto onArrival = [this, gauge, inToken] {
        gauge->SetGaugePointSetEffect([this] { CountUpShellfishAnimStateFinish(); }, inToken).Forget();
    };
    for (const Ref<DropShellfish>& shellfish : inRainbow)
        co_await shellfish->RainbowObtainingAnim(gauge->GetCurrentPointRT(), onArrival, inToken);
    // Waits for the gauge to answer every arrival, so that its closing effects don't cut into the
    // last point.
    co_await waitForShellfish(inRainbow.size(), inToken);
    co_await gauge->SetGaugeMaxEffect(inToken);
    co_await gauge->SetFadeEffect(false, true, false, inToken);
}

}
