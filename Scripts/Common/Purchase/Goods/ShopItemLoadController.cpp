#include "Scripts/Common/Purchase/Goods/ShopItemLoadController.h"

#include "Engine/Core/Finally.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/Purchase/Goods/PurchaseItemResourceManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

// The download of one row's picture. It succeeds without a sprite when the server has none.
class ShopCacheItemLoadHandler final : public IAsyncAssetLoadHandler<Sprite> {
public:
    ShopCacheItemLoadHandler(int inShopId, CancellationToken inToken) : m_shopId(inShopId), m_tokenSource({inToken}) { }

    const std::string& AssetPath() const override { return m_noPath; }
    const Observable<Ref<Sprite>>& OnLoadSucceedObservable() const override { return m_onLoadSucceedSubject; }
    void Execute() override { load().Forget(); }
    void Dispose() override
    {
        AsyncHandler::Dispose();
        m_tokenSource.Cancel();
    }

private:
    Task<> load()
    {
        Finally giveUp([this] { m_isCanceled = true; });
        m_result = co_await PurchaseItemResourceManager::GetGoodsIcon(m_shopId, m_tokenSource.Token());
        giveUp.Dismiss();
        m_onLoadSucceedSubject.Send(m_result);
        m_isSucceeded = true;
    }

    int m_shopId;
    const std::string m_noPath;
    CancellationSource m_tokenSource;
    Subject<Ref<Sprite>> m_onLoadSucceedSubject;
};

}

ShopItemLoadController::NewTask ShopItemLoadController::createTask(const int& inShopId)
{
    const auto goods = std::ranges::find(m_goodsList, inShopId, &GoodsSpriteData::ShopId);
    if (goods == m_goodsList.end() || !goods->IsAssetBundleLoad)
        return {Make<ShopCacheItemLoadHandler>(inShopId, getToken()), false};
    const std::string path = AssetPathUtil::GetItemSpritePath(goods->ItemType, goods->ItemId, SizeCategory::L);
    return {Make<AsyncSpriteLoadHandler>(path, getToken()), true};
}

}
