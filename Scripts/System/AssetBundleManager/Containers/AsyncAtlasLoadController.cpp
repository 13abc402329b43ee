/*
 * Turns a request for one sprite into a load of its atlas. Load keeps a handler for each pair of
 * atlas path and sprite name; on a miss it takes the atlas handler from requireTask and wraps it
 * in an InnerHandler, whose detached coroutine waits for the atlas and then picks the sprite.
 * Dispose ends the queue first and the sprite handlers after it.
 */
#include "Scripts/System/AssetBundleManager/Containers/AsyncAtlasLoadController.h"

#include "Engine/Graphics/SpriteAtlas.h"

namespace Morvek {

// One sprite, taken from its atlas as soon as that is there. None when the atlas has no such sprite, or never came.
class AsyncAtlasLoadController::InnerHandler final : public AbstractAsyncHandler<Sprite> {
public:
    InnerHandler(std::string inSpriteName, Shared<Handler> inHandler, CancellationToken inOwnerToken)
        : m_spriteName(std::move(inSpriteName)), m_handler(std::move(inHandler)), m_tokenSource({inOwnerToken})
    {
        // An atlas that is loaded already gives its sprite here, so the caller gets a finished
        // handler at once and TakeSpriteLater has nothing left to do.
        if (m_handler->IsDone())
            takeSprite();
    }

    Task<> TakeSpriteLater()
    {
        if (IsDone())
            co_return;
        if (co_await EndsCancelled(m_handler->WaitForDone(m_tokenSource.Token())))
            m_isCanceled = true;
        else
            takeSprite();
    }

    void Dispose() override
    {
        AbstractAsyncHandler::Dispose();
        // Ends this sprite's wait alone; the atlas handler is not cancelled from here.
        m_tokenSource.Cancel();
    }

private:
    void takeSprite()
    {
        if (const SpriteAtlas* const atlas = m_handler->Result())
            m_result = atlas->Find(m_spriteName);
        // Set without a sprite too, so callers must test the result and not just the success.
        m_isSucceeded = true;
    }

    std::string m_spriteName;
    Shared<Handler> m_handler;
    CancellationSource m_tokenSource;
};

AsyncAtlasLoadController::AsyncAtlasLoadController(int inParallelCount)
    : AbstractAsyncTaskController(inParallelCount), m_spinner(IsRunning())
{
}

AsyncAtlasLoadController::~AsyncAtlasLoadController() { AsyncAtlasLoadController::Dispose(); }

AsyncAtlasLoadController::NewTask AsyncAtlasLoadController::createTask(const std::string& inAtlasPath)
{
    return {Make<AsyncAtlasLoadHander>(inAtlasPath, getToken()), true};
}

Shared<AbstractAsyncHandler<Sprite>>
AsyncAtlasLoadController::Load(const std::string& inAtlasPath, const std::string& inSpriteName, TaskPriority inPriority)
{
    // The reference stays valid while requireTask runs, since a std::map doesn't move its nodes.
    // The entry remains until Dispose: a repeated request gets the same handler, and its priority
    // goes unused.
    Shared<InnerHandler>& handler = m_spriteDic[{inAtlasPath, inSpriteName}];
    if (!handler) {
        handler = Make<InnerHandler>(inSpriteName, requireTask(inAtlasPath, inPriority), getToken());
        handler->TakeSpriteLater().Forget();
    }
    return handler;
}

void AsyncAtlasLoadController::Dispose()
{
    AsyncTaskController::Dispose();
    // The map is emptied before the handlers are disposed, so a second Dispose, such as the
    // destructor's, finds nothing.
    for (const auto& [key, handler] : std::exchange(m_spriteDic, {}))
        handler->Dispose();
}

}
