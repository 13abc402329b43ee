/*
 * Shows the player's open parties on a small set of reused pages and passes the centre page's
 * presses and drops on to its own listeners. InitializePageViewer builds and wires the pages and
 * fills m_pageList, which the later steps walk. From then on a page change of the scroll rect runs
 * fillPages, which reads swords, equipment and artifacts from m_swordPartyData and then publishes
 * the current party. UpdatePage sets the number of pages anew before it moves, so a change in the
 * open parties is taken in there.
 */
#include "Scripts/Common/Party/Pages/ViewpagerParty.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Common/Party/Pages/ViewpagerPartyPage.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/Pages/PageScrollRect.h"

namespace Morvek {

VIEW(ViewpagerParty, m_pagePrefab, m_pageItemPrefab)

void ViewpagerParty::InitializePageViewer()
{
    ArrowDataSetup arrows = getArrowBasicSettings();
    arrows.ArrowSize = ArrowController::ARROW_SMALL_SIZE;
    arrows.CanUseButton = true;
    m_setupClass.Initialize(*m_scrollViewTrans, *m_pagePrefab, m_scrollViewTrans->GetRectTransform().Size(), arrows,
                            "ViewpagerParty");

    for (int position = 0; position < PagerSetup::PAGE_MAX_AMOUNT; ++position) {
        ViewpagerPartyPage& page = *m_setupClass.GetPageType<ViewpagerPartyPage>(position);
        const bool isCenter = position == PagerSetup::PAGE_CENTER;
        m_pageList.push_back(&page);
        // Answered before InitializeSwords, so that nothing the page sends while it builds its
        // cells is lost.
        answer(page.OnInitializeConquest(), [this](Ref<GameObject> info) { m_onInitializeConquest.Send(info); });
        page.InitializeSwords(m_scrollviewSwordSettings, *m_swordPartyData, *m_pageItemPrefab, isCenter);
        // Needs the cells that InitializeSwords has made, and collects the items that
        // connectCenterPage goes through for dragging, so these three steps keep their order.
        page.InitializeButtons(isCenter);
        if (isCenter)
            connectCenterPage(page);
    }
    // Without a result no slot is marked, so the icons start hidden. It walks m_pageList and
    // therefore comes after the loop.
    SetWarningIconActive(nullptr, false);

    PageScrollRect& pager = m_setupClass.GetPageScrollRect();
    pager.SetSceneManagerMaskLock(true);
    answer(pager.PageChanged(), &ViewpagerParty::fillPages);
    ViewpagerSword::InitializePageViewer();
}

void ViewpagerParty::connectCenterPage(ViewpagerPartyPage& ioPage)
{
    // The target is held by reference for as long as the subscription lives, so pass only subjects
    // that live as long as this viewer, such as its members.
    const auto passOn = [this]<class T>(const Observable<T>& from, const Subject<T>& to) {
        answer(from, [&to](const T& value) { to.Send(value); });
    };
    passOn(ioPage.OnPressEquipmentButtonObservable(), m_onPressEquipmentButtonSubject);
    passOn(ioPage.OnPressChangeButtonObservable(), m_onPressChangeButtonSubject);
    passOn(ioPage.OnPressRemoveButtonObservable(), m_onPressRemoveButtonSubject);
    passOn(ioPage.OnDropObservable(), m_onDragAndDropResultSubject);
    ioPage.InitializeDragging(m_setupClass.GetPageScrollRect());
}

void ViewpagerParty::PostInitialize(int inPageIndex)
{
    UpdatePage(inPageIndex);
    ViewpagerSword::PostInitialize(inPageIndex);
}

void ViewpagerParty::UpdatePage(int inPageIndex)
{
    const auto isOpen = [](const Shared<PartyBaseData>& party) { return !party->CheckIsNotOpen(); };
    // The amount is a count, while getSwordPerPage takes the page index as the party's place. With
    // three open parties the pages are 0 to 2, which fits as long as the open ones come first in
    // the list.
    m_setupClass.SetPageAmount(int(std::ranges::count_if(m_swordPartyData->PartyList, isOpen)));
    m_setupClass.UpdatePage(inPageIndex);
}

void ViewpagerParty::updateData(bool)
{
    // A scene change takes the pages away before it closes the popups, and a gift box that closes tells of its swords.
    if (!m_pageList.empty() && m_pageList.front())
        UpdatePage(-1);
}

void ViewpagerParty::fillPages()
{
    // The index belongs to the left page and goes up by one per page. Starting from -1 the pages
    // get -1, 0 and 1, and -1 is shown as empty slots.
    int pageIndex = getCurrentPageUpdate();
    for (const Ref<ViewpagerPartyPage>& page : m_pageList) {
        const SwordBaseList swords = getSwordPerPage(pageIndex);
        EquipBySlot equipment;
        ArtifactsBySlot artifacts;
        for (int slot = 0; const Shared<SwordBaseData>& sword : swords) {
            // An empty slot gets empty lists, which keeps equipment and artifacts in step with the
            // swords by slot.
            equipment[slot] = sword ? m_swordPartyData->GetEquipmentBySword(*sword) : EquipBaseList();
            artifacts[slot] = sword ? m_swordPartyData->GetArtifactBySword(*sword) : ArtifactList();
            ++slot;
        }
        page->UpdateData(swords, equipment, artifacts, pageIndex++);
    }
    // Set last, so that whoever listens finds the pages already filled.
    m_currentPartyIdReactive.Set(PartyPlace(m_setupClass.GetCurrentPage()));
}

SwordBaseList ViewpagerParty::getSwordPerPage(int inPage) const
{
    const int partyCount = std::min(m_setupClass.GetPageCount(), int(m_swordPartyData->PartyList.size()));
    // An index outside the parties still gives a full list of empty slots, so a page at either end
    // has something to show. With three pages and four parties partyCount is 3, and page 3 is
    // already outside.
    if (inPage < 0 || inPage >= partyCount)
        return SwordBaseList(PartyBaseData::SLOT_COUNT);
    return m_swordPartyData->GetSwordsInPartyByPartyId(PartyPlace(inPage), false);
}

void ViewpagerParty::SetWarningIconActive(const PartyHelper::PartyStatusResult* inResult, bool inIsComplete)
{
    for (const Ref<ViewpagerPartyPage>& page : m_pageList) {
        // A null result stops the test before it is read. The pages at the sides are cleared on
        // each call, so no mark stays behind on them.
        const bool isMarked = inResult && inIsComplete && page == m_pageList[PagerSetup::PAGE_CENTER];
        page->SetWarningIcons(isMarked ? inResult->SwordStatusArray : ViewpagerPartyPage::SlotFlags());
    }
}

}
