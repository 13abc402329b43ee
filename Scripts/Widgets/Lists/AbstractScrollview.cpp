/*
 * Recycles a small pool of rows: the deque keeps them in the order they lie in the content, and
 * m_currentTopItemSlotIndex says which row of the list the first one shows. InitializeScrollview
 * prepares the axis and the spacers, createPool then makes the rows, and entries are added after
 * that, since the first flexible row decides how many entries a row holds. Changes of the entries
 * run through onItemsChanged, scrolling and jumps through updateScroll, and both fill entries
 * through bindItem, which calls the concrete list's hook.
 */
#include "Scripts/Widgets/Lists/AbstractScrollview.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Layout/ContentSizeFitter.h"
#include "Engine/UI/Layout/Row.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

namespace {
constexpr int MANY = 50; // entries in a flexible row, until it is known how many fit

// A change of scenes takes the rows before the list, whose owner may still get a reply and fill it.
bool hasLostRows(const auto& inPool) { return !inPool.empty() && !inPool.front().MainRT; }
}

VIEW(AbstractScrollviewItem)
VIEW(AbstractScrollViewGenericsItem)
VIEW(AbstractScrollview, m_scrollRect, m_scrollviewItemPrefabGO, m_emptyNote, m_movementType, m_scrollbarVisibility,
     m_isScrollbarHidden, m_scrollType, m_gridSpacing, m_gridAlign, m_gridConstraint, m_gridConstraintCount)

void AbstractScrollviewItem::InitializeItem(int inSlot, ScrollView& inScrollRect)
{
    // Runs an override of UpdateIndex while m_scrollRect isn't set yet, so overrides must not use
    // it for the first index, -1.
    UpdateIndex(inSlot);
    m_scrollRect = &inScrollRect;
}

bool AbstractScrollview::isVertical() const
{
    return m_scrollType == ScrollviewTypeEnum::VerticalLayoutGroup
        || m_scrollType == ScrollviewTypeEnum::GridVerticalLayoutGroup;
}

bool AbstractScrollview::isGrid() const
{
    return m_scrollType == ScrollviewTypeEnum::GridVerticalLayoutGroup
        || m_scrollType == ScrollviewTypeEnum::GridHorizontalLayoutGroup;
}

float AbstractScrollview::paddingAlong() const
{
    // x and y hold the two horizontal sides, z and w the vertical ones; GoToSlot takes x or z as
    // the side before the first row.
    const Vec4 padding = m_layoutGroup->Padding();
    return isVertical() ? padding.z + padding.w : padding.x + padding.y;
}

float AbstractScrollview::paddingAcross() const
{
    const Vec4 padding = m_layoutGroup->Padding();
    return isVertical() ? padding.x + padding.y : padding.z + padding.w;
}

// ---- Making the list.

void AbstractScrollview::InitializeScrollview()
{
    m_scrollRect->SetAxes(!isVertical(), isVertical());
    // The content grows from its beginning.
    RectTransform& content = m_scrollRect->Content();
    const Vec2 pivot = content.Pivot();
    RectTransformExtensions::SetPivot(content, isVertical() ? Vec2(pivot.x, 1) : Vec2(0, pivot.y));
    m_layoutGroup = content.GetComponent<Line>();
    m_spacing = m_layoutGroup->Gap();
    m_rowAmount = !isGrid() ? 1 : m_gridConstraint == GridConstraitEnum::FixedCount ? m_gridConstraintCount : MANY;
    updateScrollviewSize();
    m_scrollRect->SetMovement(m_movementType);
    m_scrollRect->SetScrollbarVisibility(m_scrollbarVisibility);
    if (m_isScrollbarHidden)
        m_scrollRect->DropScrollbar(isVertical());
    m_scrollViewFirstRT = createSpacer(true);
    m_scrollViewLastRT = createSpacer(false);
    answer(m_scrollRect->Moved(), [this] { updateScroll(false); });
}

