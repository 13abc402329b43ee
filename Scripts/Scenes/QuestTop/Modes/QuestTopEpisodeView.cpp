/*
 * Builds the list of eras and their axis markers from loaded assets, and moves two axes to the era
 * that is selected. The loader's callbacks fill the data and marker lists, and InitializeEpisode
 * then makes the item views, hides the markers and selects the first era to show. The lists share
 * one index, the era's id less 1. select marks the era and sends its data to the observers; it
 * doesn't touch the texts or the axes, which follow when UpdateEpisodeText and PlayAxisAnimation
 * are called with that data.
 */
#include "Scripts/Scenes/QuestTop/Modes/QuestTopEpisodeView.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Localization/Numerals.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastEpisodeMasterTable.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopEpisodeAxisView.h"
#include "Scripts/Scenes/QuestTop/QuestTopConstants.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/StatusCells/EpisodeItemView.h"

namespace Morvek {

VIEW(QuestTopEpisodeView, m_episodeTitleIdText, m_episodeTitleText, m_verticalAxisRT, m_horizontalAxisRT,
     m_episodeAxisContentGO, m_episodePrefabGO, m_episodeSlotGoArray, m_axisForwardClip, m_axisBackwardClip,
     m_episodeDescriptionText, m_episodeDecideButton)
VIEW(QuestTopParallelPastEpisodeView, m_lanternContentView)

namespace {

using FileType = AssetPathUtil::TypeEnum;

// Both axes take the same time, so they arrive together.
constexpr float AXIS_SECONDS = 0.3f;

// Takes a row of either table, as the two modes have different row types. A missing row gives an
// empty text.
std::string descriptionOf(const auto* inRow) { return inRow ? std::string(inRow->Description) : ""; }

}

const Observable<Unit>& QuestTopEpisodeView::OnPressEpisodeDecideObservable() const
{
    return m_episodeDecideButton->Clicked();
}

void QuestTopEpisodeView::UpdateResponseData(SallyMode inSallyMode, std::vector<SallyApi::REpisode> inEpisodeList,
                                             std::vector<SallyApi::RSeasonRewardList> inRewardList)
{
    m_sallyMode = inSallyMode;
    m_episodeApiList = std::move(inEpisodeList);
    m_rewardApiList = std::move(inRewardList);
    // The era count comes from the mode's own table and not from the reply, so eras that aren't
    // open yet are listed too.
    m_maxEpisodeId = inSallyMode == SallyMode::Past ? EpisodeMasterTable::GetLastEpisodeId()
                                                    : ParallelPastEpisodeMasterTable::GetLastEpisodeId();
}

// The loader calls back in the order of registering, so the lists fill in the order of the eras.
void QuestTopEpisodeView::RegisterAssets()
{
    AssetLoadController& loader = *MorvekSceneManager::Instance()->CurrentSceneAssetLoader();
    // The reward icons are registered ahead of the thumbnails, because addEpisode fetches its icon
    // from the loader while a thumbnail is being handed over.
    for (const SallyApi::RRewardList& reward : m_rewardApiList)
        AssetLoadControllerExtension::RegisterItemIconSprite(loader, reward.item_id, reward.item_type, SizeCategory::M);

    const char* const folder = FolderOf(m_sallyMode);
    // Ids run from 1 without gaps, and that is what lets id - 1 serve as index in the lists. The
    // thumbnail's name has the plain id, the marker's has it padded to two places.
    for (int id = 1; id <= m_maxEpisodeId; ++id) {
        const std::string thumbnail = Format("Field/{}/EpisodeThum{}", folder, id);
        const std::string marker = Format("Episode/{}/EpisodeAxis_{}", folder, AssetPathUtil::toPadLeft(id, 2));
        loader.Register(AssetPathUtil::GetAssetbundleIconPath(thumbnail, FileType::png),
                        [self = Ref(this), id](Sprite* asset) { self->addEpisode(id, asset); });
        loader.Register(AssetPathUtil::GetAssetbundleScenePath(marker, FileType::prefab),
                        [self = Ref(this), id](GameObject& asset) { self->addAxisMarker(id, asset); });
    }
}

void QuestTopEpisodeView::addEpisode(int inEpisodeId, Sprite* inThumbnail)
{
    // Stays null for an era without a season reward.
    Sprite* seasonIcon = nullptr;
    if (const auto reward = Find(m_rewardApiList, inEpisodeId, &SallyApi::RRewardList::episode_id))
        seasonIcon =
            AssetContainerExtension::GetItemIconSprite(*MorvekSceneManager::Instance()->CurrentSceneAssetLoader(),
                                                       reward->item_id, reward->item_type, SizeCategory::M);

    const EpisodeMaster* const era = EpisodeMasterTable::GetData(inEpisodeId); // names its parallel twin too
    m_itemDataList.push_back(Make<EpisodeItemData>(
        inEpisodeId, MorvekSpecifics::TextCutOutMemoryOf(era ? era->Name : ""), inThumbnail, seasonIcon,
        inEpisodeId <= HighestEpisodeId(m_episodeApiList), false,
        m_sallyMode == SallyMode::Past ? descriptionOf(era)
                                       : descriptionOf(ParallelPastEpisodeMasterTable::GetData(inEpisodeId))));
}

void QuestTopEpisodeView::addAxisMarker(int inEpisodeId, GameObject& inPrefab)
{
    // The marker's place in the list is its era's index, so exactly one has to be added for each
    // era, in order.
    m_axisViewList.push_back(
        ObjectUtil::InstantiatePrefabToObject<QuestTopEpisodeAxisView>(inPrefab, *m_episodeAxisContentGO));
    m_axisViewList.back()->SetEpisodeText(inEpisodeId);
}

Task<> QuestTopEpisodeView::InitializeEpisode(int inStartEpisodeId, CancellationToken inToken)
{
    createItemViews();
    // The resting places must be noted before the first selection, since an observer may answer it
    // by moving the axes.
    m_verticalAxisDefaultPos = m_verticalAxisRT->AnchoredPosition();
    m_horizontalAxisDefaultPos = m_horizontalAxisRT->AnchoredPosition();

    // The markers are hidden without animation, and this is awaited, so that no hiding is still
    // under way when the selection below shows one of them.
    std::vector<Task<>> hiding;
    for (const Ref<QuestTopEpisodeAxisView>& marker : m_axisViewList)
        hiding.push_back(marker->HideAnimation(true, inToken));
    co_await WhenAll(std::move(hiding));

    constexpr int FIRST = QuestTopConstants::ENTER_FIRST_EPISODE_ID;
    // With no era open, the highest id could fall below FIRST, and std::clamp needs an upper bound
    // that isn't below the lower one.
    const int lastOpen = std::max(HighestEpisodeId(m_episodeApiList), FIRST);
    // Say FIRST is 1 and era 4 is the last open one: a start of 0 gives index 0, a start of 3
    // gives index 2, and a start of 6 is cut to 4 and gives index 3. This call already sends a
    // selection to the observers.
    select(size_t(std::clamp(inStartEpisodeId, FIRST, lastOpen) - FIRST));
}

void QuestTopEpisodeView::createItemViews()
{
    for (size_t i = 0; i < m_itemDataList.size(); ++i) {
        // The prefab itself serves as the first item, and the others are copies in their own
        // slots. With fewer slots than eras, at() throws.
        GameObject& item = i == 0
            ? *m_episodePrefabGO
            : ObjectUtil::InstantiatePrefabToObject(*m_episodePrefabGO, *m_episodeSlotGoArray.at(i));
        // A copy brings the prefab's position along, so each item is set back to the origin of its
        // slot.
        item.GetRectTransform().SetAnchoredPosition({});
        m_itemViewList.push_back(item.GetComponent<EpisodeItemView>());
    }
    // A second loop, because the prefab is also the first item: filled any earlier, it would pass
    // the first era's data on to the copies.
    for (size_t i = 0; i < m_itemViewList.size(); ++i) {
        m_itemViewList[i]->UpdateData(m_itemDataList[i]);
        // The handler keeps the index, so the order of the lists must not change after this.
        answer(m_itemViewList[i]->OnPressSelectEpisodeObservable(), [this, i] { select(i); });
    }
}

void QuestTopEpisodeView::select(size_t inIndex)
{
    // The data and the view each hold the selection, and both are set for each era, which also
    // clears the former one.
    for (size_t i = 0; i < m_itemDataList.size(); ++i) {
        m_itemDataList[i]->SetSelection(i == inIndex);
        m_itemViewList[i]->SetSelectFrame(i == inIndex);
    }
    const Shared<EpisodeItemData> episode = m_itemDataList.at(inIndex);
    m_episodeDecideButton->SetInteractable(episode->IsUnlocked); // the first is selected even while none is open
    // Sent last, so observers find the marks and the decide button already in their new state.
    m_onPressSelectEpisodeSubject.Send(episode);
}

void QuestTopEpisodeView::UpdateEpisodeText(const EpisodeItemData& inEpisode)
{
    m_episodeTitleIdText->SetText(NumeralText(inEpisode.EpisodeId));
    m_episodeTitleText->SetText(inEpisode.EpisodeTitle);
    m_episodeDescriptionText->SetText(inEpisode.Description);
}

void QuestTopEpisodeView::ResetAxisPos()
{
    // Returns the axes to where InitializeEpisode found them, so it has to run after that. The
    // shown marker and the remembered index stay as they are.
    m_verticalAxisRT->SetAnchoredPosition(m_verticalAxisDefaultPos);
    m_horizontalAxisRT->SetAnchoredPosition(m_horizontalAxisDefaultPos);
}

void QuestTopEpisodeView::PlayAxisAnimation(const EpisodeItemData& inEpisode, CancellationToken inToken)
{
    // Era 3 has index 2. The move isn't awaited, so the caller goes on at once and can stop it
    // only through the token.
    moveAxes(size_t(inEpisode.EpisodeId - 1), std::move(inToken)).Forget();
}

Task<> QuestTopEpisodeView::moveAxes(size_t inIndex, CancellationToken inToken)
{
    // The move ends when the caller cancels or when this view is destroyed, whichever comes first.
    // The source lives in the coroutine until the moves are done.
    const CancellationSource linked {inToken, DestroyToken()};
    const CancellationToken token = linked.Token();
    std::vector<Task<>> moves;

    float previousX = 0;
    // The new index is stored before anything is awaited, so a call that comes during the move
    // already hides this era's marker. On the first call there is none to hide, and previousX
    // stays 0.
    if (const auto previous = std::exchange(m_currentSelectedEpisodeIndex, inIndex)) {
        moves.push_back(m_axisViewList[*previous]->HideAnimation(false, token));
        previousX = m_axisViewList[*previous]->GetAxisPosition().x;
    }
    const Ref<QuestTopEpisodeAxisView> marker = m_axisViewList.at(inIndex);
    moves.push_back(marker->ShowAnimation(token));
    marker->GetGameObject().SetAsLastSibling();

    const Vec2 place = marker->GetAxisPosition();
    // The sound follows the direction: from x 100 to 250 the forward clip plays, from 100 to 40
    // the backward one. An equal x counts as forward.
    MorvekSoundManager::PlaySe(previousX <= place.x ? m_axisForwardClip : m_axisBackwardClip);
    // The vertical axis is set off to the right by half its width: a marker at x 200 and an axis
    // 50 wide give 225. The horizontal axis takes the marker's y unchanged.
    const float axisX = place.x + m_verticalAxisRT->Size().x / 2;
    moves.push_back(Tweens::MoveAnchoredX(*m_verticalAxisRT, axisX, AXIS_SECONDS)->Wait(token));
    moves.push_back(Tweens::MoveAnchoredY(*m_horizontalAxisRT, place.y, AXIS_SECONDS)->Wait(token));
    co_await WhenAll(std::move(moves));
}

}
