/*
 * Runs the strip of party tabs, where a press asks for a party's page and a drag onto another tab
 * swaps two parties. InitializeData has to come before InitializePartyTab, which reads the party
 * list through the pointer it stores. A press only sends a message; the selected tab changes when
 * UpdatePartyId is called. A swap goes through a check and a request to the server, and the
 * player's data is updated from the reply before the messages go out.
 */
#include "Scripts/Common/Party/Pages/PartyTabView.h"

#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Party/PartyRefusals.h"
#include "Scripts/Common/Party/PartyTexts.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/MorvekTabButton.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/DragAndDrop/DragAndDropPartyNew.h"

namespace Morvek {

VIEW(PartyTabViewItem, DragAndDrop, m_titleText, m_partyButton, m_grayoutImage)
VIEW(PartyTabView, m_tabItemPrefab, m_tabItemParentGO)

// ---- One tab.

void PartyTabViewItem::InitializeTab(PartyPlace inParty, bool inIsOpen)
{
    m_currentPartyIdSlot = inParty;
    m_titleText->SetText(PartyTexts::Name(inParty));
    DragAndDrop->UpdateDragStatus(true);
    DragAndDrop->ActivateDragAndDrop(inIsOpen);
}

void PartyTabViewItem::UpdateTabUI(PartyPlace inCurrentParty, bool inIsOpen)
{
    CellParts::Show(m_grayoutImage, !inIsOpen);
    // Set again on each update, because a party may have opened since the tab was made.
    DragAndDrop->ActivateDragAndDrop(inIsOpen);
    m_partyButton->SetSelectedStatus(inIsOpen && inCurrentParty == m_currentPartyIdSlot);
    if (!inIsOpen)
        SetLocked(true);
}

void PartyTabViewItem::SetLocked(bool inIsLocked) { m_partyButton->SetLockStatus(inIsLocked); }

// ---- The strip.

void PartyTabView::InitializeData() { m_swordPartyData = &*PlayerData::Current().SwordPartyData; }

void PartyTabView::InitializePartyTab()
{
    // The prefab itself serves as the first tab, so 4 parties need 3 copies. All copies are made
    // before any tab is set up, and so start from an untouched prefab. Each call adds to the list,
    // so this is to run once.
    for (size_t i = 0; i < m_swordPartyData->PartyList.size(); ++i)
        m_partyTabItemList.push_back(i == 0 ? m_tabItemPrefab.Get()
                                            : &Clone(*m_tabItemPrefab, m_tabItemParentGO.Get()));

    // The tabs share one group object, which ties their drag slots together as sources and
    // targets.
    const auto group = Make<DragAndDropData>();
    for (int index = 0; const Ref<PartyTabViewItem>& tab : m_partyTabItemList) {
        const PartyPlace party(index);
        tab->GetGameObject().SetName(Format("PartyTab{}", party.Number().FromOne()));
        // The index given here comes back as the slot number in the drag events, where it is
        // turned into a PartyPlace again. It must therefore match the party's position in
        // PartyList.
        tab->DragAndDrop->Initialize(group, index++, &tab->GetGameObject());
        tab->InitializeTab(party, isOpen(party));
        connect(*tab->DragAndDrop);
    }
}

void PartyTabView::UpdatePartyId(PartyPlace inParty)
{
    m_currentPartyId = inParty;
    for (int index = 0; const Ref<PartyTabViewItem>& tab : m_partyTabItemList)
        tab->UpdateTabUI(inParty, isOpen(PartyPlace(index++)));
}

bool PartyTabView::isOpen(PartyPlace inParty) const
{
    const auto& parties = m_swordPartyData->PartyList;
    const auto index = size_t(inParty.FromZero());
    // The bounds check comes first, so a place beyond the player's list counts as closed and is
    // never looked up.
    return index < parties.size() && !parties[index]->CheckIsNotOpen();
}

void PartyTabView::connect(DragAndDropPartyNew& inSlot)
{
    answer(inSlot.OnPressDownObservable(), [this](int slot) { onPress(PartyPlace(slot)); });
    answer(inSlot.OnCreateDragResultObservable(), [this](const AbstractDragAndDrop::CreateDragResult& result) {
        if (!result.IsCreated)
            return;
        // The dragged object is a copy of a tab. It is set up as open and as its own current
        // party, so that it appears selected while it follows the finger.
        PartyTabViewItem& ghost = *result.DragObject->GetComponent<PartyTabViewItem>();
        const PartyPlace party(result.SlotIndex);
        ghost.InitializeTab(party, true);
        ghost.UpdateTabUI(party, true);
        lockTabs(true);
    });
    answer(inSlot.OnDropObservable(), [this](const AbstractDragAndDrop::Drop& drop, CancellationToken token) {
        lockTabs(true);
        return swapParties({drop.SourceSlot, drop.TargetSlot}, token);
    });
    // The lambda keeps a Ref to the slot alone and not the view, which is all that the static
    // clearDrag needs.
    answer(inSlot.OnDragEndObservable(),
           [slot = Ref(&inSlot)](CancellationToken token) { return clearDrag(slot, token); });
}

void PartyTabView::onPress(PartyPlace inParty)
{
    // A press on the tab already shown does nothing, not even play the sound.
    if (inParty == m_currentPartyId)
        return;
    m_updateViewpagerPartyIdSubject.Send(inParty);
    MorvekSoundManager::PlaySelectionSe();
}

void PartyTabView::lockTabs(bool inIsLocked)
{
    // A tab whose party isn't open stays locked whichever value is passed; false frees only the
    // open ones.
    for (int index = 0; const Ref<PartyTabViewItem>& tab : m_partyTabItemList)
        tab->SetLocked(!isOpen(PartyPlace(index++)) || inIsLocked);
}

// Not at once: the tab beneath the finger has yet to hear of the drop.
Task<> PartyTabView::clearDrag(Ref<DragAndDropPartyNew> inSlot, CancellationToken inToken)
{
    co_await NextFrame(inToken);
    inSlot->ResetAllDragAndDrop();
}

void PartyTabView::update()
{
    if (!Phone::Current().isInBackground) // there the finger's end is never told
        return;
    // Gives up any drag in progress, and then frees the tabs that it had locked.
    for (const Ref<PartyTabViewItem>& tab : m_partyTabItemList)
        tab->DragAndDrop->ResetAllDragAndDrop();
    lockTabs(false);
}

Task<> PartyTabView::swapParties(SlotMove inMove, CancellationToken inToken)
{
    // Checked before input is locked and before anything is sent, so a refused swap leaves the
    // data as it was and only tells the player why.
    if (const auto refusal = PartyRefusals::OfSwap(inMove, *m_swordPartyData))
        co_return PartyRefusals::Tell(LocalizationKeys::COMMON::PARTY::POPUP_DRAG_PARTY_TITLE, *refusal, inToken);

    // Lives until the coroutine ends, so input stays locked through the request and the update
    // that follows.
    const InputLock lock;
    const PartyPlace target(inMove.To);
    const PartyPartyReplacementApi reply =
        co_await PartyApiRepository::ChangeParty(PartyPlace(inMove.From), target, inToken);
    // The data has to be new before the two messages are sent, as their receivers may read it at
    // once. After dragging place 0 onto place 2, the page asked for is 2, where the dragged party
    // now is.
    m_swordPartyData->UpdateData(reply.party, {});
    m_updateViewpagerPartyIdSubject.Send(target);
    m_partyHasChangedByDropSubject.Send();
}

}
