/*
 * Prepares both furniture testers with the type set in the scene and plays the matching one when
 * the view's button is pressed. The bundles are loaded first and the fade comes last, so the scene
 * appears when it is ready.
 */
#include "Scripts/Debug/Furniture/FurnitureDebugToolScene.h"

#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(FurnitureDebugToolView, m_playButton, m_buttonContentsGO)
VIEW(FurnitureDebugToolScene, m_type, m_setsubun, m_hanabi, m_view)

const Observable<Unit>& FurnitureDebugToolView::OnPlayObservable() const { return m_playButton->Clicked(); }

Task<> FurnitureDebugToolScene::MorvekSceneStart(Shared<SceneArguments>)
{
    co_await bundleLoad(DestroyToken());
    answer(m_view->OnPlayObservable(), &FurnitureDebugToolScene::play);
    for (AbstractFurnitureDebugTool* const tester :
         std::array<AbstractFurnitureDebugTool*, 2> {m_setsubun.Get(), m_hanabi.Get()}) {
        // Subscribed before Initialize, so that a signal sent during it still reaches the button.
        answer(tester->OnShowButtonObservable(), [this](bool isShown) { m_view->ShowButton(isShown); });
        tester->Initialize(m_type);
    }
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, DestroyToken());
}

Task<> FurnitureDebugToolScene::play(CancellationToken inToken)
{
    // Any type other than Hanabi falls to the Setsubun tester.
    return m_type == FurnitureDebugType::Hanabi ? m_hanabi->Play(inToken) : m_setsubun->Play(inToken);
}

}
