#pragma once

#include "Scripts/Common/Memories/MemoryScrollViewItem.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncAtlasLoadController.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Morvek {

class MemoryScrollView final : public AbstractScrollViewGenerics<MemoryScrollViewItem> {
    COMPONENT(MemoryScrollView, AbstractScrollview)
};

// A recycling list of story scenes, which loads the faces of its rows by itself. View: UI/Memory/MemoryList.
class MemoryScrollViewContent final : public Component {
    COMPONENT(MemoryScrollViewContent, Component)
public:
    // Once, before the items. Without a container the faces are kept in one of its own.
    void Initialize(Shared<ILoadedAssetContainer> inLoadedAssetContainer = {});
    void SetItems(std::vector<MemoryItemData> inEntries);
    void GoToStart() { m_scrollView->SetVerticalNormalizedPosition(1); }
    void Dispose(); // lets the faces go; so does its destruction

    const Observable<int>& OnSelectObservable() const { return m_onSelectSubject; } // scene ids

private:
    void onDestroy() override { Dispose(); }
    void refresh(MemoryScrollViewItem& ioRow);

    Ref<MemoryScrollView> m_scrollView;
    std::vector<MemoryItemData> m_entries;
    std::optional<AsyncAtlasLoadController> m_atlasLoader;
    Subject<int> m_onSelectSubject;
};

}
