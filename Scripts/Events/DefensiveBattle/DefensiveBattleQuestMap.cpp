/*
 * Leads a sortie that consists of one battle. The start-up loads the panel and prepares the battle
 * before it lets the animator go on. ReturnToIdle then decides between the battlefield and, for a
 * sortie whose battle is already over, the result. Both ways end in showResult, which leaves the
 * settlement to the battle's driver. The remaining turns are kept in the event's record, from
 * which the panel reads them.
 */
#include "Scripts/Events/DefensiveBattle/DefensiveBattleQuestMap.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Battle/Views/BattleHosts.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Earlier/QuestMap/QuestMapAnimator.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattle.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleData.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleUI.h"
#include "Scripts/Events/DefensiveBattle/DefensiveQuestResult.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(DefensiveBattleQuestMap)
VIEW(KunrenQuestMap)
VIEW(RaidQuestMap)

bool DefensiveBattleQuestMap::IsResultFadeIn() const { return !m_mapcommon->BattleBackgroundImage->GetSprite(); }

// This tells only that the sortie was taken up again. Its battle may still be ahead, which
// ReturnToIdle has to find out separately.
bool DefensiveBattleQuestMap::IsResumed() const { return m_mapcommon->Return->IsReturn; }

// ---- The start-up.

Task<> DefensiveBattleQuestMap::initializeQuest(CancellationToken inToken)
{
    co_await QuestMapCommon->InitializeSceneApi(inToken);
    PlayerData::Current().CanWeReturnToEvent = false;
    m_mapcommon->HorseGO->SetActive(false);
    m_mapcommon->TapToNext->InitializeTap(false);
    // The panel's handle is set when its prefab has loaded, so the load has to be finished before
    // the panel can be initialized.
    co_await bundleLoad(inToken);
    m_defensiveBattleUiClass->Initialize(GetEventData<DefensiveBattleData>());
    co_await initializeBattle(inToken);
    // Comes last, because the states that follow use the panel and the battle.
    AnimatorClass->Param->FinishBeforeIdle();
}

void DefensiveBattleQuestMap::setAssetLoadList(std::vector<Asset>& ioAssetList)
{
    // Runs once the prefab is there: the panel is made on the canvas, moved under the road map's
    // content, and its component kept for the countdown.
    ioAssetList.emplace_back(panelPath(), [this](GameObject& prefab) {
        GameObject& panel = m_mapcommon->InstantiatePrefabToCanvas(prefab);
        panel.SetParent(m_mapcommon->RoadMapContentGO.Get());
        m_defensiveBattleUiClass = panel.GetComponent<DefensiveBattleUI>();
    });
}

std::string DefensiveBattleQuestMap::panelPath() const
{
    return AssetPathUtil::GetAssetbundleEventDefensiveBattlePath("DefensiveBattleUI", AssetPathUtil::TypeEnum::prefab);
}

void KunrenQuestMap::setAssetLoadList(std::vector<Asset>& ioAssetList)
{
    // The training needs the swords' thumbnails on top of what both kinds load.
    DefensiveBattleQuestMap::setAssetLoadList(ioAssetList);
    SwordInfoSprite::Current().SetSwordThumbnailAssetLoad(ioAssetList);
}

std::string RaidQuestMap::panelPath() const { return AssetPathUtil::EventView("RaidDefensiveBattleUI"); }

// ---- Its states.

Task<> DefensiveBattleQuestMap::ReturnToIdle(CancellationToken inToken)
{
    // A new sortie always has its battle. A resumed one has it only if the encounter is still
    // available; otherwise it goes straight to the result.
    const bool hasBattle = !IsResumed() || m_mapcommon->Return->IsReturnEncountAvailable;
    if (hasBattle)
        co_await setBattleBackground(inToken);
    // The battlefield's image decides who fades in. If setBattleBackground has given it a sprite,
    // the fade happens here. If it has none, there is nothing to show yet, and the result fades in
    // itself.
    if (!IsResultFadeIn())
        co_await fadeIn(inToken);
    co_await PlayFrontFadeFox(FoxSituation::Sally, inToken);
    if (hasBattle) {
        AnimatorClass->Param->StartBattle();
        co_return;
    }
    // On this way no battlefield was loaded, and so its music did not replace what was playing.
    MorvekSoundManager::StopBgm();
    co_await showResult(inToken);
}

Task<> DefensiveBattleQuestMap::setBattleBackground(CancellationToken inToken)
{
    const DefensiveBattleData& sortie = *GetEventData<DefensiveBattleData>();
    // The load fills these two handles, so they have to live until it is done and are read only
    // afterwards.
    Ref<Sprite> background;
    Ref<AudioClip> music;
    std::vector<Asset> assets;
    assets.emplace_back(AssetPathUtil::GetAssetbundleBattleBackgroundPath(sortie.ImageId), background);
    BattleBase::Instance()->Hosts()->SetAssetLoad(assets, sortie.ImageId);
    assets.emplace_back(AssetPathUtil::GetBGMPath(sortie.BgmId), music);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    // From here on IsResultFadeIn gives false, so the image has to be set before ReturnToIdle
    // asks.
    m_mapcommon->BattleBackgroundImage->SetSprite(background);
    m_mapcommon->BattleBackgroundImage->GetGameObject().SetActive(true);
    MorvekSoundManager::PlayBgm(music);
}

Task<> DefensiveBattleQuestMap::battleProcess(CancellationToken inToken)
{
    // The cast to a reference throws if the scene has another driver. The event's kind names this
    // one.
    const Ref<DefensiveBattle> battle = &dynamic_cast<DefensiveBattle&>(*BattleBase::Instance());
    // Listening starts before the battle does: BeginDefensiveBattle is done when the replay has
    // begun, and the end of an early turn could be missed after it.
    answer(battle->OnTurnEndObservable(), &DefensiveBattleQuestMap::UpdateTurnCount);
    co_await battle->BeginDefensiveBattle();
    co_await battle->OnEndBattleObservable().Next(inToken);
    co_await showResult(inToken);
}

void DefensiveBattleQuestMap::UpdateTurnCount()
{
    // The record counts first, since the text is written from it: after the first turn 10 becomes
    // 9, and the panel shows 9.
    GetEventData<DefensiveBattleData>()->UpdateRemainTurnCount();
    m_defensiveBattleUiClass->SetRemainTurnCountText();
}

Task<> DefensiveBattleQuestMap::showResult(CancellationToken inToken)
{
    m_defensiveBattleUiClass->GetGameObject().SetActive(false);
    // The result must stand in the scene before the driver can fill it. A sortie resumed after its
    // battle also passes through the driver here, so that the settlement is in one place.
    const Ref<QuestResultBase> result = co_await QuestResultHolder::Place(&m_mapcommon->GetGameObject(), inToken);
    co_await dynamic_cast<DefensiveBattle&>(*BattleBase::Instance())
        .playBattleResult(dynamic_cast<DefensiveQuestResult*>(result.Get()), inToken);
}

void DefensiveBattleQuestMap::ReturnHome()
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
}

}
