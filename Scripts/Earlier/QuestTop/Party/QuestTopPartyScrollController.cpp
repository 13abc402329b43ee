/*
 * Runs the sliding party panel: it builds the pager's pages, fills them when the page changes and
 * keeps m_isSelectPartySally right for the current party. The prefabs listed by SetAssetLoad must
 * be loaded before InitializePageViewer, and Show comes after that. A page change runs
 * updateParty, which fills the pages, has checkParty ask the checker given to Show, and then tells
 * the listeners. Show and Hide share slide, where m_isShown decides whether there is anything to
 * move.
 */
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyScrollController.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/SwordCells/SwordPartyStatusViewController.h"
#include "Scripts/Earlier/Formation/FormationParty.h"
#include "Scripts/Earlier/Formation/FormationPartyTab.h"
#include "Scripts/Earlier/Formation/FormationReplaceManager.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyPageType.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(QuestTopPartyScrollController, m_formationWrapperRT, m_formationBgGO, m_swordPartyStatusViewController,
     m_statusChangeBtn, m_statusWarningText)

namespace {
constexpr int TAB_COUNT = 4;
constexpr float SLIDE_SECONDS = 0.2f;
}

void QuestTopPartyScrollController::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ReplaceablePartyScrollController::SetAssetLoad(ioAssetList);
    addSwordIconAssetList(ioAssetList, {.icon = true, .swordStatus = true, .equipStatus = true});
    const auto addTemplate = [&](std::string_view name, OptionalRef<GameObject>& place) {
        ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleScenePath(name, AssetPathUtil::TypeEnum::prefab), place);
    };
    addTemplate("Viewpager/QuestTopPartyPage", m_partySwordPagePrefab);
    addTemplate("Viewpager/SwordQuestTopContent", m_partySwordPanelPrefab);
}

void QuestTopPartyScrollController::InitializePageViewer()
{
    m_managerClass = GetComponent<FormationReplaceManager>();
    // The panel starts out of view, so its own x gives the way to slide: at -700 the distance is
    // 700, and Hide takes it back to -700. Read it before anything moves the panel.
    m_partyViewDistance = -m_formationWrapperRT->AnchoredPosition().x;

    ArrowDataSetup arrows = getArrowBasicSettings();
    arrows.CanUseButton = true; // as on today's party panel
    m_setupClass.Initialize(*m_scrollViewTrans, *m_partySwordPagePrefab, {}, arrows, "PartyScroll");
    for (int slot = 0; slot < PagerSetup::PAGE_MAX_AMOUNT; ++slot) {
        page(slot).InitializePage();
        page(slot).InitializeManagerClass(m_managerClass);
        page(slot).AddCells(*m_partySwordPanelPrefab, m_pageInitArgumentClass);
    }
    m_setupClass.GetPageScrollRect().SetSceneManagerMaskLock(true);
    ReplaceablePartyScrollController::InitializePageViewer();
    answer(m_setupClass.GetPageScrollRect().PageChanged(), &QuestTopPartyScrollController::updateParty);
    answer(m_statusChangeBtn, [this] {
        // The pages beside the centre turn as well, so that all of them show the same face.
        for (int slot = 0; slot < PagerSetup::PAGE_MAX_AMOUNT; ++slot)
            page(slot).ShowNextFaces();
    });
    for (int page = 0; page < TAB_COUNT; ++page)
        answer(m_managerClass->PartyClass->GetPartyTab(PartyPlace(page))->PressedObservable(),
               [=, this] { UpdatePage(page); });
    // Comes last, when the pages have their cells and the answers to page changes and tabs are in
    // place.
    UpdatePage(PlayerData::Current().QuestTopParty().FromZero());
}

void QuestTopPartyScrollController::InitStatus()
{
    for (int slot = 0; slot < PagerSetup::PAGE_MAX_AMOUNT; ++slot)
        page(slot).ShowFirstFaces();
}

QuestTopPartyPageType& QuestTopPartyScrollController::page(int inSlot) const
{
    return *m_setupClass.GetPageType<QuestTopPartyPageType>(inSlot);
}

