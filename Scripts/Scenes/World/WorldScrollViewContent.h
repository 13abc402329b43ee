#pragma once

#include "Scripts/Scenes/World/WorldScrollViewItem.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Morvek {

class WorldScrollView final : public AbstractScrollViewGenerics<WorldScrollViewItem> {
    COMPONENT(WorldScrollView, AbstractScrollview)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
};

// The list of servers: one of them can be selected, and only that one shows its decision button.
class WorldScrollViewContent final : public Component {
    COMPONENT(WorldScrollViewContent, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void Initialize(std::vector<Shared<WorldItemData>> inWorlds);
    void UpdateScrollView() { m_worldScrollView->UpdateScrollview(); }
    const Shared<WorldItemData>& GetItemData(int inIndex) const { return m_worldItemDataList[size_t(inIndex)]; }

    const Observable<Unit>& OnDecisionObservable() const { return m_onDecisionSubject; }
    const Observable<WorldScrollViewItem::Entry>& LoginWorldObservable() const { return m_loginWorldSubject; }
    const Observable<Unit>& FullUpdateObservable() const { return m_fullUpdateSubject; }

private:
    void onItemCreated(WorldScrollViewItem& inItem);

    Ref<WorldScrollView> m_worldScrollView;
    Ref<SpriteAtlas> m_worldIconSpriteAtlas;
    std::vector<Shared<WorldItemData>> m_worldItemDataList; // the scene's own
    Shared<WorldItemData> m_currSelectItem;                 // rows come and go; the selection stays with its server
    Subject<> m_onDecisionSubject;
    Subject<WorldScrollViewItem::Entry> m_loginWorldSubject;
    Subject<> m_fullUpdateSubject;
};

}
