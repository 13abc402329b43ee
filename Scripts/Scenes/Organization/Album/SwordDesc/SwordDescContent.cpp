/*
 * Runs the page of one sword with its pictures, texts, voices, music and letters. onActive finds
 * the index of the wanted sword, onShown starts showSwordDesc for it, and the header's arrows call
 * showSwordDesc again for a neighbour. Such a call swaps the model's two loaders, waits for the
 * crests, fills the views and only then unloads the sword before. The row handlers read the
 * current sword from the model when they run, so they are connected just once. They need m_model,
 * which is made in onFirstActive.
 */
#include "Scripts/Scenes/Organization/Album/SwordDesc/SwordDescContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Castle/OrganizationApiRepository.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Scenes/Collection/CollectionSceneArguments.h"
#include "Scripts/Scenes/Organization/Album/Graphics/SwordGraphicViewer.h"
#include "Scripts/Scenes/Organization/Album/SwordDesc/SwordDescContentView.h"
#include "Scripts/Scenes/Organization/Album/SwordDesc/SwordDescScenes.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(SwordDescContent, m_view, m_graphicViewer)

using SogonState = SwordSogonData::SogonState;

Task<> SwordDescContent::onInitialize(CancellationToken)
{
    answer(albumHeader().OnFeedButtonClickedObservable(), &SwordDescContent::onSwordFeedButtonClicked);
    answer(m_view->OnContentTypeChangedObservable(), [this] { m_model->StopSounds(); });
    answer(m_view->ProfileVoicePlayButton(),
           [this](CancellationToken token) { return m_model->PlayProfileVoice(token); });
    connectRows();
    m_view->SetContentVisible(false);
    return {};
}

void SwordDescContent::connectRows()
{
    // Listening starts before InitializeScrollview, so that rows made during that call are
    // reported and get their handlers.
    answer(m_view->SogonList().OnItemObjInstantiatedObservable(), &SwordDescContent::onSogonScrollViewItemCreated);
    answer(m_view->SogonList().OnItemObjRefreshObservable(), &SwordDescContent::onSogonScrollViewItemRefresh);
    m_view->SogonList().InitializeScrollview();

    const SwordDescRow& music = m_view->MusicListItemView();
    answer(music.SelectButton(), [this](CancellationToken token) { return m_model->PlaySecretaryBgm(token); });
    answer(music.UnlockButton(), [] {
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(
            MorvekScene::Collection, Make<CollectionSceneArguments>(CollectionTabType::SecretaryBgm), true);
    });

    const auto& letters = m_view->LetterListItemViewList();
    for (size_t row = 0; row < letters.size(); ++row) {
        // row is copied because the loop variable is gone by the time of a click. at() throws if
        // the current sword has no letter for this row.
        answer(letters[row]->SelectButton(), [this, row](CancellationToken token) {
            const AlbumSwordData& sword = m_model->CurrentSword();
            return SwordDescScenes::PlayLetter(sword.SwordId(), sword.LetterDataList().at(row).LetterId, token);
        });
    }
}

Task<> SwordDescContent::onFirstActive(CancellationToken)
{
    const Shared<ILoadedAssetContainer> container = MorvekSceneManager::Instance()->CurrentSceneAssetContainer();
    m_model = Make<SwordDescContentModel>(album(), container);
    // Both are connected once and for good, because a swap exchanges the pointers and not the
    // loaders.
    for (const auto& loader : {m_model->GetPrimaryAssetLoadController(), m_model->GetSecondaryAssetLoadController()})
        answer(loader->OnLoadingStateChangedObservable(),
               [this](bool isLoading) { m_model->ShowLoadingIndicator(isLoading); });
    return {};
}

Task<> SwordDescContent::onActive(std::any inParam, CancellationToken)
{
    // self is tested when the action runs, since the page may be gone by then. The id lets
    // onInactive withdraw the action.
    m_historyBackActionId = MorvekHistoryManager::PushAction([self = Ref(this)] {
        if (self)
            self->switchContent(SwordCardList, false);
    });
    sceneView().SetContentTabVisible(false);
    sceneView().Header().SetSimpleText("");

    const AlbumData::Swords& swords = m_model->SwordDataList();
    // The parameter must hold an int, or any_cast throws. With ids 3, 5 and 9 in the list, id 5
    // gives index 1, and an unknown id such as 4 gives 0.
    const auto wanted = std::ranges::find(swords, std::any_cast<int>(inParam), &AlbumSwordData::SwordId);
    m_model->CurrentSwordDataListIndex = wanted == swords.end() ? 0 : int(wanted - swords.begin());
    return {};
}

void SwordDescContent::onShown()
{
    // An empty list has no current sword, and CurrentSword would throw. The task isn't awaited
    // here, so showSwordDesc has to check for itself whether the page is still active.
    if (!m_model->SwordDataList().empty())
        showSwordDesc(m_model->CurrentSwordDataListIndex, DestroyToken()).Forget();
}

Task<> SwordDescContent::onInactive(CancellationToken)
{
    MorvekHistoryManager::ClearAction(m_historyBackActionId);
    m_model->StopSounds();
    m_view->SetContentVisible(false);
    // The panels go before UnloadSwords takes away the pictures they show.
    m_graphicViewer->Clear();
    m_model->UnloadSwords();
    sceneView().SetContentTabVisible(true);
    return {};
}

void SwordDescContent::onDestroy()
{
    if (m_model)
        m_model->Dispose();
}

