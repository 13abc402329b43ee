/*
 * Builds a scrolling list from prefabs and keeps its entries both as children of the content and
 * in m_scrollItemsList, in the same order. The static create copies the templates and calls
 * initializeScroll, which has to come first because the other methods read m_scrollRT and
 * m_contentRT. New entries pass through createItem, so onItemCreated sees each one before it is
 * initialized. When the scroll view reports a move, onValueChangedScrollRect tells the entries
 * whether they are near the window.
 */
#include "Scripts/Widgets/Lists/BaseScrollView.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Layout/Layout.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(BaseScrollView)

namespace {

// At once for the layout, although it is destroyed after the late update.
void discard(const Ref<BaseScrollItem>& inItem)
{
    if (!inItem)
        return;
    inItem->GetGameObject().SetActive(false);
    Destroy(&inItem->GetGameObject());
}

}

BaseScrollView& BaseScrollView::create(const ComponentType& inType, GameObject& inMainPrefab, GameObject& inParent,
                                       GameObject& inContentPrefab,
                                       const std::optional<BaseScrollArgument>& inArguments)
{
    GameObject& made = ObjectUtil::InstantiatePrefabToObject(inMainPrefab, inParent);
    // The cast relies on inType being derived from BaseScrollView, which the constraint on
    // CreateScrollView ensures. As initializeScroll is virtual, a derived list can extend the
    // setup.
    auto& list = static_cast<BaseScrollView&>(made.AddComponent(inType));
    list.initializeScroll(inContentPrefab, inArguments);
    return list;
}

void BaseScrollView::initializeScroll(GameObject& inContentPrefab, const std::optional<BaseScrollArgument>& inArguments)
{
    m_scrollRT = GetComponent<ScrollView>();
    GameObject& window = m_scrollRT->Viewport().GetGameObject();
    m_contentRT = &ObjectUtil::InstantiatePrefabToObject(inContentPrefab, window).GetRectTransform();
    m_scrollRT->SetContent(m_contentRT);
    if (inArguments)
        applyArguments(*inArguments);
    // Listening starts last because the handler reads both m_scrollRT and m_contentRT.
    answer(m_scrollRT->Moved(), [this] { onValueChangedScrollRect(); });
}

void BaseScrollView::applyArguments(const BaseScrollArgument& inArguments)
{
    const bool isVertical = inArguments.ScrollType == BaseScrollArgument::ScrollTypeEnum::Vertical;
    m_scrollRT->SetAxes(!isVertical, isVertical);
    m_scrollRT->SetMovement(inArguments.ScrollMovementType);
    m_scrollRT->SetScrollbarVisibility(inArguments.CanAutoHideScrollbar ? ScrollbarVisibility::AutoHide
                                                                        : ScrollbarVisibility::Permanent);
    if (inArguments.CanRemoveScrollbar)
        m_scrollRT->DropScrollbar(isVertical);
}

// ---- Entries.

BaseScrollItem& BaseScrollView::createItem(GameObject& inPrefab)
{
    const Ref<BaseScrollItem> item =
        ObjectUtil::InstantiatePrefabToObject<BaseScrollItem>(inPrefab, m_contentRT->GetGameObject());
    onItemCreated(*item);
    return *item;
}

BaseScrollItem& BaseScrollView::insertItem(GameObject& inPrefab, int inIndex)
{
    // An index equal to the count is allowed and appends. The check comes before createItem, so a
    // refused index leaves no object behind.
    if (inIndex < 0 || inIndex > ItemCount())
        throw std::out_of_range(Format("A list of {} entries has no place {}", ItemCount(), inIndex));
    BaseScrollItem& item = createItem(inPrefab);
    // With three entries and index 1, the new object takes the sibling place of the entry now at
    // 1, and the insert below does the same in the list. The list must be read before that insert,
    // or it would give the wrong neighbour.
    if (inIndex < ItemCount())
        item.GetGameObject().SetSiblingIndex(m_scrollItemsList[size_t(inIndex)]->GetGameObject().SiblingIndex());
    item.InitializeItem(inIndex);
    m_scrollItemsList.insert(m_scrollItemsList.begin() + inIndex, &item);
    return item;
}

