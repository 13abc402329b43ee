/*
 * Shows the album's filtered swords as a scrolling list of cards and has their sprites loaded in
 * the background. Filter and order live in the album, not here: each control changes them there
 * and then calls showCards, which passes on the new number of cards. One loader, made in
 * onInitialize, serves all the cards, so that step has to come before the rest. Showing the tab
 * queues the sprites of every unlocked sword in the filtered list, and hiding it cancels what is
 * still loading.
 */
#include "Scripts/Scenes/Organization/Album/CardList/SwordCardListContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Organization/Album/CardList/SwordCardFilter.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(SwordCardListContent, m_excludeLockedToggle, m_showConditionButton, m_sortAscDesc, m_swordCardScrollView)

namespace {

using Flag = AlbumData::FilterFlag;
using Order = AlbumData::Order;

constexpr int CARDS_AT_ONCE = 3;

}

Task<> SwordCardListContent::onInitialize(CancellationToken)
{
    m_loader = Make<AsyncAssetLoadController>(CARDS_AT_ONCE);
    m_loader->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    answer(m_loader->OnLoadingStateChangedObservable(), &SwordCardListContent::showLoading);
    answer(m_excludeLockedToggle->Changed(), &SwordCardListContent::excludeLocked);
    answer(m_showConditionButton, &SwordCardListContent::chooseFilter);
    answer(m_sortAscDesc->AscDescButton(), &SwordCardListContent::reverseOrder);
    answer(m_swordCardScrollView->OnItemObjInstantiatedObservable(), &SwordCardListContent::onCardCreated);
    answer(m_swordCardScrollView->OnItemObjRefreshObservable(), &SwordCardListContent::onCardRefresh);
    return {};
}

Task<> SwordCardListContent::onFirstActive(CancellationToken)
{
    m_swordCardScrollView->InitializeScrollview();
    // Set without notice, so that taking over the album's flag does not run excludeLocked and
    // filter again.
    m_excludeLockedToggle->SetOnWithoutNotify(album().FilterFlags() & Flag::Unlocked);
    showOrder();
    return {};
}

Task<> SwordCardListContent::onActive(std::any, CancellationToken)
{
    sceneView().Header().SetSimpleText(LocalizationKeys::SCENE::ORGANIZATION::ALBUM_CARDLIST_TEXT_TITLE);
    albumHeader().SetViewMode(OrganizationAlbumHeaderView::ViewMode::SwordCardList);
    albumHeader().SetSwordCount(album().UnlockedSwordCount(), album().AllSwordCount());
    // Queued with VeryLow; a card that is being shown asks with Low for the same sprites.
    for (const AlbumSwordData* sword : album().FilteredSwordDataList())
        prefetch(sword);
    showCards();
    return {};
}

Task<> SwordCardListContent::onInactive(CancellationToken)
{
    // A hidden list needs no more sprites; onActive queues them again when the tab returns.
    m_loader->CancelLoadAll();
    m_spinner.reset();
    return {};
}

void SwordCardListContent::onDestroy()
{
    // There is no loader if the content is destroyed before onInitialize has run.
    if (m_loader)
        m_loader->Dispose();
    m_spinner.reset();
}

void SwordCardListContent::onCardCreated(const Ref<SwordCardScrollViewItem>& inCard)
{
    inCard->Initialize(m_loader);
    // The sword is read at the click, not when the card is made, because a card is given other
    // swords as the list scrolls.
    answer(inCard->OnClickedObservable(),
           [this, inCard] { switchContent(SwordDesc, inCard->SwordData()->SwordId(), false); });
}

void SwordCardListContent::onCardRefresh(const Ref<SwordCardScrollViewItem>& inCard)
{
    // The card's index counts in the filtered list, so it must be read from the list as it is now;
    // at throws if the index lies beyond its end.
    const AlbumSwordData* const sword = album().FilteredSwordDataList().at(size_t(inCard->ItemIndex()));
    // Compared before RequireRefresh replaces the card's sword. A new card may have none yet,
    // which prefetch passes over.
    if (inCard->SwordData() != sword)
        prefetch(inCard->SwordData()); // scrolled away, it gives up its place to the cards in view
    inCard->RequireRefresh(sword);
}

void SwordCardListContent::prefetch(const AlbumSwordData* inSword) const
{
    // Locked swords show no sprites of their own, so nothing is loaded for them.
    if (inSword && inSword->IsUnlocked())
        SwordCardScrollViewItem::RequireLoadCardAssets(*inSword, *m_loader,
                                                       AsyncAssetLoadController::LoadPriority::VeryLow);
}

void SwordCardListContent::showLoading(bool inIsLoading)
{
    m_spinner.reset();
    if (inIsLoading)
        m_spinner.emplace();
}

void SwordCardListContent::showCards() const
{
    m_swordCardScrollView->SetItemCount(int(album().FilteredSwordDataList().size()));
}

void SwordCardListContent::showOrder() const
{
    using enum ScrollviewSortAscDesc::SortOrderEnum;
    m_sortAscDesc->SetSortOrder(album().SortOrder() == Order::Ascending ? Ascending : Descending);
}

void SwordCardListContent::excludeLocked(bool inIsExcluded) const
{
    // Clears the one bit and sets it again if wanted, so the types and forms chosen in the popup
    // stay. The toggle is on when the bit is set: only unlocked swords remain.
    album().SetFilter((album().FilterFlags() & ~Flag::Unlocked) | (inIsExcluded ? Flag::Unlocked : Flag::None));
    showCards();
}

void SwordCardListContent::reverseOrder() const
{
    album().SetSortOrder(album().SortOrder() == Order::Descending ? Order::Ascending : Order::Descending);
    // The button follows the album's order and is therefore updated after it, never by itself.
    showOrder();
    showCards();
}

Task<> SwordCardListContent::chooseFilter(CancellationToken inToken)
{
    const std::optional<int> flags = co_await ChooseSwordCardFilter(
        PopupInfoConstants::Sort::SWORD_CARD, album().FilterFlags(), album().SortOrder(), inToken);
    // Without a change, the list and its scroll position stay as they are.
    if (!flags)
        co_return;
    album().SetFilter(*flags);
    showCards();
    // Only a new choice in the popup resets the scroll position; the toggle and the order button
    // leave it.
    m_swordCardScrollView->SetVerticalNormalizedPosition(1);
}

}
