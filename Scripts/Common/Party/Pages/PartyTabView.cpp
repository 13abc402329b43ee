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

void PartyTabViewItem::InitializeTab(int inPartyId, bool inIsOpen)
{
    m_currentPartyIdSlot = inPartyId;
    m_titleText->SetText(PartyTexts::Name(inPartyId));
    DragAndDrop->UpdateDragStatus(true);
    DragAndDrop->ActivateDragAndDrop(inIsOpen);
}

void PartyTabViewItem::UpdateTabUI(int inCurrentPartyId, bool inIsOpen)
{
    CellParts::Show(m_grayoutImage, !inIsOpen);
    DragAndDrop->ActivateDragAndDrop(inIsOpen);
    m_partyButton->SetSelectedStatus(inIsOpen && inCurrentPartyId == m_currentPartyIdSlot);
    if (!inIsOpen)
        SetLocked(true);
}

void PartyTabViewItem::SetLocked(bool inIsLocked) { m_partyButton->SetLockStatus(inIsLocked); }

// ---- The strip.

void PartyTabView::InitializeData() { m_swordPartyData = &*PlayerData::Current().SwordPartyData; }

void PartyTabView::InitializePartyTab()
{
    for (size_t i = 0; i < m_swordPartyData->PartyList.size(); ++i)
        m_partyTabItemList.push_back(i == 0 ? m_tabItemPrefab.Get()
                                            : &Clone(*m_tabItemPrefab, m_tabItemParentGO.Get()));

    const auto group = Make<DragAndDropData>();
    for (int partyId = 0; const Ref<PartyTabViewItem>& tab : m_partyTabItemList) {
        tab->GetGameObject().SetName(Format("PartyTab{}", partyId + 1));
        tab->DragAndDrop->Initialize(group, partyId, &tab->GetGameObject());
        tab->InitializeTab(partyId, isOpen(partyId));
        connect(*tab->DragAndDrop);
        ++partyId;
    }
}

void PartyTabView::UpdatePartyId(int inPartyId)
{
    m_currentPartyId = inPartyId;
    for (int partyId = 0; const Ref<PartyTabViewItem>& tab : m_partyTabItemList)
        tab->UpdateTabUI(inPartyId, isOpen(partyId++));
}

bool PartyTabView::isOpen(int inPartyId) const
{
    const auto& parties = m_swordPartyData->PartyList;
    return size_t(inPartyId) < parties.size() && !parties[size_t(inPartyId)]->CheckIsNotOpen();
}

void PartyTabView::connect(DragAndDropPartyNew& inSlot)
{
    answer(inSlot.OnPressDownObservable(), &PartyTabView::onPress);
    answer(inSlot.OnCreateDragResultObservable(), [this](const AbstractDragAndDrop::CreateDragResult& result) {
        if (!result.IsCreated)
            return;
        PartyTabViewItem& ghost = *result.DragObject->GetComponent<PartyTabViewItem>();
        ghost.InitializeTab(result.SlotIndex, true);
        ghost.UpdateTabUI(result.SlotIndex, true);
        lockTabs(true);
    });
    answer(inSlot.OnDropObservable(), [this](const AbstractDragAndDrop::Drop& drop, CancellationToken token) {
        lockTabs(true);
        return swapParties({drop.SourceSlot, drop.TargetSlot}, token);
    });
    answer(inSlot.OnDragEndObservable(),
           [slot = Ref(&inSlot)](CancellationToken token) { return clearDrag(slot, token); });
}

void PartyTabView::onPress(int inPartyId)
{
    if (inPartyId == m_currentPartyId)
        return;
    m_updateViewpagerPartyIdSubject.Send(inPartyId);
    MorvekSoundManager::PlaySelectionSe();
}

void PartyTabView::lockTabs(bool inIsLocked)
{
    for (int partyId = 0; const Ref<PartyTabViewItem>& tab : m_partyTabItemList)
        tab->SetLocked(!isOpen(partyId++) || inIsLocked);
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
    for (const Ref<PartyTabViewItem>& tab : m_partyTabItemList)
        tab->DragAndDrop->ResetAllDragAndDrop();
    lockTabs(false);
}

Task<> PartyTabView::swapParties(SlotMove inMove, CancellationToken inToken)
{
    if (const auto refusal = PartyRefusals::OfSwap(inMove, *m_swordPartyData))
        co_return PartyRefusals::Tell(LocalizationKeys::COMMON::PARTY::POPUP_DRAG_PARTY_TITLE, *refusal, inToken);

    const InputLock lock;
    const PartyPartyReplacementApi reply = co_await PartyApiRepository::ChangeParty(inMove.From, inMove.To, inToken);
    m_swordPartyData->UpdateData(reply.party, {});
    m_updateViewpagerPartyIdSubject.Send(inMove.To);
    m_partyHasChangedByDropSubject.Send();
}

}
