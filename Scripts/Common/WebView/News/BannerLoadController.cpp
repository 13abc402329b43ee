/*
 * Loads banner pictures through the cache and tells both those who subscribe and those who wait.
 */
#include "Scripts/Common/WebView/News/BannerLoadController.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/System/CacheManager/CacheManager.h"

namespace Morvek {

Task<> AsyncCacheSpriteLoadHandler::load(CancellationToken inToken)
{
    try {
        m_result = co_await CacheManager::Instance()->GetSprite(m_imageUrl, inToken);
    } catch (...) {
        m_isCanceled = true; // nobody waits for a load that has failed
        throw;
    }
    // The load can be canceled while the picture is under way; then it is neither marked as a
    // success nor sent.
    if (m_isCanceled)
        co_return;
    // Set before sending, so a subscriber that looks back at the handler finds it succeeded.
    m_isSucceeded = true;
    m_onLoadSucceedSubject.Send(m_result);
}

Task<> AsyncCacheSpriteLoadHandler::WaitForDone(CancellationToken inToken) const
{
    if (IsDone())
        co_return;
    // Joins both tokens: the caller can give up waiting, and Dispose, which cancels the handler's
    // own, ends the wait too.
    const CancellationSource source {inToken, m_tokenSource.Token()};
    co_await WaitUntil([this] { return IsDone(); }, source.Token());
}

void AsyncCacheSpriteLoadHandler::Dispose()
{
    IAsyncAssetLoadHandler::Dispose();
    m_tokenSource.Cancel();
    m_onLoadSucceedSubject.Complete();
}

BannerLoadController::BannerLoadController(int inParallelCount)
    : AbstractAsyncTaskController(inParallelCount), m_spinner(IsRunning())
{
}

BannerLoadController::NewTask BannerLoadController::createTask(const std::string& inImagePath)
{
    return {Make<AsyncCacheSpriteLoadHandler>(inImagePath, getToken()), false};
}

}
