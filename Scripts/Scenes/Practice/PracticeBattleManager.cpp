/*
 * Runs a practice bout inside the screen that starts it, on the shared BattleBase. Initialize must
 * be done before Fight, which scouts, lets the player choose a formation, fights and goes dark.
 * Within scouting, bundleLoad makes the m_preBattle that chooseFormation needs. showBattle swaps
 * the pages for the battle's content, and endBattle swaps them back.
 */
#include "Scripts/Scenes/Practice/PracticeBattleManager.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Finally.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Sorties/BattleApiRepository.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/PreBattle/PreBattle.h"
#include "Scripts/Battle/Views/BattleHosts.h"
#include "Scripts/Battle/Views/BattleSettingButtonContent.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Scenes/QuestMap/Result/ResultPopup.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/SceneFadeType.h"

namespace Morvek {

VIEW(PracticeBattleManager, m_practiceContentGOArray, m_battleContentGO)

static constexpr int BATTLE_MUSIC = 5;
static constexpr int SPARRING_GROUND = 10; // among the battles' backgrounds

Task<> PracticeBattleManager::Initialize(CancellationToken inToken)
{
    co_await BattleBase::Instance()->InitializeBattleClass(inToken);
    BattleBase::Instance()->ShowResult = ResultPopup::Show;
    m_battleContentGO->SetActive(false);
}

Task<> PracticeBattleManager::Fight(PartyPlace inParty, int inOpponentRow, CancellationToken inToken)
{
    // Runs on each way out of the coroutine, exceptions included, so a failed request also brings
    // the pages back. With a cancelled token nothing is touched.
    const Finally end([this, inToken] {
        if (!inToken.IsCancelled())
            endBattle();
    });
    const int enemyFormationId = co_await scout(inParty, inOpponentRow, inToken);
    const int formationId = co_await chooseFormation(inParty, enemyFormationId, inToken);

    // Asked for before the battle begins, since an end signalled during BeginBattle would
    // otherwise be missed.
    const Task<> battleEnd = BattleBase::Instance()->OnEndBattleObservable().Next(inToken);
    co_await BattleBase::Instance()->BeginBattle(formationId);
    co_await battleEnd;
    // Goes dark before the guard above swaps the pages, so the swap isn't seen. The caller has to
    // fade in again.
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
}

Task<int> PracticeBattleManager::scout(PartyPlace inParty, int inOpponentRow, CancellationToken inToken)
{
    // Ends with this method, so input is free again when the player chooses a formation.
    const InputLock lock;
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    PlayerData::Current().PracticeSelectedPartyId = inParty.FromZero();
    co_await scenes->Fade(SceneFadeType::OutToLoading, inToken);
    // Sent while the screen is dark and the pages are still active, so listeners can change them
    // unseen.
    m_preBattleFadeOutEndedSubject.Send();
    showBattle(true);

    const BattlePracticeScoutApi reply = co_await BattleApiRepository::ScoutPractice(inParty, inOpponentRow, inToken);
    co_await bundleLoad(inToken);
    // Both run at the same time, and scouting ends when the slower one is done.
    co_await WhenAll({BattleBase::Instance()->BattleSettingButtonContent->ShowAnimation(inToken),
                      scenes->Fade(SceneFadeType::In, inToken)});
    co_return reply.formation_id;
}

Task<> PracticeBattleManager::bundleLoad(CancellationToken inToken)
{
    // Each asset is paired with the Ref that receives it, so these three stay empty until
    // LoadAssetsAsync has finished.
    Ref<GameObject> preBattlePrefab;
    Ref<Sprite> ground;
    Ref<AudioClip> music;
    std::vector<Asset> assets;
    assets.emplace_back(
        AssetPathUtil::GetAssetbundleBattleEffectsPath("PreBattle/PreBattle", AssetPathUtil::TypeEnum::prefab),
        preBattlePrefab);
    assets.emplace_back(AssetPathUtil::GetAssetbundleBattleBackgroundPath(SPARRING_GROUND), ground);
    // The hosts add their own assets to the same list, so this must come before the list is moved
    // into the load.
    BattleBase::Instance()->Hosts()->SetAssetLoad(assets, SPARRING_GROUND);
    assets.emplace_back(AssetPathUtil::GetBGMPath(BATTLE_MUSIC), music);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    BattleBase& battle = *BattleBase::Instance();
    battle.BattleBackground()->SetSprite(ground);
    battle.BattleBackground()->GetGameObject().SetActive(true);
    m_preBattle = ObjectUtil::InstantiatePrefabToObject<PreBattle>(*preBattlePrefab, battle.PreBattleParent());
    battle.PreBattleClass = m_preBattle;
    // Lasts until endBattle resets it. Made before PlayBgm, so that it is in force when the battle
    // music starts.
    m_bgmPriorityChangeRequest.emplace();
    MorvekSoundManager::PlayBgm(music);
}

Task<int> PracticeBattleManager::chooseFormation(PartyPlace inParty, int inEnemyFormationId, CancellationToken inToken)
{
    const TaskSource<int> choice;
    // Connected before InitializePreBattle, so a choice made while that is still running isn't
    // lost. The handler's copy of choice shares its state with the one awaited below.
    answer(m_preBattle->OnStartBattleObservable(), [choice](int formationId) { choice.Set(formationId); });
    const int leader = PlayerData::Current().SwordPartyData->GetParty(inParty).LeaderSerialId();
    co_await m_preBattle->InitializePreBattle(leader, inEnemyFormationId, false, inToken);
    // Waits with the token, so that leaving the screen ends the wait even if no formation is ever
    // chosen.
    co_await WaitUntil([choice] { return choice.IsDone(); }, inToken);
    co_return co_await choice.Get();
}

// Keeps pages and battle content opposite to each other. scout and endBattle both go through here,
// so whatever is switched for a bout is also switched back.
void PracticeBattleManager::showBattle(bool inIsShown)
{
    BattleBase::Instance()->IsBattle = inIsShown; // so the back key leaves the hidden pages alone
    MorvekSceneManager::Instance()->OuterWallController().SetActive(inIsShown);
    for (const Ref<GameObject>& content : m_practiceContentGOArray)
        content->SetActive(!inIsShown);
    m_battleContentGO->SetActive(inIsShown);
}

void PracticeBattleManager::endBattle()
{
    // Still empty if the bout failed before bundleLoad made it, for example in the scouting
    // request. The reset below does nothing in that case.
    if (m_preBattle)
        Destroy(&m_preBattle->GetGameObject());
    m_bgmPriorityChangeRequest.reset();
    showBattle(false);
}

}
