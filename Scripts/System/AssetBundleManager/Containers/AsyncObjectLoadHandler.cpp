/*
 * Takes one asset load from Idle through Loading to Finished and tells the observers how it ended.
 * Load starts a detached coroutine; success publishes the asset, while cancellation, failure and
 * Dispose all meet in finish, which reports a cancelled load. Whichever of them leaves Loading
 * first decides the outcome, and the later ones find the state changed and stay quiet.
 */
#include "Scripts/System/AssetBundleManager/Containers/AsyncObjectLoadHandler.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Base/Utility/UsageErrors.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

template<class T>
AbstractAsyncObjectLoadHandler<T>::AbstractAsyncObjectLoadHandler(std::string inAssetPath,
                                                                  CancellationToken inOwnerToken)
    : m_tokenSource({std::move(inOwnerToken)}), m_assetPath(std::move(inAssetPath))
{
}

template<class T>
AbstractAsyncObjectLoadHandler<T>::~AbstractAsyncObjectLoadHandler() = default;

template<class T>
const Observable<typename AbstractAsyncObjectLoadHandler<T>::Finished>&
AbstractAsyncObjectLoadHandler<T>::OnFinishedObservable() const
{
    if (m_loadState != State::Idle)
        throw InvalidOperationException("読み込み開始後はアクセスできません。");
    return m_onFinishedSubject;
}

template<class T>
void AbstractAsyncObjectLoadHandler<T>::Load()
{
    if (m_loadState == State::Idle)
        load().Forget();
}

template<class T>
Task<> AbstractAsyncObjectLoadHandler<T>::load()
{
    // Changed before the first suspension, so a second Load or Execute doesn't start another load.
    m_loadState = State::Loading;
    try {
        const Ref<T> asset = co_await AssetBundleManager::Instance()->LoadAsset<T>(m_assetPath, m_tokenSource.Token());
        // Dispose may have finished the handler during the wait. The asset that comes too late is
        // then dropped and nobody is told.
        if (m_loadState != State::Loading)
            co_return;
        // Result, flag and state are all set before the first Send, so observers already see a
        // finished handler.
        this->m_result = asset;
        this->m_isSucceeded = true;
        m_loadState = State::Finished;
        m_onLoadSucceedSubject.Send(asset);
        m_onFinishedSubject.Send(this);
    } catch (const Cancelled&) {
        finish();
    } catch (...) {
        finish(); // nobody waits for a load that has failed
        throw;
    }
}

template<class T>
void AbstractAsyncObjectLoadHandler<T>::finish()
{
    // Nothing is sent for a load that hasn't begun, or that has ended already.
    if (m_loadState != State::Loading)
        return;
    this->m_isCanceled = true;
    m_loadState = State::Finished;
    m_onFinishedSubject.Send(this);
}

template<class T>
Task<> AbstractAsyncObjectLoadHandler<T>::WaitForDone(CancellationToken inToken) const
{
    if (this->IsDone())
        co_return;
    // Ends the wait on the caller's token or on Dispose, whichever comes first. As a local of the
    // coroutine it lives until the wait is over.
    const CancellationSource source {inToken, m_tokenSource.Token()};
    co_await WaitUntil([this] { return this->IsDone(); }, source.Token());
}

template<class T>
void AbstractAsyncObjectLoadHandler<T>::Dispose()
{
    const Shared<AbstractAsyncObjectLoadHandler> self(this); // whoever hears of it may let go
    // Before Complete, so that the last event still gets out, and before the token is cancelled:
    // the coroutine that wakes from it then finds Finished and reports nothing twice.
    finish();
    m_onFinishedSubject.Complete();
    IAsyncAssetLoadHandler<T>::Dispose();
    m_tokenSource.Cancel();
}

// The template's bodies are in this .cpp, so another asset type needs its line here and an extern
// one in the header, or it won't link.
template class AbstractAsyncObjectLoadHandler<Object>;
template class AbstractAsyncObjectLoadHandler<Sprite>;
template class AbstractAsyncObjectLoadHandler<SpriteAtlas>;

}
