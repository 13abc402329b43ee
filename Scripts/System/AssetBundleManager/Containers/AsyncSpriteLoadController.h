#pragma once

#include "Scripts/System/AssetBundleManager/Containers/AbstractAsyncTaskController.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncObjectLoadHandler.h"
#include "Scripts/System/Requests/RequestSpinner.h"

namespace Morvek {

// Shows the scene manager's spinner while loads are running, for as long as it lives.
class LoadSpinner {
public:
    explicit LoadSpinner(const ObservableValue<bool>& inIsRunning);
    ~LoadSpinner();
    LoadSpinner(const LoadSpinner&) = delete;

private:
    std::optional<RequestSpinner> m_spinner;
    Subscription m_running;
};

// Loads sprites by their paths while a list is on the screen already.
class AsyncSpriteLoadController final : public AbstractAsyncTaskController<std::string, Sprite> {
public:
    static constexpr int DEFAULT_PARALLEL_COUNT = 5;

    explicit AsyncSpriteLoadController(int inParallelCount = DEFAULT_PARALLEL_COUNT);

    Shared<Handler> Load(const std::string& inAssetPath, TaskPriority inPriority);

private:
    NewTask createTask(const std::string& inAssetPath) override;

    LoadSpinner m_spinner;
};

}
