/*
 * Plays the finish over the battle and then clears away what framed it. SetAssetLoad must have
 * brought the canvas prefab before StartEffect makes the canvas, drives its animator at the
 * battle's speed and waits for it. Only then is the battle ended and the rest hidden. The canvas
 * outlives the effect until DestroyEndBattle is called.
 */
#include "Scripts/Battle/Effects/Stage/BattleEffectEndBattle.h"

#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"
#include "Scripts/Battle/Effects/Stage/ClosingAnimation.h"
#include "Scripts/Battle/Views/BattleSettingButtonContent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Animation/EndEffectCallback.h"

namespace Morvek {

void BattleEffectEndBattle::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(prefabPath("UI/BattleEnd/FinishContentCanvas"), m_battleEndCanvasPrefab);
}

Task<> BattleEffectEndBattle::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    MorvekSoundManager::StopBgm();
    m_battleEndCanvasGO = &battle().InstantiatePrefabToCanvas(*m_battleEndCanvasPrefab);
    EndEffectCallback& finish = *m_battleEndCanvasGO->GetComponent<EndEffectCallback>();
    // Set before the first Update below, so an end reported that early already finds its callback.
    finish.EndDelegate = endCallback();
    m_mainAnimator = finish.EndEffectAnimator();
    inSpeed.Drive(m_mainAnimator);
    m_mainAnimator->Update(0); // the animators may have had their turn in this frame
    co_await waitForPlaying(inToken);

    battle().EndBattle();
    co_await hideAnimation(inToken);
}

Task<> BattleEffectEndBattle::hideAnimation(CancellationToken inToken)
{
    // The four leave together, and the effect lasts as long as the slowest of them.
    return WhenAll({PlayClosingAnimation(m_mainAnimator, inToken),
                    battle().BattleSettingButtonContent->HideAnimation(inToken),
                    battle().BattleEffectStartBattleClass->EndAnimation(inToken),
                    lineUp().MemberContentClass->EndAnimation(battle().GetBattleSpeed().Value(), inToken)});
}

void BattleEffectEndBattle::DestroyEndBattle()
{
    // Without a canvas, as before StartEffect has run, there is nothing to remove.
    if (!m_battleEndCanvasGO)
        return;
    m_battleEndCanvasGO->SetActive(false);
    Destroy(m_battleEndCanvasGO);
}

}
