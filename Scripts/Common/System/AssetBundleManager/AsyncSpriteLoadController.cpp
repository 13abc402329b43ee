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

Subscription ShowSpinnerWhile(const ObservableValue<bool>& inIsRunning)
{
    return inIsRunning.Changes().SubscribeUnowned(setSpinner);
}

void HideLoadSpinner() { setSpinner(false); }

AsyncSpriteLoadController::AsyncSpriteLoadController(int inParallelCount)
    : AbstractAsyncTaskController(inParallelCount), m_spinner(ShowSpinnerWhile(IsRunning()))
{
}

AsyncSpriteLoadController::NewTask AsyncSpriteLoadController::createTask(const std::string& inAssetPath)
{
    return {Make<AsyncSpriteLoadHandler>(inAssetPath, getToken()), true};
}

void AsyncSpriteLoadController::Dispose()
{
    if (!m_spinner)
        return;
    m_spinner->End();
    m_spinner.reset();
    HideLoadSpinner();
    AsyncTaskController::Dispose();
}

}