BaseScrollItem& BaseScrollView::updateItem(GameObject& inPrefab, int inSlot)
{
    // One past the end makes a new entry; other slots outside the list, negative ones included,
    // make at() throw. An existing entry is initialized again, and inPrefab is not used for it.
    if (inSlot == ItemCount())
        m_scrollItemsList.push_back(&createItem(inPrefab));
    BaseScrollItem& item = *m_scrollItemsList.at(size_t(inSlot));
    item.InitializeItem(inSlot);
    return item;
}

BaseScrollItem* BaseScrollView::findItem(int inSlot) const
{
    // Compares the number that an entry was told, not its place in the list; GoToSlot and
    // RemoveItem go by place.
    const auto found = Find(m_scrollItemsList, inSlot, [](const auto& item) { return item->SlotIndex(); });
    return found ? found->Get() : nullptr;
}

void BaseScrollView::RemoveItem(int inIndex)
{
    if (inIndex < 0 || inIndex >= ItemCount())
        return;
    discard(m_scrollItemsList[size_t(inIndex)]);
    m_scrollItemsList.erase(m_scrollItemsList.begin() + inIndex);
}

void BaseScrollView::RemoveSurplusItems(int inCount)
{
    // Taking from the back leaves the places of the kept entries unchanged. A negative count
    // empties the list.
    while (ItemCount() > std::max(inCount, 0)) {
        discard(m_scrollItemsList.back());
        m_scrollItemsList.pop_back();
    }
}

// ---- Scrolling.

float BaseScrollView::windowLength() const { return along(GetRectTransform().Size()); }

float BaseScrollView::getItemPosition(const BaseScrollItem& inItem) const
{
    const RectTransform& rect = inItem.RectTrans();
    // Y grows upwards, so an entry whose upper edge lies at -240 from the content's top is 240
    // along a column.
    return along({rect.OffsetMin().x, -rect.OffsetMax().y});
}

void BaseScrollView::onValueChangedScrollRect()
{
    const Vec2 position = m_contentRT->AnchoredPosition();
    // Scrolling on moves a row's content to negative x and a column's to positive y; the signs
    // make both count up from 0.
    const float scrolled = along({-position.x, position.y});
    const float reach = windowLength() + EXTRA_OFFSET;
    // With a window of 600 scrolled to 500, entries that start between -100 and 1100 are shown.
    for (const Ref<BaseScrollItem>& item : m_scrollItemsList)
        item->UpdateItem(std::abs(getItemPosition(*item) - scrolled) <= reach);
}

void BaseScrollView::UpdateScroll()
{
    // The layout has to be current first, since nearness is judged by the entries' offsets.
    Layout::RebuildNow(m_contentRT->GetGameObject());
    onValueChangedScrollRect();
    stopMovement();
}

void BaseScrollView::GoToSlot(int inSlot)
{
    if (m_scrollItemsList.empty())
        return;
    Layout::RebuildNow(m_contentRT->GetGameObject());
    const BaseScrollItem& item = *m_scrollItemsList[size_t(std::clamp(inSlot, 0, ItemCount() - 1))];
    // Content of 1000 in a window of 600 can scroll to 400, so an entry at 700 stops at 400 and
    // one at 200 comes to the very start. Content shorter than the window gives 0.
    const float end = std::max(along(m_contentRT->Size()) - windowLength(), 0.f);
    const float scrolled = std::min(getItemPosition(item), end);
    if (m_scrollRT->IsVertical())
        RectTransformExtensions::SetAnchorPosY(*m_contentRT, scrolled);
    else
        RectTransformExtensions::SetAnchorPosX(*m_contentRT, -scrolled);
}

}
