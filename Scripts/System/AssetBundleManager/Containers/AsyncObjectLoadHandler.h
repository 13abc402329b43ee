#pragma once

#include "Scripts/Base/Tasks/AbstractAsyncHandler.h"

namespace Engine {
class Sprite;
class SpriteAtlas;
}

namespace Morvek {

// The load of one asset out of the bundles: it may wait in a queue, be awaited and be cancelled.
template<class T>
class AbstractAsyncObjectLoadHandler : public IAsyncAssetLoadHandler<T> {
public:
    enum class State { Idle, Loading, Finished };
    using Finished = AbstractAsyncObjectLoadHandler*;

    AbstractAsyncObjectLoadHandler(std::string inAssetPath, CancellationToken inOwnerToken);
    ~AbstractAsyncObjectLoadHandler() override;

    void Load();
    void Execute() override { Load(); }
    void Dispose() override;
    Task<> WaitForDone(CancellationToken inToken) const override;

    const std::string& AssetPath() const override { return m_assetPath; }
    State LoadState() const { return m_loadState; }
    const Observable<Ref<T>>& OnLoadSucceedObservable() const override { return m_onLoadSucceedSubject; }
    // Sent once, when the load has succeeded or was cancelled. To be taken before the load begins.
    const Observable<Finished>& OnFinishedObservable() const;

private:
    Task<> load();
    void finish();

    CancellationSource m_tokenSource;
    Subject<Finished> m_onFinishedSubject;
    Subject<Ref<T>> m_onLoadSucceedSubject;
    const std::string m_assetPath;
    State m_loadState = State::Idle;
};

using AsyncObjectLoadHandler = AbstractAsyncObjectLoadHandler<Object>;
using AsyncSpriteLoadHandler = AbstractAsyncObjectLoadHandler<Sprite>;
using AsyncAtlasLoadHander = AbstractAsyncObjectLoadHandler<SpriteAtlas>;

extern template class AbstractAsyncObjectLoadHandler<Object>;
extern template class AbstractAsyncObjectLoadHandler<Sprite>;
extern template class AbstractAsyncObjectLoadHandler<SpriteAtlas>;

}
