/*
 * Joins two keys: the queue in the base class knows an atlas by its path alone, while callers name
 * a path and a sprite. The sprite handlers therefore live in a map of their own beside the queue.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/Containers/AsyncSpriteLoadController.h"

namespace Morvek {

// Loads atlases, each once, and hands out single sprites of them.
class AsyncAtlasLoadController final : public AbstractAsyncTaskController<std::string, SpriteAtlas> {
public:
    static constexpr int DEFAULT_PARALLEL_COUNT = 5;

    explicit AsyncAtlasLoadController(int inParallelCount = DEFAULT_PARALLEL_COUNT);
    ~AsyncAtlasLoadController() override;
    void Dispose() override;

    Shared<AbstractAsyncHandler<Sprite>> Load(const std::string& inAtlasPath, const std::string& inSpriteName,
                                              TaskPriority inPriority);

private:
    class InnerHandler;

    NewTask createTask(const std::string& inAtlasPath) override;

    std::map<std::pair<std::string, std::string>, Shared<InnerHandler>> m_spriteDic;
    // Destroyed before the base class part, whose running state it listens to.
    LoadSpinner m_spinner;
};

}
