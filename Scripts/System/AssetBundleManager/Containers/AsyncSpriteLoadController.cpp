/*
 * Ties a spinner to the running state of a load queue, and feeds that queue with sprite handlers.
 * The queueing itself is left to the base class.
 */
#include "Scripts/System/AssetBundleManager/Containers/AsyncSpriteLoadController.h"

#include "Engine/Graphics/Sprite.h"

namespace Morvek {

// The callback writes m_spinner, which is declared before m_running and so exists by the time of
// the subscription.
LoadSpinner::LoadSpinner(const ObservableValue<bool>& inIsRunning)
    : m_running(inIsRunning.Changes().SubscribeUnowned([this](bool isRunning) {
          if (isRunning)
              m_spinner.emplace();
          else
              m_spinner.reset();
      }))
{
}

// The callback holds a bare this, so the subscription has to end with the object.
LoadSpinner::~LoadSpinner() { m_running.End(); }

AsyncSpriteLoadController::AsyncSpriteLoadController(int inParallelCount)
    : AbstractAsyncTaskController(inParallelCount), m_spinner(IsRunning())
{
}

AsyncSpriteLoadController::NewTask AsyncSpriteLoadController::createTask(const std::string& inAssetPath)
{
    return {Make<AsyncSpriteLoadHandler>(inAssetPath, getToken()), true};
}

Shared<AsyncSpriteLoadController::Handler> AsyncSpriteLoadController::Load(const std::string& inAssetPath,
                                                                           TaskPriority inPriority)
{
    return requireTask(inAssetPath, inPriority);
}

}
