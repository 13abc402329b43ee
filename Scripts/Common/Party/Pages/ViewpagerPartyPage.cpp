/*
 * Runs one page of a party: which buttons its slots offer, how empty slots look, and how a sword
 * is lifted and dropped. InitializeButtons pairs each cell with its item, and the other methods
 * rely on both lists having the same slot order. UpdateData and the two panel updates end in
 * updateButtons, which works out the buttons from the swords, the page index and m_statusEnum. On
 * the centre page the pager's drag events go to the slot pressed last, held in m_pressedSlot, and
 * the pager is locked while a ghost is out. Presses and drops are only reported through subjects.
 */
#include "Scripts/Common/Party/Pages/ViewpagerPartyPage.h"

#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Party/PartyTexts.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/DragAndDrop/DragAndDropSwordNew.h"
#include "Scripts/Widgets/Pages/PageScrollRect.h"

namespace Morvek {

VIEW(ViewpagerPartyPageItem, EquipmentButton, ChangeButton, RemoveButton, ChangeText, WarningIconImage, VacancyGO,
     PaddingObjectGO, DragSlot)
VIEW(ViewpagerPartyPage)

using CellParts::Show;

namespace {

// The ghost is a copy of a cell's icon area, without the cell and without the face, which a thumbnail loads by itself.
void showInGhost(GameObject& ioGhost, const SwordBaseData& inSword)
{
    ioGhost.Find("GhostGround")->SetActive(true);
    // The copy gets a helper of its own, which must be given the icon view and the thumbnail found
    // inside the copy before it can show the sword.
    SwordHelper& cell = ioGhost.AddComponent<SwordHelper>();
    cell.SetupBasicIconStatusPrefab(*ioGhost.GetComponentInChildren<ScrollviewIconView>());
    cell.SetThumbnail(ioGhost.GetComponentInChildren<ThumContentController>());
    cell.ShowSelectedSword(inSword, nullptr);
}

}

void ViewpagerPartyPage::InitializeButtons(bool inIsCenterPage)
{
    for (const Ref<SwordHelper>& cell : m_swordHolderList) {
        // Taken before the item is added, so the first cell gets 0 and an item has the same index
        // as its cell in m_swordHolderList.
        const int slot = int(m_partyPageItemList.size());
        ViewpagerPartyPageItem& item = *cell->GetComponent<ViewpagerPartyPageItem>();
        m_partyPageItemList.push_back(&item);
        // A page at the side has its item in the list already, as UpdateData and updateButtons
        // need it there too. It only goes without dragging and without answers to its buttons.
        if (!inIsCenterPage) {
            item.DragSlot->ActivateDragAndDrop(false);
            continue;
        }
        cell->GetGameObject().SetName(Format("Member{}", slot + 1)); // the tutorial points at these
        const auto tell = [&](const Ref<Button>& button, const Subject<PartySlot>& subject) {
            // The slot is copied, but the sword is looked up at the press, so the listener gets
            // the one that stands there by then and not the one from setup.
            answer(button, [this, slot, &subject] { subject.Send({slot, swordAt(slot)}); });
        };
        tell(item.EquipmentButton, m_onPressEquipmentButtonSubject);
        tell(item.ChangeButton, m_onPressChangeButtonSubject);
        tell(item.RemoveButton, m_onPressRemoveButtonSubject);
    }
}

// ---- Showing.

void ViewpagerPartyPage::UpdateData(const SwordBaseList& inSwords, const EquipBySlot& inEquipment,
                                    const ArtifactsBySlot& inArtifacts, int inCurrentPage)
{
    namespace Terms = LocalizationKeys::COMMON::TEXT;
    // The base class takes in the new swords first, since the loop below reads them back through
    // swordAt.
    ViewpagerSwordPage::UpdateData(inSwords, inEquipment, inArtifacts, inCurrentPage);
    for (int slot = 0; const Ref<ViewpagerPartyPageItem>& item : m_partyPageItemList) {
        const Shared<SwordBaseData> sword = swordAt(slot++);
        // A sword in conquest stays where it is, but its slot still counts as filled for the
        // button status, the ground and the text.
        item->DragSlot->UpdateDragStatus(sword && sword->PartyStatus != int(PartyStatusType::InConquest));
        item->DragSlot->UpdateButtonStatus(bool(sword));
        item->VacancyGO->SetActive(!sword);
        item->ChangeText->SetText(sword ? Terms::REPLACE : Terms::COMMON_SELECT);
    }
    updateButtons();
}

void ViewpagerPartyPage::SetWarningIcons(const SlotFlags& inIsShown)
{
    // Flags are read with a bounds check, so a page with more items than SLOT_COUNT would throw
    // here and not read past the array.
    for (size_t slot = 0; slot < m_partyPageItemList.size(); ++slot)
        Show(m_partyPageItemList[slot]->WarningIconImage, inIsShown.at(slot));
}

void ViewpagerPartyPage::setPartyId(SwordHelper& ioCell, const SwordBaseData* inSword, int inSlot, int inCurrentPage)
{
    // A sword that has a party is labelled by the base class. An empty slot, or a sword with a
    // negative PartyId, is labelled with the place it has on this page: on page 1, slot 2 that is
    // PartyPlace(1) with slot index 2.
    if ((inSword && inSword->PartyId >= 0) || inCurrentPage < 0) // left of the first party lies no other
        ViewpagerSwordPage::setPartyId(ioCell, inSword, inSlot, inCurrentPage);
    else
        ioCell.IconView->SetPartyId(PartyTexts::Place(PartyPlace(inCurrentPage), inSlot, true));
}

void ViewpagerPartyPage::updateRadarChart()
{
    // The buttons depend on m_statusEnum as well, so a change of the panel has to work them out
    // again even when the swords stay the same.
    ViewpagerSwordPage::updateRadarChart();
    updateButtons();
}

void ViewpagerPartyPage::updateButtons()
{
    const bool hasButtons = m_statusEnum != StatusEnum::FullRadarChart;
    // The leader's sword decides for the whole party. When the party is unavailable, changing and
    // removing go away in every slot, while the equipment button stays on the filled ones.
    const bool isEditable = hasButtons && !PartyHelper::IsPartyUnavailable(swordAt(LEADER).Get());
    for (int slot = 0; const Ref<ViewpagerPartyPageItem>& item : m_partyPageItemList) {
        Show(item->EquipmentButton, hasButtons && swordAt(slot));
        Show(item->ChangeButton, isEditable && offersChange(slot));
        Show(item->RemoveButton, isEditable && offersRemove(slot));
        Show(item->PaddingObjectGO, m_statusEnum == StatusEnum::FullConquestInfo);
        ++slot;
    }
}

bool ViewpagerPartyPage::offersChange(int inSlot) const
{
    // Any other party has to get its leader first: while slot 0 is empty, only slot 0 offers a
    // change, and once it is filled all of them do.
    if (PartyPlace(m_currentPage) != FIRST_PARTY)
        return inSlot == LEADER || swordAt(LEADER);

    // The raid's forced battles fix who fights them.
    const PlayerData& player = PlayerData::Current();
    // This leaves only the leader's slot open, and the test below closes slots 0 and 5. Should
    // both flags be set, no slot of the first party offers a change.
    if (player.IsRescueSelkaran && inSlot != LEADER)
        return false;
    return !(player.IsLastBossBattle && (inSlot == LEADER || inSlot == SIXTH_SLOT));
}

// The first party always keeps its leader; that of any other goes last.
bool ViewpagerPartyPage::offersRemove(int inSlot) const
{
    if (inSlot != LEADER)
        return bool(swordAt(inSlot));
    // The leader is known to be there, so a count of 1 means that he stands alone. With one more
    // member the count is 2, and the leader can't be removed yet.
    const auto isThere = [](const Shared<SwordBaseData>& sword) { return bool(sword); };
    return swordAt(LEADER) && PartyPlace(m_currentPage) != FIRST_PARTY
        && std::ranges::count_if(m_swordDataList, isThere) == 1;
}

// ---- Dragging.

void ViewpagerPartyPage::InitializeDragging(PageScrollRect& ioPager)
{
    m_pager = &ioPager;
    const auto handOn = [this](const Observable<PointerEvent>& events, auto handler) {
        answer(events, [this, handler](const PointerEvent& event) {
            // There is no pressed slot before the first press, nor after update has dropped it.
            // Such drags belong to the pager alone.
            if (const Ref<DragAndDropSwordNew> slot = m_pressedSlot)
                std::invoke(handler, *slot, event);
        });
    };
    handOn(ioPager.DragBegun(), &DragAndDropSwordNew::OnBeginDragSwordMobile);
    handOn(ioPager.Dragged(), &DragAndDropSwordNew::OnDragSwordMobile);
    handOn(ioPager.DragEnded(), &DragAndDropSwordNew::OnEndDragSwordMobile);

    const auto group = Make<DragAndDropData>();
    for (size_t slot = 0; slot < m_partyPageItemList.size(); ++slot) {
        DragAndDropSwordNew& drag = *m_partyPageItemList[slot]->DragSlot;
        drag.Initialize(group, int(slot), m_swordHolderList[slot]->IconView->GetGameObject().Parent());
        // A finger goes down before it drags, so the slot is known by the time the pager tells of
        // the drag.
        answer(drag.OnPressDownObservable(), [this, pressed = Ref(&drag)] { m_pressedSlot = pressed; });
        answer(drag.OnCreateDragResultObservable(), [this](const AbstractDragAndDrop::CreateDragResult& result) {
            onSwordLifted(result.SlotIndex, result.DragObject.Get());
        });
        answer(drag.OnDragEndObservable(), &ViewpagerPartyPage::unlockPager);
        answer(drag.OnDropObservable(), [this](const AbstractDragAndDrop::Drop& drop) {
            m_onDropSubject.Send({drop.SourceSlot, drop.TargetSlot});
        });
    }
}

// Without a ghost the finger has moved on too early, and turns the page instead.
void ViewpagerPartyPage::onSwordLifted(int inSlot, GameObject* inGhost)
{
    // The sword is used without a test. That holds because UpdateData lets only filled slots be
    // dragged.
    if (inGhost)
        showInGhost(*inGhost, *swordAt(inSlot));
    m_pager->SetLock(inGhost != nullptr);
}

// Not at once: the end of this drag must not count as a swipe.
Task<> ViewpagerPartyPage::unlockPager(CancellationToken inToken)
{
    co_await NextFrame(inToken);
    m_pager->SetLock(false);
}

void ViewpagerPartyPage::update()
{
    ViewpagerSwordPage::update();
    if (Phone::Current().isInBackground && m_pressedSlot) { // the finger's end will never be told
        // The slot is emptied as it is reset, so this happens once per press and not in each frame
        // spent in the background. The pager is unlocked here because no drag end may come to do
        // it. It is set whenever a slot is, as InitializeDragging stores it before it listens for
        // presses.
        std::exchange(m_pressedSlot, nullptr)->ResetAllDragAndDrop();
        m_pager->SetLock(false);
    }
}

}