void AbstractScrollview::updateScrollviewSize() { m_scrollviewSize = m_scrollRect->GetRectTransform().Size(); }

Ref<RectTransform> AbstractScrollview::createSpacer(bool inIsFirst)
{
    GameObject& spacer =
        GameObject::Create(Format("{}ViewContentScaler", GetType().name), &m_scrollRect->Content().GetGameObject());
    RectTransform& rect = spacer.GetRectTransform();
    const float end = inIsFirst ? 1 : 0;
    rect.SetPivot(isVertical() ? Vec2(rect.Pivot().x, end) : Vec2(1 - end, rect.Pivot().y));
    rect.SetSize({});
    return &rect;
}

void AbstractScrollview::createPool(int inFixedAmount, FindItem inFindItem)
{
    // Without a template no row is made, and a second call leaves the first pool as it is.
    if (!m_scrollviewItemPrefabGO || !m_scrollviewPoolingList.empty())
        return;
    bool hasSize = true;
    float covered = paddingAlong();
    // Entries of 100 in a view of 500 without padding or fixed amount give 6 rows here, one more
    // than the view holds, and 2 more below, 8 in all. A fixed amount caps the rows and leaves out
    // the extra two. A row without size ends the loop, as no number of them would cover the view.
    while (hasSize && covered < along(m_scrollviewSize) + along(m_itemSize)
           && (inFixedAmount == 0 || poolSize() < inFixedAmount)) {
        hasSize = createRow(inFindItem);
        covered += along(m_itemSize);
    }
    for (int i = 0; hasSize && inFixedAmount == 0 && i < EXTRA_ITEM_SLOT_ROW; ++i)
        hasSize = createRow(inFindItem);

    m_scrollViewFirstRT->GetGameObject().SetSiblingIndex(0);
    m_scrollViewLastRT->GetGameObject().SetAsLastSibling();
    if (m_scrollviewItemPrefabGO->Parent())
        m_scrollviewItemPrefabGO->SetActive(false);
}

bool AbstractScrollview::createRow(FindItem inFindItem)
{
    GameObject& content = m_scrollRect->Content().GetGameObject();
    GameObject& parent = isGrid() ? createGridRow() : content;
    ScrollviewData row {isGrid() ? parent.GetTransform().AsRect() : nullptr, {}};
    for (int count = 1; count <= m_rowAmount; ++count) {
        GameObject& made = ObjectUtil::InstantiatePrefabToObject(*m_scrollviewItemPrefabGO, parent);
        made.SetActive(true);
        m_itemSize = made.GetRectTransform().Size();
        if (along(m_itemSize) == 0) {
            Destroy(isGrid() ? &parent : &made);
            return false;
        }
        row.ItemList.push_back(&initializeItem(made, inFindItem));
        if (!isGrid())
            row.MainRT = made.GetTransform().AsRect();
        const float pitch = across(m_itemSize) + m_spacing;
        // m_rowAmount is also the loop's bound, so setting it ends this row and fixes the length
        // of later ones. Take entries of 100 with a spacing of 10 in a view of 350 without
        // padding: a third reaches 330, a fourth would reach 440, so 3 stay.
        if (isGrid() && m_gridConstraint == GridConstraitEnum::Flexible
            && paddingAcross() + float(count + 1) * pitch >= across(m_scrollviewSize))
            m_rowAmount = count;
    }
    if (isGrid()) {
        // The row gets the entry's size along the axis, as findTopRow and setSpacer reckon with
        // rowPitch for each row.
        const Vec2 size = row.MainRT->Size();
        row.MainRT->SetSize(isVertical() ? Vec2(size.x, m_itemSize.y) : Vec2(m_itemSize.x, size.y));
    }
    m_scrollviewPoolingList.push_back(std::move(row));
    return true;
}

AbstractScrollviewItem& AbstractScrollview::initializeItem(GameObject& inMade, FindItem inFindItem)
{
    AbstractScrollviewItem* const item = inFindItem(inMade);
    if (!item)
        throw std::logic_error(Format("\"{}\" is no entry of {}", inMade.Name(), GetType().name));
    item->InitializeItem(-1, *m_scrollRect);
    onItemInitialized(*item);
    return *item;
}

