/*
 * Loads sprites as parallel tasks and shows the loading icon while they run. LoadSpinner follows
 * the base class's running state and turns the icon off when it goes.
 */
#include "Scripts/Common/System/AssetBundleManager/AsyncSpriteLoadController.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

void setSpinner(bool inIsActive)
{
    if (const Ref<MorvekSceneManager> manager = MorvekSceneManager::Instance())
        manager->SetActiveLoadingIcon(inIsActive, LoadingCallPlace::Request);
}

}

LoadSpinner::LoadSpinner(const ObservableValue<bool>& inIsRunning)
    : m_running(inIsRunning.Changes().SubscribeUnowned(setSpinner))
{
}

LoadSpinner::~LoadSpinner()
{
    // Ended first, so that a late change can't turn the icon on again.
    m_running.End();
    setSpinner(false);
}

AsyncSpriteLoadController::AsyncSpriteLoadController(int inParallelCount)
    : AbstractAsyncTaskController(inParallelCount), m_spinner(IsRunning())
{
}

AsyncSpriteLoadController::NewTask AsyncSpriteLoadController::createTask(const std::string& inAssetPath)
{
    return {Make<AsyncSpriteLoadHandler>(inAssetPath, getToken()), true};
}

void AsyncSpriteLoadController::Dispose()
{
    // The spinner doubles as the mark of being alive: once it is gone, a second Dispose does
    // nothing.
    if (!m_spinner)
        return;
    m_spinner.reset();
    AsyncTaskController::Dispose();
}

}
