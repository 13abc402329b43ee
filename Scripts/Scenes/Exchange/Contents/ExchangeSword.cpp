/*
 * Lists the swords to exchange as cards, with details and voice of the one selected.
 * onInitialize() builds an album for each of two tabs; a change of tab, a new filter and a
 * reversed order all come together in showCards(), which rearranges the open album and selects the
 * top card. select() is where details, model and voice follow the index. Filter and order are
 * shared by the tabs, and the cards share one loader.
 */
#include "Scripts/Scenes/Exchange/Contents/ExchangeSword.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Scenes/Organization/Album/CardList/SwordCardFilter.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/StatusCells/SwordVoiceActorContent.h"

namespace Morvek {

VIEW(ExchangeSwordCardScrollViewItem, m_card, m_seal, m_selectedFrameGO)
VIEW(ExchangeSwordCardScrollView)
VIEW(ExchangeSword, m_swordCardScrollView, m_showConditionButton, m_playVoiceButton, m_sortAscDesc, m_swordInfo,
     m_swordNameText, m_swordTypeText, m_swordStyleText, m_illustratorText, m_swordStyleCaptionGO, m_voiceActorContent)

namespace {

using Order = AlbumData::Order;
using Row = ExchangeSwordCardScrollViewItem;

constexpr int PARALLEL_LOADS = 3;

}

Task<> ExchangeSword::onInitialize(CancellationToken inToken)
{
    m_loader = Make<AsyncAssetLoadController>(PARALLEL_LOADS);
    m_loader->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    // The order of these two calls is the order of m_swordLists.
    addSwordList(LeftTabType::Walk);
    addSwordList(LeftTabType::LimitedTime);
    std::vector<Asset> assets;
    CardInfoSprite::Current().SetAssetLoad(assets);
    SwordInfoSprite::Current().SetSwordThumbnailAssetLoad(assets);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

// An album of these swords alone, with all its cards face up.
void ExchangeSword::addSwordList(LeftTabType inTab)
{
    std::vector<const SwordMaster*> rows;
    OrganizationIndexApi::RAlbum album;
    for (const Entry& entry : sceneModel().Entries(inTab, TopTabType::Sword)) {
        // Entries without a master row get no card; the rest go into rows and album alike, so the
        // two match.
        if (const SwordMaster* const row = SwordMasterTable::GetData(entry.item_id)) {
            rows.push_back(row);
            album.sword.push_back({.sword_id = entry.item_id});
        }
    }
    m_swordLists.push_back(std::make_unique<AlbumData>(rows, album));
}

Task<> ExchangeSword::onFirstActive(CancellationToken)
{
    answer(m_loader->OnLoadingStateChangedObservable(), [this](bool isLoading) {
        // Reset first, so that there is one spinner at most, and none once loading has ended.
        m_spinner.reset();
        if (isLoading)
            m_spinner.emplace();
    });
    answer(m_showConditionButton, &ExchangeSword::chooseFilter);
    answer(m_sortAscDesc->AscDescButton(), &ExchangeSword::reverseOrder);
    answer(m_playVoiceButton, &ExchangeSword::playVoice);
    answer(m_swordCardScrollView->OnItemObjInstantiatedObservable(), [this](const Ref<Row>& row) {
        // The card gets the loader once, when its row is made; the index is read at each click,
        // because the row moves from sword to sword.
        row->Card().Initialize(m_loader);
        answer(row->Card().OnClickedObservable(), [this, row] { select(row->ItemIndex()); });
    });
    answer(m_swordCardScrollView->OnItemObjRefreshObservable(), &ExchangeSword::onCardRefresh);
    m_swordCardScrollView->InitializeScrollview();
    return {};
}

Task<> ExchangeSword::onInactive(CancellationToken)
{
    // A hidden panel neither loads nor speaks; ChangeLeftTab() asks for the cards again when it is
    // next active.
    m_loader->CancelLoadAll();
    m_spinner.reset();
    MorvekSoundManager::StopAllVoices();
    return {};
}

void ExchangeSword::onDestroy()
{
    // There is no loader if the panel goes before onInitialize() has run.
    if (m_loader)
        m_loader->Dispose();
    m_spinner.reset();
}

void ExchangeSword::ChangeLeftTab()
{
    MorvekSoundManager::StopAllVoices();
    // Filtered before the prefetch, so that only cards that will be listed are loaded ahead.
    swords().SetFilterAndSortOrder(m_filterFlags, m_sortOrder);
    for (const AlbumSwordData* const sword : swords().FilteredSwordDataList())
        prefetch(sword);
    showCards();
}

void ExchangeSword::showCards()
{
    using enum ScrollviewSortAscDesc::SortOrderEnum;
    m_sortAscDesc->SetSortOrder(m_sortOrder == Order::Ascending ? Ascending : Descending);
    // Repeated after ChangeLeftTab(), because a new filter or order comes straight here.
    swords().SetFilterAndSortOrder(m_filterFlags, m_sortOrder);
    m_swordCardScrollView->SetItemCount(int(swords().FilteredSwordDataList().size()));
    m_swordCardScrollView->SetVerticalNormalizedPosition(1);
    select(ExchangeSceneModel::LIST_INDEX_TOP);
}

const AlbumSwordData* ExchangeSword::selectedSword() const
{
    const AlbumData::Swords& list = swords().FilteredSwordDataList();
    // With 5 cards, index 4 is the last that gives a sword; an empty list gives null for index 0.
    // Only the upper end is checked, so the index must not be negative.
    return m_selectedIndex < std::ssize(list) ? list[m_selectedIndex] : nullptr;
}

ExchangeSceneModel::Entry ExchangeSword::entryOf(const AlbumSwordData& inSword) const
{
    const std::vector<Entry> entries = sceneModel().Entries(sceneModel().SelectedLeftTab, TopTabType::Sword);
    // The sword has to be from the open tab, since the search result is dereferenced as it is.
    return *std::ranges::find(entries, inSword.SwordId(), &Entry::item_id);
}

void ExchangeSword::onCardRefresh(const Ref<Row>& inRow)
{
    const AlbumSwordData* const sword = swords().FilteredSwordDataList().at(inRow->ItemIndex());
    // Must come before RequireRefresh(), which gives the card its new sword. A redraw with the
    // same sword skips it.
    if (inRow->Card().SwordData() != sword)
        prefetch(inRow->Card().SwordData()); // scrolled away, it gives up its place to the cards in view
    inRow->Card().RequireRefresh(sword);
    inRow->SetSelected(inRow->ItemIndex() == m_selectedIndex);
    inRow->Seal().UpdateView(sceneModel().SelectedLeftTab, entryOf(*sword).requirement_item_num);
}

void ExchangeSword::prefetch(const AlbumSwordData* inSword) const
{
    // Null is let through, as a card may have had no sword yet.
    if (inSword)
        SwordCardScrollViewItem::RequireLoadCardAssets(*inSword, *m_loader,
                                                       AsyncAssetLoadController::LoadPriority::VeryLow);
}

void ExchangeSword::select(int inIndex)
{
    m_selectedIndex = inIndex;
    m_swordCardScrollView->UpdateScrollview();
    const AlbumSwordData* const sword = selectedSword();
    showSword(sword);
    sceneModel().SelectItem(sword ? entryOf(*sword).contents_id : ExchangeSceneModel::UNSELECTED_INDEX);
    // Not awaited, as select() is no coroutine; the destroy token ends a wait that would outlive
    // the panel.
    playVoice(DestroyToken()).Forget();
}

void ExchangeSword::showSword(const AlbumSwordData* inSword)
{
    m_swordInfo->SetActive(inSword);
    m_playVoiceButton->SetInteractable(inSword);
    if (!inSword)
        return;
    m_swordNameText->SetText(inSword->SwordMaster().Name);
    m_swordTypeText->SetText(inSword->SwordTypeName());
    m_swordStyleText->SetText(inSword->SwordStyleName());
    m_swordStyleCaptionGO->SetActive(inSword->IsPerfectSwordStyleName());
    m_illustratorText->SetText(inSword->SwordMaster().Artist);
    m_voiceActorContent->Set(std::string(inSword->SwordMaster().VoiceActor));
}

void ExchangeSword::reverseOrder()
{
    m_sortOrder = m_sortOrder == Order::Ascending ? Order::Descending : Order::Ascending;
    showCards();
}

Task<> ExchangeSword::chooseFilter(CancellationToken inToken)
{
    const std::optional<int> flags =
        co_await ChooseSwordCardFilter(PopupInfoConstants::Sort::EXCHANGE_SWORD, m_filterFlags, m_sortOrder, inToken);
    // No value means the choice was called off: list and selection stay, and the voice isn't
    // played again.
    if (!flags)
        co_return;
    m_filterFlags = *flags;
    showCards();
}

Task<> ExchangeSword::playVoice(CancellationToken inToken)
{
    const auto isQuiet = [this] { return !sceneModel().IsSceneInitializing && !sceneModel().IsPlayingGuide(); };
    // The first card is selected while the scene may still be starting, so its voice waits here
    // until start and guide are over.
    if (!isQuiet())
        co_await WaitUntil(isQuiet, inToken);
    // Read after the wait: if the selection moved from card 0 to card 3 meanwhile, card 3 is the
    // one that speaks.
    const AlbumSwordData* const sword = selectedSword();
    // Another group of goods may have been opened during the wait; then the path stays empty and
    // voices are only stopped.
    const bool isShown = sword && sceneModel().SelectedContentTab == TopTabType::Sword;
    const std::string path =
        isShown ? VoicePathUtil::GetVoicePath(VoicePathUtil::FORGE, sword->SwordId(), VoiceCategory::SWORD_GET, 1) : "";
    MorvekSoundManager::StopAllVoices();
    if (path.empty())
        co_return;
    // Held until the coroutine ends. Taken before the wait, it would block input for as long as
    // the guide plays.
    const InputLock lock;
    co_await MorvekSoundManager::LoadAndPlayVoice(path, {}, true);
}

}
