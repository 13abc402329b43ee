#pragma once

#include "Scripts/System/AssetBundleManager/Containers/AsyncSpriteLoadController.h"

namespace Morvek {

// The load of one picture of the static file server, through the texture cache.
class AsyncCacheSpriteLoadHandler final : public IAsyncAssetLoadHandler<Sprite> {
public:
    AsyncCacheSpriteLoadHandler(std::string inImageUrl, CancellationToken inOwnerToken)
        : m_imageUrl(std::move(inImageUrl)), m_tokenSource({std::move(inOwnerToken)})
    {
    }

    void Execute() override { load(m_tokenSource.Token()).Forget(); }
    void Dispose() override;
    Task<> WaitForDone(CancellationToken inToken) const override;
    const std::string& AssetPath() const override { return m_assetPath; }
    const Observable<Ref<Sprite>>& OnLoadSucceedObservable() const override { return m_onLoadSucceedSubject; }

private:
    Task<> load(CancellationToken inToken);

    std::string m_imageUrl;
    std::string m_assetPath; // it comes from no bundle
    CancellationSource m_tokenSource;
    Subject<Ref<Sprite>> m_onLoadSucceedSubject;
};

// Loads banners by their addresses, one after the other, with the spinner on the screen meanwhile.
class BannerLoadController final : public AbstractAsyncTaskController<std::string, Sprite> {
public:
    static constexpr int DEFAULT_PARALLEL_COUNT = 1;

    explicit BannerLoadController(int inParallelCount = DEFAULT_PARALLEL_COUNT);

    Shared<Handler> Load(const std::string& inImagePath, TaskPriority inPriority)
    {
        return requireTask(inImagePath, inPriority);
    }

private:
    NewTask createTask(const std::string& inImagePath) override;

    LoadSpinner m_spinner;
};

}
