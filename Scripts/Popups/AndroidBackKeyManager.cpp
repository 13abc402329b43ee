/*
 * Looks in each update for a released back key and, if isFree finds nothing in the way, lets the
 * history go back from the current scene. A release that comes while something is in the way is
 * dropped, not kept for later.
 */
#include "Scripts/Popups/AndroidBackKeyManager.h"

#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Player/Sortie/RunningBattle.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AndroidBackKeyManager)

namespace {

// These handle the key themselves, or not at all.
constexpr std::array DISABLE_SCENE_ARRAY {MorvekScene::QuestMap, MorvekScene::Walk};

// An overlay that has no popup on it blocks the key too.
bool isClosedByGoingBack(const GameObject* inOverlay)
{
    const auto popup = inOverlay->GetComponent<AbstractPopup>();
    return popup && popup->IsClosedByGoingBack();
}

bool isFree()
{
    const MorvekSceneManager& manager = *MorvekSceneManager::Instance();
    const auto battle = RunningBattle::Instance();
    // A running battle blocks the key here only in the practice scene.
    if (manager.CheckIsCurrentScene(MorvekScene::Practice) && battle && battle->IsBattle)
        return false;
    // With no overlay open, all_of is true, so an empty list doesn't block. A single overlay that
    // refuses is enough to block.
    return !manager.CheckIsCurrentScene(DISABLE_SCENE_ARRAY) && !manager.IsLoadingSceneActive
        && !manager.IsLoadingIconActive() && !manager.IsFading()
        && std::ranges::all_of(manager.ActivePreFadeContents(), isClosedByGoingBack) && !manager.GetIsWallMaskLocked()
        && !manager.ErrorPopup().IsActive() && Tutorial::IsCompletedTo(Tutorial::Step::Summary)
        && !manager.IsPortraitMode();
}

}

void AndroidBackKeyManager::update()
{
    if (EventSystem::WasReleased(Key::Back) && isFree())
        MorvekHistoryManager::Back(MorvekSceneManager::Instance()->CurrentMorvekScene());
}

}