Task<> SwordDescContent::showSwordDesc(int inIndex, CancellationToken inToken)
{
    // The lock is held until the coroutine ends, so through the wait for the crests and the
    // loading of the voice.
    const InputLock lock;
    m_model->StopSounds();
    // This ends the loads still open for the sword before. After the swap its loader is the
    // secondary one and keeps what it has loaded, while the new sword loads with the other.
    m_model->GetPrimaryAssetLoadController()->CancelLoadAll();
    m_model->SwapAssetLoadController();
    m_model->CurrentSwordDataListIndex = inIndex;

    const SwordDescContentModel::Loader loader = m_model->GetPrimaryAssetLoadController();
    const std::string small = m_model->CurrentSword().CrestSpritePath();
    const std::string large = m_model->CurrentSword().LargeCrestSpritePath();
    loader->RequireLoad(small);
    loader->RequireLoad(large);
    if (loader->LoadingCount() > 0) {
        co_await WaitUntil([&] { return loader->LoadingCount() == 0; }, inToken);
        // The page may have been left during the wait. Going on would show it again after
        // onInactive has hidden and emptied it.
        if (!IsActive())
            co_return;
    }

    m_view->SetContentVisible(true);
    m_graphicViewer->Show(m_model->CurrentSword(), loader);
    m_view->Show(m_model->CurrentSword(), loader->GetAsset<Sprite>(small), loader->GetAsset<Sprite>(large));
    m_model->GetSecondaryAssetLoadController()->UnloadAllAssetsAndAssetBundles();
    showNumbers();
    co_await m_model->PlayProfileVoice(inToken);
}

void SwordDescContent::showNumbers() const
{
    albumHeader().SetViewMode(OrganizationAlbumHeaderView::ViewMode::SwordDesc);
    albumHeader().SetSwordNumber(m_model->CurrentSword().SwordId());
    for (const FeedDir side : {FeedDir::Prev, FeedDir::Next}) {
        const int neighbour = m_model->CheckListNeighborIndex(m_model->CurrentSwordDataListIndex, side);
        // CurrentSword above throws for an index outside the list, so neighbour can't be -1 here.
        // With a single sword, both sides show its own id.
        albumHeader().SetSwordNumber(side, m_model->SwordDataList()[size_t(neighbour)]->SwordId());
    }
}

Task<> SwordDescContent::onSwordFeedButtonClicked(FeedDir inDirection, CancellationToken inToken)
{
    const int neighbour = m_model->CheckListNeighborIndex(m_model->CurrentSwordDataListIndex, inDirection);
    // A sole sword is its own neighbour and isn't loaded anew.
    if (neighbour >= 0 && neighbour != m_model->CurrentSwordDataListIndex)
        co_await showSwordDesc(neighbour, inToken);
}

// ---- The voices for occasions.

void SwordDescContent::onSogonScrollViewItemCreated(const Ref<SogonScrollViewItem>& inRow)
{
    // The row's index is read at the click and not kept, since a row can be refreshed for another
    // entry.
    const auto onClick = [this, inRow](CancellationToken token) {
        return onSogonScrollViewItemClicked(inRow->ItemIndex(), token);
    };
    answer(inRow->View().SelectButton(), onClick);
    answer(inRow->View().UnlockButton(), onClick);
}

void SwordDescContent::onSogonScrollViewItemRefresh(const Ref<SogonScrollViewItem>& inRow) const
{
    const std::vector<SwordSogonData>& entries = m_model->CurrentSword().SogonDataList();
    if (size_t(inRow->ItemIndex()) >= entries.size())
        return; // a row of the sword before, while the next one loads
    const SwordSogonData& sogon = entries[size_t(inRow->ItemIndex())];
    inRow->View().SetTexts(sogon.Name);
    inRow->View().SetUnlocked(sogon.State == SogonState::Unlocked);
}

Task<> SwordDescContent::onSogonScrollViewItemClicked(int inIndex, CancellationToken inToken)
{
    const AlbumSwordData& sword = m_model->CurrentSword();
    const SwordSogonData& sogon = sword.SogonDataList().at(size_t(inIndex));
    // This comes before the test for LockedUnlockable, so that no item is asked for when CanPlay
    // is false.
    if (sogon.State == SogonState::Locked || !SwordDescScenes::CanPlay(sogon))
        return SwordDescScenes::TellSogonLocked(sogon, std::move(inToken));
    if (sogon.State == SogonState::LockedUnlockable)
        return useSogonki(sogon, std::move(inToken));
    return SwordDescScenes::PlaySogon(sword.SwordId(), sword.SwordBaseId(), sogon, std::move(inToken));
}

// The entry is taken by value because it must outlast the waits, and UpdateSwordSogonData may
// change the one in the album.
Task<> SwordDescContent::useSogonki(SwordSogonData inSogon, CancellationToken inToken)
{
    const int swordId = m_model->CurrentSword().SwordId();
    if (!co_await SwordDescScenes::AskToUseSogonki(inToken))
        co_return;
    const OrganizationOpenVoiceApi reply =
        co_await OrganizationApiRepository::OpenVoice(inSogon.AnniversaryId, swordId, inToken);
    // The album and the item count change only after the reply, so a request that throws leaves
    // both as they were.
    album().UpdateSwordSogonData(reply.anniversary);
    UserItemDataManager::ReduceItemNum(ItemData::ID_SOGONKI, 1);
    // This follows the update of the album, so that rows refreshed by this call read the new
    // state.
    m_view->SogonList().SetItemCount(int(m_model->CurrentSword().SogonDataList().size()));
    co_await SwordDescScenes::TellSogonUnlocked(inSogon, inToken);
}

}