GameObject& AbstractScrollview::createGridRow()
{
    GameObject& made = GameObject::Create("SubViewContent", &m_scrollRect->Content().GetGameObject());
    Line& line = isVertical() ? static_cast<Line&>(made.AddComponent<Row>()) : made.AddComponent<Column>();
    line.SetGap(isVertical() ? m_gridSpacing.x : m_gridSpacing.y);
    line.SetAlignment(m_gridAlign);
    line.SetControl(!isVertical(), isVertical());
    line.SetExpansion(!isVertical(), isVertical());
    return made;
}

// ---- Which entries there are.

void AbstractScrollview::addAllItems(int inCount)
{
    if (hasLostRows(m_scrollviewPoolingList))
        return;
    // Where entries have come or gone, others have moved into their rows.
    if (std::exchange(m_filledCount, inCount) != inCount)
        EventSystem::NoteReplaced(m_scrollRect->Content().GetGameObject());
    // Slots are appended, so the list must have been emptied first, as SetItemCount does;
    // removeAllItems has then also set the top row back to 0, where the binding below starts.
    for (int slot = 0; slot < inCount; ++slot)
        m_scrollviewItemSlotList.push_back(slot);
    int slot = 0;
    // updateCurrentVisibleItems binds only rows that it turns on, and the new rows of a plain list
    // are on already, so they are filled here.
    for (const ScrollviewData& row : m_scrollviewPoolingList) {
        for (const Ref<AbstractScrollviewItem>& item : row.ItemList)
            bindItem(*item, slot++);
    }
    onItemsChanged();
}

void AbstractScrollview::removeAllItems()
{
    if (m_scrollviewItemSlotList.empty())
        return;
    m_scrollviewItemSlotList.clear();
    onItemsChanged();
}

void AbstractScrollview::addSingleItem(int inValue)
{
    if (Contains(m_scrollviewItemSlotList, inValue))
        return;
    m_scrollviewItemSlotList.push_back(inValue);
    onItemsChanged();
}

void AbstractScrollview::removeSingleItem(int inValue)
{
    if (std::erase(m_scrollviewItemSlotList, inValue) > 0)
        onItemsChanged();
}

void AbstractScrollview::onItemsChanged()
{
    // The steps below read this count, so it is set first. The forced updateScroll renews the
    // spacers even when the top row stays the same.
    m_currentRowCount = calculateRowCount();
    updateCurrentVisibleItems();
    updateScroll(true);
    updateViewContentSize();
    if (m_emptyNote)
        m_emptyNote->SetActive(itemCount() == 0);
}

// Rounds up: 10 entries in rows of 3 give (10 + 2) / 3 = 4 rows. m_rowAmount must not be 0.
int AbstractScrollview::calculateRowCount() const { return (itemCount() + m_rowAmount - 1) / m_rowAmount; }

void AbstractScrollview::updateCurrentVisibleItems()
{
    if (hasLostRows(m_scrollviewPoolingList))
        return;
    // With fewer rows than the pool has, nothing is recycled: the list starts at row 0, and the
    // spacers and surplus rows are off.
    const bool hasEnough = m_currentRowCount >= poolSize();
    if (!hasEnough)
        m_currentTopItemSlotIndex = 0;
    m_scrollViewFirstRT->GetGameObject().SetActive(hasEnough);
    m_scrollViewLastRT->GetGameObject().SetActive(hasEnough);
    int position = 0;
    for (const ScrollviewData& row : m_scrollviewPoolingList) {
        GameObject& object = row.MainRT->GetGameObject();
        const bool isNeeded = position < m_currentRowCount;
        const bool isComing = isNeeded && !object.IsActiveSelf();
        object.SetActive(isNeeded);
        if (isComing)
            bindRow(row, m_currentTopItemSlotIndex + position);
        ++position;
    }
}

