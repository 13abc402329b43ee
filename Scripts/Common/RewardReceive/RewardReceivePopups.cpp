/*
 * Fills the reward popups: texts and stamp in the base, cells and details in the popup with items.
 * There the icons are loaded before a cell is made, since cells and details read them from
 * m_icons. Up to six rewards become cloned cells in a row, and more go to the scroll view. Both
 * kinds of cell share listenTo and refresh, and select updates whichever is in use.
 */
#include "Scripts/Common/RewardReceive/RewardReceivePopups.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/RewardReceive/RewardView.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

VIEW(AbstractRewardReceivePopup, m_titleText, m_messageText, m_receivedStampAnim, m_receivedStampSeClip)
VIEW(RewardReceiveTextPopup)
VIEW(RewardReceiveItemsPopup, m_fewRoot, m_rewardPrefab, m_rewardScrollView, m_rewardInfoView)

namespace {

constexpr SizeCategory ICON_SIZE = SizeCategory::L;
// Six rewards still use the row; the seventh brings the list.
constexpr int MOST_OF_A_FEW = 6;

}

Task<> AbstractRewardReceivePopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    // Only missing arguments are replaced here. Otherwise m_arguments is read as it stands, so it
    // must be filled before this runs.
    if (!inArguments)
        m_arguments = Make<Arguments>(RewardReceiveConstants::DUMMY_TITLE, RewardReceiveConstants::DUMMY_MESSAGE);
    m_titleText->SetText(m_arguments->Title);
    m_messageText->SetText(m_arguments->Message);
    return {};
}

Task<> AbstractRewardReceivePopup::onReady(CancellationToken)
{
    // The stamp isn't awaited, so the popup is ready while it plays. It runs on the popup's own
    // lifetime, not on the token passed in.
    if (m_receivedStampAnim)
        m_receivedStampAnim->Play(DestroyToken()).Forget();
    if (m_receivedStampSeClip)
        MorvekSoundManager::PlaySe(m_receivedStampSeClip);
    return {};
}

RewardReceiveItemsPopup::RewardReceiveItemsPopup() : m_icons(Make<AssetLoadController>()) { }
RewardReceiveItemsPopup::~RewardReceiveItemsPopup() = default;

void RewardReceiveItemsPopup::onAwake()
{
    // The template is only there to be cloned and must not show as a cell itself.
    m_rewardPrefab->GetGameObject().SetActive(false);
    m_rewardInfoView->Hide();
    // Listening belongs to a cell's creation and filling to its refresh. Listening at each refresh
    // would answer one click several times.
    answer(m_rewardScrollView->OnItemObjInstantiatedObservable(),
           [this](const Ref<RewardView>& cell) { listenTo(*cell); });
    answer(m_rewardScrollView->OnItemObjRefreshObservable(), [this](const Ref<RewardView>& cell) { refresh(*cell); });
}

Task<> RewardReceiveItemsPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    // Must come first, as it may replace the arguments that rewards() reads.
    co_await AbstractRewardReceivePopup::onInitialize(inArguments, inToken);
    m_icons->Initialize();
    for (const RewardContentData& reward : rewards())
        AssetLoadControllerExtension::RegisterItemIconSprite(*m_icons, reward, ICON_SIZE);
    if (!rewards().empty())
        co_await m_icons->Load(inToken);
    makeCells();
    // Comes after the cells are made, because it also draws them: the row's cells get their
    // contents only here.
    select(0);
}

void RewardReceiveItemsPopup::onDestroy() { m_icons->Dispose(); }

Sprite* RewardReceiveItemsPopup::iconOf(const RewardContentData& inReward) const
{
    return AssetContainerExtension::GetItemIconSprite(*m_icons, inReward, ICON_SIZE);
}

void RewardReceiveItemsPopup::makeCells()
{
    const int count = int(rewards().size());
    const bool isMany = count > MOST_OF_A_FEW;
    m_fewRoot->SetActive(!isMany);
    m_rewardScrollView->GetGameObject().SetActive(isMany);
    if (isMany) {
        m_rewardScrollView->InitializeScrollview();
        m_rewardScrollView->SetItemCount(count);
        return;
    }
    for (int index = 0; index < count; ++index) {
        RewardView& cell = Clone(*m_rewardPrefab, m_fewRoot.Get());
        // The template was switched off in onAwake, so its copy is switched on.
        cell.GetGameObject().SetActive(true);
        cell.SetItemIndex(index);
        listenTo(cell);
        m_fewRewardList.emplace_back(&cell);
    }
}

void RewardReceiveItemsPopup::listenTo(RewardView& ioCell)
{
    answer(ioCell.OnClickedObservable(), [this, cell = Ref(&ioCell)] {
        // The index is read at the click, not when listening starts, so it is the one the cell has
        // by then. A click on the selected cell makes no sound.
        if (cell->ItemIndex() == m_selectedRewardIndex)
            return;
        MorvekSoundManager::PlaySelectionSe();
        select(cell->ItemIndex());
    });
}

// A single reward is no choice.
void RewardReceiveItemsPopup::refresh(RewardView& ioCell) const
{
    const RewardContentData& reward = rewards().at(size_t(ioCell.ItemIndex()));
    ioCell.Show(reward, iconOf(reward));
    ioCell.SetInteractable(rewards().size() > 1);
    ioCell.SetSelected(rewards().size() > 1 && ioCell.ItemIndex() == m_selectedRewardIndex);
}

void RewardReceiveItemsPopup::select(int inIndex)
{
    m_selectedRewardIndex = inIndex;
    // With no rewards, index 0 isn't below 0, so the details stay hidden.
    if (size_t(inIndex) < rewards().size())
        m_rewardInfoView->Show(rewards()[size_t(inIndex)], iconOf(rewards()[size_t(inIndex)]));
    for (const Ref<RewardView>& cell : m_fewRewardList)
        refresh(*cell);
    // The scroll view was set up only for more than six rewards; for fewer it is left alone.
    if (m_rewardScrollView->IsInitialized())
        m_rewardScrollView->UpdateScrollview();
}

}
