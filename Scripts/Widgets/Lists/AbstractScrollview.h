#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Layout/LayoutGroup.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Engine {
class Line;
}

namespace Morvek {

class Asset;

// A long list of equally sized entries, of which only as many exist as can be seen, and a few more. Rows that leave the
// view at one end come in again at the other, as other entries. Two spacers stand for all rows that don't exist.
//
// Entries are numbered by slots from 0. A concrete list fills them in its two hooks.
class AbstractScrollview : public Component {
    COMPONENT(AbstractScrollview, Component)
public:
    static constexpr int EXTRA_ITEM_SLOT_ROW = 2; // rows made beyond those that can be seen

    // How the rows lie. Rows of a grid hold several entries each.
    enum class ScrollviewTypeEnum {
        VerticalLayoutGroup,
        HorizontalLayoutGroup,
        GridVerticalLayoutGroup,
        GridHorizontalLayoutGroup
    };
    enum class GridConstraitEnum { Flexible, FixedCount }; // flexible: as many in a row as fit

    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList) { }
    virtual void InitializeScrollview();

    // Fills the entries that are shown anew.
    void UpdateScrollview();
    void GoToSlot(int inSlot);

    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 inPosition);
    void SetHorizontalNormalizedPosition(float inPart) { SetNormalizedPosition({inPart, NormalizedPosition().y}); }
    void SetVerticalNormalizedPosition(float inPart) { SetNormalizedPosition({NormalizedPosition().x, inPart}); }

    void SetItemPrefab(Ref<GameObject> inPrefab) { m_scrollviewItemPrefabGO = inPrefab; }

protected:
    virtual void onItemInitialized(AbstractScrollviewItem& inItem) = 0;
    virtual void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) = 0;

    // Makes the rows, once: as many as the view needs, or a fixed number. T is the component of an entry.
    template<class T>
    void createPoolingObjects(int inFixedAmount = 0)
    {
        createPool(inFixedAmount,
                   [](const GameObject& made) -> AbstractScrollviewItem* { return made.GetComponent<T>().Get(); });
    }
    void addAllItems(int inCount);
    void removeAllItems();
    void addSingleItem(int inValue);
    void removeSingleItem(int inValue);
    void goToStart();
    void updateScrollviewSize();

    Ref<ScrollView> m_scrollRect;
    OptionalRef<GameObject> m_emptyNote; // seen while there are no entries
    Vec2 m_scrollviewSize;
    float m_spacing = 0;

private:
    using FindItem = AbstractScrollviewItem* (*)(const GameObject& inMade);
    struct ScrollviewData {
        Ref<RectTransform> MainRT;
        std::vector<Ref<AbstractScrollviewItem>> ItemList;
    };

    bool isVertical() const;
    bool isGrid() const;
    float along(Vec2 inSize) const { return isVertical() ? inSize.y : inSize.x; }
    float across(Vec2 inSize) const { return isVertical() ? inSize.x : inSize.y; }
    float paddingAlong() const;
    float paddingAcross() const;
    float rowPitch() const { return along(m_itemSize) + m_spacing; }
    int itemCount() const { return int(m_scrollviewItemSlotList.size()); }
    int poolSize() const { return int(m_scrollviewPoolingList.size()); }
    int calculateRowCount() const;

    Ref<RectTransform> createSpacer(bool inIsFirst);
    void createPool(int inFixedAmount, FindItem inFindItem);
    bool createRow(FindItem inFindItem); // false when its entries have no size
    AbstractScrollviewItem& initializeItem(GameObject& inMade, FindItem inFindItem);
    GameObject& createGridRow();

    void onItemsChanged();
    void updateScroll(bool inIsForced);
    int findTopRow() const;
    void setSpacer(RectTransform& inSpacer, int inRowCount) const;
    void moveRowsForward(int inCount);
    void moveRowsBack(int inCount);
    void bindRow(const ScrollviewData& inRow, int inRowIndex);
    void bindItem(AbstractScrollviewItem& inItem, int inSlot);
    void moveContentTo(float inPlace); // along the axis that it scrolls
    void updateCurrentVisibleItems();
    void updateViewContentSize();

    ScrollMovement m_movementType = ScrollMovement::Clamped;
    ScrollbarVisibility m_scrollbarVisibility = ScrollbarVisibility::AutoHide;
    bool m_isScrollbarHidden = false;
    ScrollviewTypeEnum m_scrollType = ScrollviewTypeEnum::VerticalLayoutGroup;
    // Of a grid's rows, which the content's layout must make as wide as itself.
    Vec2 m_gridSpacing;
    Align m_gridAlign = Align::UpperLeft;
    GridConstraitEnum m_gridConstraint = GridConstraitEnum::Flexible;
    int m_gridConstraintCount = 1;

    OptionalRef<GameObject> m_scrollviewItemPrefabGO;
    Ref<Line> m_layoutGroup;
    Ref<RectTransform> m_scrollViewFirstRT;
    Ref<RectTransform> m_scrollViewLastRT;
    Vec2 m_itemSize;
    std::vector<int> m_scrollviewItemSlotList;
    std::deque<ScrollviewData> m_scrollviewPoolingList; // in the order of the content
    int m_currentRowCount = 0;
    int m_currentTopItemSlotIndex = 0; // the row that the first of the pool shows
    int m_rowAmount = 1;               // entries in a row
    int m_filledCount = 0;             // entries when the list was last filled
};

}

template<>
inline constexpr const char* Engine::ENUM_TEXT<Morvek::AbstractScrollview::ScrollviewTypeEnum> =
    "Vertical, Horizontal, GridVertical, GridHorizontal";