// The content is as long as the whole list would be.
void AbstractScrollview::updateViewContentSize()
{
    RectTransform& content = m_scrollRect->Content();
    // A ContentSizeFitter sets the length from the layout, so it is calculated only without one.
    // The last row has no gap after it: 20 rows of 100 with a spacing of 10 are 2190 long, plus
    // padding.
    if (!content.GetComponent<ContentSizeFitter>()) {
        const float view = along(m_scrollRect->Viewport().Size());
        const float rows = float(m_currentRowCount) * rowPitch() - m_spacing;
        const float length = m_currentRowCount == 0 ? view : std::max(paddingAlong() + rows, view);
        content.SetSize(isVertical() ? Vec2(content.Size().x, length) : Vec2(length, content.Size().y));
    }
    Layout::RebuildNow(content.GetGameObject());
}

// ---- Filling and moving rows.

void AbstractScrollview::UpdateScrollview()
{
    if (hasLostRows(m_scrollviewPoolingList))
        return;
    int slot = m_currentTopItemSlotIndex * m_rowAmount;
    for (const ScrollviewData& row : m_scrollviewPoolingList) {
        for (const Ref<AbstractScrollviewItem>& item : row.ItemList) {
            // Entries that are off aren't filled but still count as a slot, so that those behind
            // them keep the right one.
            if (row.MainRT->GetGameObject().IsActiveSelf() && item->GetGameObject().IsActiveSelf())
                bindItem(*item, slot);
            ++slot;
        }
    }
}

void AbstractScrollview::bindRow(const ScrollviewData& inRow, int inRowIndex)
{
    int slot = inRowIndex * m_rowAmount;
    for (const Ref<AbstractScrollviewItem>& item : inRow.ItemList)
        bindItem(*item, slot++);
}

void AbstractScrollview::bindItem(AbstractScrollviewItem& inItem, int inSlot)
{
    // In the last row of a grid, slots may lie past the end: with 10 entries in rows of 3, slot 9
    // is shown, while 10 and 11 are turned off. UpdateIndex gets the value held in the list, the
    // hook gets the slot, and the index is renewed first so that the hook can rely on it.
    const bool isThere = inSlot < itemCount();
    inItem.GetGameObject().SetActive(isThere);
    inItem.UpdateIndex(isThere ? m_scrollviewItemSlotList[size_t(inSlot)] : AbstractScrollviewItem::NO_SLOT);
    if (isThere)
        onItemUpdated(inItem, inSlot);
}

void AbstractScrollview::updateScroll(bool inIsForced)
{
    if (!m_scrollRect || !m_scrollViewFirstRT || (!inIsForced && !m_scrollRect->GetGameObject().IsActive()))
        return;
    if (m_scrollviewPoolingList.empty() || m_scrollviewItemSlotList.empty() || m_currentRowCount < poolSize())
        return;
    if (hasLostRows(m_scrollviewPoolingList))
        return;
    const int oldTop = m_currentTopItemSlotIndex;
    const int top = findTopRow();
    if (top == oldTop && !inIsForced)
        return;
    // Of 100 rows with a pool of 8 and a top of 10, the spacers stand for 10 and 82.
    setSpacer(*m_scrollViewFirstRT, top);
    setSpacer(*m_scrollViewLastRT, m_currentRowCount - poolSize() - top);
    // Set before the rows move, as both move functions count from the new top. A jump farther than
    // the pool is capped, so that each row is bound only once.
    m_currentTopItemSlotIndex = top;
    if (top > oldTop)
        moveRowsForward(std::min(top - oldTop, poolSize()));
    else
        moveRowsBack(std::min(oldTop - top, poolSize()));
    Layout::RebuildNow(m_scrollRect->Content().GetGameObject());
}