// ---- The party that is shown.

void QuestTopPartyScrollController::updateParty()
{
    const int current = m_setupClass.GetCurrentPage(), last = m_setupClass.GetPageCount() - 1;
    for (int slot = 0; slot < PagerSetup::PAGE_MAX_AMOUNT; ++slot) {
        // The centre slot has offset 0 and gets the current party; the slot before it has -1.
        const int offset = slot - PagerSetup::PAGE_CENTER;
        page(slot).UpdateData(PageDataParty(getPartyData(current, last, offset),
                                            getPartyMembersToSetOnPage(current, last, offset), m_equipList));
    }
    InitStatus();
    showTabs();
    m_swordPartyStatusViewController->SetPartyStatus(GetCurrentPartyAliveSwordList(), m_equipList,
                                                     PlayerData::Current().SwordPartyData->ArtifactList());
    checkParty();
    // Sent last, so listeners find the masks and m_isSelectPartySally already set for the new
    // party.
    m_updatePageSubject.Send();
}

void QuestTopPartyScrollController::checkParty()
{
    // slots keeps its empty places, so its indexes fit the masks and its front is the leader;
    // members gives the count.
    const SwordBaseList slots = GetCurrentPartySwordList(), members = GetCurrentPartyAliveSwordList();
    PartyStatusCheckResult result;
    if (m_partyStatusChecker)
        result = m_partyStatusChecker->Validate(GetCurrentPartyId(), slots, int(members.size()));
    m_statusWarningText->SetText(result.WarningText);
    page(PagerSetup::PAGE_CENTER).SetRestrictMasks(result.RestrictIndexArray);

    const Shared<PartyBaseData> party = GetCurrentFullPartyData();
    const bool hasLeader = !slots.empty() && slots.front();
    // The party is tested first because its status is read next. A checker's warning is enough to
    // say no, even when IsPartySally agrees.
    m_isSelectPartySally.Set(party && hasLeader && PartyHelper::IsPartySally(party->PartyStatus, members, Outing())
                             && result.WarningText.empty());
}

void QuestTopPartyScrollController::showTabs()
{
    m_managerClass->PartyClass->UpdateTabUi(GetCurrentPartyId());
    for (int index = 0; index < TAB_COUNT; ++index) {
        const PartyPlace party(index);
        m_managerClass->PartyClass->GetPartyTab(party)->UpdatePartyTabActive(IsPartySlotAvailable(party));
    }
}

// ---- Coming and going.

void QuestTopPartyScrollController::Show(Shared<IPartyStatusCheckable> inPartyStatusChecker)
{
    // Stored before UpdatePage, so that a check made from there follows the new rules.
    m_partyStatusChecker = std::move(inPartyStatusChecker);
    // Showing a panel that is already in view must not push a second back action, as Hide clears
    // only one id.
    if (!m_isShown)
        m_backActionId = MorvekHistoryManager::PushAction([self = Ref(this)] { self->Hide(); });
    UpdatePage(-1);
    slide(true, DestroyToken()).Forget();
}

void QuestTopPartyScrollController::Hide()
{
    MorvekHistoryManager::ClearAction(m_backActionId);
    slide(false, DestroyToken()).Forget();
}

Task<> QuestTopPartyScrollController::slide(bool inIsIn, CancellationToken inToken)
{
    // Sets the new state and compares it with the old in one step. A Show while shown finds true
    // both times and ends here, with no move and no message to m_scrollCompleteSubject.
    if (std::exchange(m_isShown, inIsIn) == inIsIn)
        co_return;
    {
        // The lock lasts to the end of this block, so it is gone before the listeners below are
        // told.
        const InputLock lock;
        m_formationBgGO->SetActive(false);
        InitStatus();
        co_await Tweens::MoveAnchoredX(*m_formationWrapperRT, inIsIn ? 0 : -m_partyViewDistance, SLIDE_SECONDS)
            ->Wait(inToken);
        m_formationBgGO->SetActive(inIsIn);
    }
    m_scrollCompleteSubject.Send();
}

}
