#include "Scripts/Widgets/Lists/BaseScrollView.h"

#include "Engine/UI/Controls/Scrollbar.h"
#include "Engine/UI/Layout/Row.h"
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
    auto& list = static_cast<BaseScrollView&>(made.AddComponent(inType));
    list.initializeScroll(inContentPrefab, inArguments);
    return list;
}

void BaseScrollView::initializeScroll(GameObject& inContentPrefab, const std::optional<BaseScrollArgument>& inArguments)
{
    m_scrollRT = GetComponent<ScrollView>();
    GameObject& window = m_scrollRT->Viewport().GetGameObject();
    m_contentRT = ToRectTransform(ObjectUtil::InstantiatePrefabToObject(inContentPrefab, window));
    m_scrollRT->SetContent(m_contentRT);
    if (inArguments)
        applyArguments(*inArguments);
    answer(m_scrollRT->Moved(), [this] { onValueChangedScrollRect(); });
}

void BaseScrollView::applyArguments(const BaseScrollArgument& inArguments)
{
    const bool isVertical = inArguments.ScrollType == BaseScrollArgument::ScrollTypeEnum::Vertical;
    m_scrollRT->SetAxes(!isVertical, isVertical);
    if (const auto* const column = m_contentRT->GetComponent<Column>(); column && isVertical)
        m_padding = column->Padding().z + column->Padding().w;
    if (const auto* const row = m_contentRT->GetComponent<Row>(); row && !isVertical)
        m_padding = row->Padding().x + row->Padding().y;
    m_scrollRT->SetMovement(inArguments.ScrollMovementType);
    m_scrollRT->SetScrollbarVisibility(inArguments.CanAutoHideScrollbar ? ScrollbarVisibility::AutoHide
                                                                        : ScrollbarVisibility::Permanent);
    Scrollbar* const bar = isVertical ? m_scrollRT->VerticalScrollbar() : m_scrollRT->HorizontalScrollbar();
    if (!bar || !inArguments.CanRemoveScrollbar)
        return;
    if (isVertical)
        m_scrollRT->SetVerticalScrollbar(nullptr);
    else
        m_scrollRT->SetHorizontalScrollbar(nullptr);
    bar->GetGameObject().SetActive(false);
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
    if (inIndex < 0 || inIndex > ItemCount())
        throw std::out_of_range(Format("A list of {} entries has no place {}", ItemCount(), inIndex));
    BaseScrollItem& item = createItem(inPrefab);
    if (inIndex < ItemCount())
        item.GetGameObject().SetSiblingIndex(m_scrollItemsList[size_t(inIndex)]->GetGameObject().SiblingIndex());
    item.InitializeItem(inIndex);
    m_scrollItemsList.insert(m_scrollItemsList.begin() + inIndex, &item);
    renumberSlots();
    return item;
}

BaseScrollItem& BaseScrollView::updateItem(GameObject& inPrefab, int inSlot)
{
    if (!m_scrollItemDic.contains(inSlot)) {
        m_scrollItemsList.push_back(&createItem(inPrefab));
        m_scrollItemDic[inSlot] = m_scrollItemsList.back();
    }
    BaseScrollItem& item = *m_scrollItemDic[inSlot];
    item.InitializeItem(inSlot);
    return item;
}

BaseScrollItem* BaseScrollView::findItem(int inSlot) const
{
    const auto found = std::ranges::find(m_scrollItemsList, inSlot, [](const auto& item) { return item->SlotIndex(); });
    return found == m_scrollItemsList.end() ? nullptr : found->Get();
}

void BaseScrollView::RemoveItem(int inIndex)
{
    const auto found = m_scrollItemDic.find(inIndex);
    if (found == m_scrollItemDic.end())
        return;
    std::erase(m_scrollItemsList, found->second);
    discard(found->second);
    renumberSlots();
}

void BaseScrollView::RemoveSurplusItems(int inCount)
{
    while (ItemCount() > std::max(inCount, 0)) {
        discard(m_scrollItemsList.back());
        m_scrollItemsList.pop_back();
    }
    renumberSlots();
}

void BaseScrollView::renumberSlots()
{
    m_scrollItemDic.clear();
    for (int slot = 0; const Ref<BaseScrollItem>& item : m_scrollItemsList)
        m_scrollItemDic[slot++] = item;
}

// ---- Scrolling.

float BaseScrollView::windowLength() const { return along(GetTransform().AsRect()->Size()); }

float BaseScrollView::contentLength() const
{
    float length = 0;
    for (const Ref<BaseScrollItem>& item : m_scrollItemsList)
        length += along(item->RectTrans().Size()) + m_padding;
    // That sum knows nothing of gaps: by it alone, the last entries of a list with gaps would never be shown.
    return std::max(length, along(m_contentRT->Size()));
}

float BaseScrollView::getItemPosition(const BaseScrollItem& inItem) const
{
    const RectTransform& rect = inItem.RectTrans();
    return along({rect.OffsetMin().x, -rect.OffsetMax().y});
}

void BaseScrollView::onValueChangedScrollRect()
{
    const Vec2 position = m_contentRT->AnchoredPosition();
    const float scrolled = along({-position.x, position.y});
    const float length = contentLength();
    const float reach = windowLength() + EXTRA_OFFSET;
    const float low = std::clamp(scrolled - reach, 0.f, length);
    const float high = std::clamp(scrolled + reach, 0.f, length);
    for (const Ref<BaseScrollItem>& item : m_scrollItemsList) {
        const float start = std::max(getItemPosition(*item), 0.f);
        item->UpdateItem(start >= low && start <= high);
    }
}

void BaseScrollView::UpdateScroll()
{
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
    const float end = std::max(along(m_contentRT->Size()) - windowLength(), 0.f);
    const float scrolled = std::min(getItemPosition(item), end);
    if (m_scrollRT->IsVertical())
        RectTransformExtensions::SetAnchorPosY(*m_contentRT, scrolled);
    else
        RectTransformExtensions::SetAnchorPosX(*m_contentRT, -scrolled);
}

}