int AbstractScrollview::findTopRow() const
{
    const RectTransform& content = m_scrollRect->Content();
    const float moved = isVertical() ? content.OffsetMax().y : -content.OffsetMin().x;
    const int leading = int(moved / rowPitch());
    const int last = m_currentRowCount - poolSize();
    // With 10 rows scrolled away the top is 8, so that two rows stay ready before the view. Near
    // the end the top stops at last, and content pulled past its start gives 0.
    return leading > last ? last : std::max(leading - EXTRA_ITEM_SLOT_ROW, 0);
}

// The layout adds a gap after each spacer, so that an empty one must take it back.
void AbstractScrollview::setSpacer(RectTransform& inSpacer, int inRowCount) const
{
    // Rows of 100 with a gap of 10: 3 rows give 320, and none gives -10.
    const float length = float(inRowCount) * rowPitch() - m_spacing;
    const Vec2 size = inSpacer.SizeDelta();
    inSpacer.SetSizeDelta(isVertical() ? Vec2(size.x, length) : Vec2(length, size.y));
}

void AbstractScrollview::moveRowsForward(int inCount)
{
    for (int i = 0; i < inCount; ++i) {
        // The old first row takes the place behind the last one, still before the spacer. Going
        // from top 8 to 10 with a pool of 8 binds rows 16 and 17.
        const int last = m_scrollviewPoolingList.back().MainRT->GetGameObject().SiblingIndex();
        m_scrollviewPoolingList.push_back(std::move(m_scrollviewPoolingList.front()));
        m_scrollviewPoolingList.pop_front();
        m_scrollviewPoolingList.back().MainRT->GetGameObject().SetSiblingIndex(last);
        bindRow(m_scrollviewPoolingList.back(), m_currentTopItemSlotIndex + poolSize() - inCount + i);
    }
}

void AbstractScrollview::moveRowsBack(int inCount)
{
    for (int i = 0; i < inCount; ++i) {
        const int first = m_scrollviewPoolingList.front().MainRT->GetGameObject().SiblingIndex();
        m_scrollviewPoolingList.push_front(std::move(m_scrollviewPoolingList.back()));
        m_scrollviewPoolingList.pop_back();
        m_scrollviewPoolingList.front().MainRT->GetGameObject().SetSiblingIndex(first);
        // Counts down, as each row goes in front of the one before: from top 10 to 7 it binds 9, 8
        // and 7.
        bindRow(m_scrollviewPoolingList.front(), m_currentTopItemSlotIndex + inCount - 1 - i);
    }
}

// ---- Jumps.

void AbstractScrollview::GoToSlot(int inSlot)
{
    if (itemCount() <= 1)
        return;
    const float length = along(m_scrollRect->Content().Size());
    const float view = along(m_scrollviewSize);
    const Vec4 padding = m_layoutGroup->Padding();
    float place = 0;
    if (length >= view - rowPitch()) {
        const float before = isVertical() ? padding.z : padding.x;
        // Slot 7 in rows of 3 lies in row 2, at 2 * 110 + 20 = 240 for a pitch of 110 and a
        // padding of 20. The place is limited to where the content's end meets the end of the
        // view.
        place = std::min(length - view, float(std::max(inSlot / m_rowAmount, 0)) * rowPitch() + before);
    }
    moveContentTo(place);
}

void AbstractScrollview::goToStart() { moveContentTo(0); }

void AbstractScrollview::moveContentTo(float inPlace)
{
    // A movement still under way would carry the content on from its new place.
    m_scrollRect->StopMovement();
    RectTransform& content = m_scrollRect->Content();
    const Vec2 position = content.AnchoredPosition();
    content.SetAnchoredPosition(isVertical() ? Vec2(position.x, inPlace) : Vec2(-inPlace, position.y));
    updateCurrentVisibleItems();
    updateScroll(true);
}

Vec2 AbstractScrollview::NormalizedPosition() const
{
    return m_scrollRect ? m_scrollRect->NormalizedPosition() : Vec2();
}

void AbstractScrollview::SetNormalizedPosition(Vec2 inPosition)
{
    if (m_scrollRect)
        m_scrollRect->SetNormalizedPosition(inPosition);
    updateScroll(true);
}

}
