/*
 * Ties the album's scroll list to its cards: an item is handed a shared asset loader, is given a
 * sword to show, and passes on the clicks of the card view it holds. Loading can also be asked for
 * through a static method, which needs no item.
 */
#pragma once

#include "Scripts/Scenes/Organization/Album/CardList/SwordCardView.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncAssetLoadController.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Morvek {

class AlbumSwordData;

// A card in the album's list, which draws itself once its two pictures have come.
class SwordCardScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(SwordCardScrollViewItem, AbstractScrollViewGenericsItem)
public:
    static void RequireLoadCardAssets(const AlbumSwordData& inSword, AsyncAssetLoadController& ioLoader,
                                      AsyncAssetLoadController::LoadPriority inPriority);

    void Initialize(Shared<AsyncAssetLoadController> inLoader) { m_assetLoadController = std::move(inLoader); }
    void RequireRefresh(const AlbumSwordData* inSword);
    const AlbumSwordData* SwordData() const { return m_swordData; }
    const Observable<Unit>& OnClickedObservable() const { return m_view->OnClickedObservable(); }

private:
    enum class RefreshState { Idle, Initialize, Refreshing };

    void update() override;
    // False before Initialize and again once the controller has been disposed, since holding the
    // Shared pointer does not stop others from disposing of it.
    bool hasLoader() const { return m_assetLoadController && !m_assetLoadController->IsDisposed(); }
    void drawIfLoaded();

    Ref<SwordCardView> m_view;
    Shared<AsyncAssetLoadController> m_assetLoadController;
    // Borrowed, and null until a sword is given; the AlbumData that holds the sword must outlive
    // its use here.
    const AlbumSwordData* m_swordData = nullptr;
    RefreshState m_refreshState = RefreshState::Idle;
};

class SwordCardScrollView final : public AbstractScrollViewGenerics<SwordCardScrollViewItem> {
    COMPONENT(SwordCardScrollView, AbstractScrollview)
};

}
