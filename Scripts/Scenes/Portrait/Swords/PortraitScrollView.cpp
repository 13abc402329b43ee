/*
 * Lists the released swords and fills, filters and marks their cells. UpdateData() builds the list
 * and portrait replies update its picture flags; InitializeSortScroll() then makes the cells and
 * must come before calls that look one up. Cells are found by the sword's address, so callers have
 * to pass the list's own objects, as GetSwordBySwordId() returns them. A flag below zero means a
 * sword not yet met, and decides about hollows and icons.
 */
#include "Scripts/Scenes/Portrait/Swords/PortraitScrollView.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Layout/Layout.h"
#include "Scripts/Common/Sorting/Popups/PortraitSortPopup.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/PortraitIndexApi.h"

namespace Morvek {

VIEW(PortraitScrollView)

// ---- Swords.

void PortraitScrollView::UpdateData(const AbstractEmptyApi& inReply, bool inCanClearData)
{
    // The list has to be filled before the base class gets the reply, because setupSwordData()
    // looks entries up in it and skips ids that it lacks.
    if (inCanClearData) {
        m_swordList.clear(); // of an earlier attempt, whose pictures didn't come
        for (const SwordMaster* row : SwordMasterTable::GetReleasedPlayerSword()) {
            m_swordList.push_back(
                Make<SwordBaseData>(row->SwordId, -1, SwordData::SwordStatusEnum::Normal, std::string_view(), false));
            m_swordList.back()->SetHomePortraitInitialize();
        }
    }
    SwordSortScrollView::UpdateData(inReply, inCanClearData);
}

void PortraitScrollView::setupSwordData(const AbstractEmptyApi& inReply)
{
    // A reply of another type changes no flags here and goes straight to the base class.
    if (const auto* const reply = dynamic_cast<const PortraitIndexApi*>(&inReply)) {
        for (const auto& [key, sword] : reply->sword) {
            if (const auto known = Find(m_swordList, sword.sword_id, [](const auto& one) { return one->SwordId; }))
                (*known)->UpdatePortraitData(sword.image_flg);
        }
    }
    SwordSortScrollView::setupSwordData(inReply);
}

SwordScrollView::SwordPtr PortraitScrollView::GetSwordBySwordId(int inSwordId) const
{
    const auto found = Find(m_swordList, inSwordId, [](const SwordPtr& sword) { return sword->SwordId; });
    return found ? *found : throw std::out_of_range(Format("The list has no sword {}", inSwordId));
}

// Nobody sees the face of a sword whom the player hasn't met.
bool PortraitScrollView::checkLoadException(const SwordBaseData& inSword) const
{
    // True for a sword that has been met and has no icons yet, so one whose icons are there isn't
    // named again.
    return inSword.ImageFlg >= 0 && !m_iconAtlasDict.contains(inSword.SwordId);
}

// ---- Cells.

void PortraitScrollView::InitializeSortScroll(GameObject& inSortContent, PortraitSwordItem::OnPressed inOnPressed,
                                              Ref<Toggle> inExcludeButton, Ref<GameObject> inExcludeMask)
{
    m_sortContentGo = &inSortContent;
    for (int slot = 0; const SwordPtr& sword : m_swordList) {
        PortraitSwordItem& item = *UpdateItem<PortraitSwordItem>(*m_scrollItemPrefab, slot++);
        m_swordDict[sword.Get()] = &item;
        item.InitializeSwordItem(sword, inOnPressed, GetIconRarityBackgroundBySword(*sword), getUltimateImage());
        showPictures(item);
    }
    m_settingsIconExcludeButton = inExcludeButton;
    m_settingsIconExcludeButton->SetInteractable(true);
    m_settingsIconExcludeMask = inExcludeMask;
    m_settingsIconExcludeMask->SetActive(false);
    // The handler reads the toggle and the mask, so both are set before it is connected.
    answer(m_settingsIconExcludeButton->Changed(), &PortraitScrollView::onPressRemoveEmptySlots);
    setupSort();
}

void PortraitScrollView::showPictures(PortraitSwordItem& outItem) const
{
    // Without icons the cell stays as it is; UpdateScrollData() tries again once they have been
    // added.
    if (!m_iconAtlasDict.contains(outItem.SwordClass()->SwordId))
        return;
    outItem.SetIconSprite(GetPortraitIconBySwordData(*outItem.SwordClass()));
    outItem.SetFrameSprite(GetSelectFrame());
}

void PortraitScrollView::UpdateScrollData()
{
    for (const SwordPtr& sword : m_swordList) {
        // This clears the taken and selected marks as well, so they have to be set again
        // afterwards.
        itemOf(*sword).UpdateStatus();
        showPictures(itemOf(*sword));
    }
    sortData();
    updateScrollLayout();
}

PortraitSwordItem& PortraitScrollView::itemOf(const SwordBaseData& inSword) const
{
    return dynamic_cast<PortraitSwordItem&>(*m_swordDict.at(&inSword));
}

void PortraitScrollView::forAllForms(const SwordBaseData& inSword, void (PortraitSwordItem::*inAction)())
{
    for (const SwordPtr& sword : m_swordList) {
        // Forms of one sword share their BaseId; the one passed in is among them.
        if (sword->BaseId == inSword.BaseId)
            (itemOf(*sword).*inAction)();
    }
}

void PortraitScrollView::SetSlotTaken(const SwordBaseData& inSword)
{
    forAllForms(inSword, &PortraitSwordItem::SetSlotTaken);
}

void PortraitScrollView::ResetSlot(const SwordBaseData& inSword)
{
    forAllForms(inSword, &PortraitSwordItem::ResetSlotTaken);
}

// ---- Filters.

Shared<AbstractSortController> PortraitScrollView::createSortController()
{
    return Make<SortSwordController>(int(SortSwordType::All), DisplayOrderEnum::AlbumId);
}

void PortraitScrollView::ResetSortUI() { m_sortController->ResetSelection(true); }

// The controller begins with the last page of the album.
void PortraitScrollView::sortData()
{
    auto* const controller = getSortController<SortSwordController>();
    if (!controller)
        return;
    m_swordSortedList = controller->OnPressSortSwordsButton(m_swordList);
    std::ranges::reverse(m_swordList);
    std::ranges::reverse(m_swordSortedList);
}

void PortraitScrollView::UpdateScroll()
{
    SwordSortScrollView::UpdateScroll();
    // The toggle's choice is applied again to the new selection.
    if (m_canRemoveEmptySlots)
        onPressRemoveEmptySlots(true);
}

Task<Ref<ISortPopup>> PortraitScrollView::createSortPopup(CancellationToken inToken)
{
    const auto arguments = Make<PortraitSortPopup::Arguments>(getSortController<SortSwordController>());
    co_return co_await PopupManager::Instance()->Create(PopupInfoConstants::Sort::PORTRAIT, arguments, inToken);
}

// Who has an outfit has been met: such a filter leaves no hollows, and the toggle shows that.
void PortraitScrollView::OnPressSelectSortButton()
{
    SwordSortScrollView::OnPressSelectSortButton();
    const auto& controller = *getSortController<SortSwordController>();
    const bool isForced = controller.HasSpecificOtherSortActivated(OtherSortEnum::DutyUnlocked)
        || controller.HasSpecificOtherSortActivated(OtherSortEnum::YukataUnlocked);
    m_settingsIconExcludeButton->SetInteractable(!isForced);
    // The mask has to be there before the toggle is switched: it makes onPressRemoveEmptySlots()
    // return early, so the forced state doesn't overwrite the player's own choice in
    // m_canRemoveEmptySlots.
    m_settingsIconExcludeMask->SetActive(isForced);
    // Once the filter is gone, the toggle goes back to off if the player hadn't chosen it. If he
    // had and it is still on, switching it would change nothing, so the hollows are hidden by a
    // direct call.
    if (!m_canRemoveEmptySlots || isForced || !m_settingsIconExcludeButton->IsOn())
        m_settingsIconExcludeButton->SetOn(isForced);
    else
        onPressRemoveEmptySlots(true);
}

void PortraitScrollView::onPressRemoveEmptySlots(bool inCanEmptySlots)
{
    if (m_settingsIconExcludeMask->IsActiveSelf() || !m_settingsIconExcludeButton->IsInteractableSelf())
        return;
    m_canRemoveEmptySlots = inCanEmptySlots;
    hideEmptySlots(inCanEmptySlots);
    // It must be the base version: UpdateScroll() of this class calls this method, and the two
    // would call each other without end.
    BaseScrollView::UpdateScroll();
    GoToSlot(0);
}

void PortraitScrollView::hideEmptySlots(bool inIsHidden)
{
    // Only swords that pass the filter are touched; the cells of the others keep their state.
    for (const SwordPtr& sword : m_swordSortedList) {
        if (sword->ImageFlg < 0)
            itemOf(*sword).GetGameObject().SetActive(!inIsHidden);
    }
}

}
