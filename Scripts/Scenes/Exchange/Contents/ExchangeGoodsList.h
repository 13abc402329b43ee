/*
 * Declares the lists of consumables and rooms with their rows. ExchangeGoodsList does the work
 * common to both and leaves two questions to the panel: entries(), which goods the open tab has,
 * and isSelectable(), whether one may be chosen. The rows differ in how Set() fills them; frame,
 * price and click belong to ExchangeGoodsRow.
 */
#pragma once

#include "Scripts/Scenes/Exchange/Contents/AbstractExchangeContent.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncSpriteLoadController.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Button;
}

// The panels of consumables and of rooms: lists whose rows load their own pictures.
namespace Morvek {

class AsyncImage;
class FurnitureContent;
class ItemPossessionContent;

class ExchangeGoodsRow : public AbstractScrollViewGenericsItem {
    COMPONENT(ExchangeGoodsRow, AbstractScrollViewGenericsItem)
public:
    // Called on every refresh, so it must overwrite all that an earlier entry left in the row.
    virtual void Set(const ExchangeSceneModel::Entry& inEntry, AsyncSpriteLoadController& ioLoader) = 0;
    void SetSelected(bool inIsSelected) { m_selectedFrameGO->SetActive(inIsSelected); }
    ExchangeListViewSeal& Seal() const { return *m_seal; }
    const Observable<Unit>& OnClickedObservable() const;

private:
    Ref<Button> m_selectButton;
    Ref<GameObject> m_selectedFrameGO;
    Ref<ExchangeListViewSeal> m_seal;
};

class ExchangeUsefulToolScrollViewItem final : public ExchangeGoodsRow {
    COMPONENT(ExchangeUsefulToolScrollViewItem, ExchangeGoodsRow)
public:
    void Set(const ExchangeSceneModel::Entry& inEntry, AsyncSpriteLoadController& ioLoader) override;

private:
    Ref<Text> m_nameText, m_descriptionText;
    Ref<AsyncImage> m_iconImage;
    Ref<ItemPossessionContent> m_itemPossessionContent;
};

class ExchangeFurnitureScrollViewItem final : public ExchangeGoodsRow {
    COMPONENT(ExchangeFurnitureScrollViewItem, ExchangeGoodsRow)
public:
    void Set(const ExchangeSceneModel::Entry& inEntry, AsyncSpriteLoadController& ioLoader) override;

private:
    Ref<FurnitureContent> m_furnitureContentView;
    Ref<GameObject> m_unselectableGO;
};

class ExchangeGoodsScrollView final : public AbstractScrollViewGenerics<ExchangeGoodsRow> {
    COMPONENT(ExchangeGoodsScrollView, AbstractScrollview)
};

class ExchangeGoodsList : public AbstractExchangeContent {
    COMPONENT(ExchangeGoodsList, AbstractExchangeContent)
public:
    void ChangeLeftTab() final;
    // Redraws the rows, so that their counts of owned items are set again; entries and selection
    // stay.
    void OnItemReceived() final { m_scrollView->UpdateScrollview(); }
    void GoToItem(int inItemId); // scrolls to its row, or to the top when it has none; for 0 the list stays

protected:
    virtual std::vector<Entry> entries() const = 0;
    // An entry refused here can't be chosen by a click either, and is passed over when the first
    // is looked for.
    virtual bool isSelectable(const Entry& inEntry) const { return true; }
    void showEntries(); // and selects the first that can be selected

private:
    static constexpr int PARALLEL_LOADS = 5;

    Task<> onFirstActive(CancellationToken inToken) final;
    void onDestroy() final { m_spriteLoader.Dispose(); }
    void select(int inIndex);

    Ref<ExchangeGoodsScrollView> m_scrollView;
    AsyncSpriteLoadController m_spriteLoader {PARALLEL_LOADS};
    // What entries() gave last; rows and clicks look up here by index.
    std::vector<Entry> m_entries;
    // A place in m_entries, whereas the model gets the contents_id. Negative when nothing is
    // selected.
    int m_selectedIndex = ExchangeSceneModel::UNSELECTED_INDEX;
};

// Every consumable can be selected, as isSelectable() keeps its default.
class ExchangeUsefulTool final : public ExchangeGoodsList {
    COMPONENT(ExchangeUsefulTool, ExchangeGoodsList)
private:
    std::vector<Entry> entries() const override;
};

// A room is had once, for whichever seal.
class ExchangeFurniture final : public ExchangeGoodsList {
    COMPONENT(ExchangeFurniture, ExchangeGoodsList)
public:
    void NotifyActiveTabItemExchange(const Entry& inEntry) override;

private:
    std::vector<Entry> entries() const override;
    bool isSelectable(const Entry& inEntry) const override { return inEntry.is_possible_exchange; }

    // By item id, so a room taken under one tab is closed under the others too. Ids are only
    // added, for as long as the panel lives.
    std::set<int> m_exchangedFurnitureIds;
};

}
