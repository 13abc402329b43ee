/*
 * Shows one half of the outcome of a claim, the gifts given or the gifts refused. The status in
 * the arguments chooses the title, the filter, the look of the rows and whether there is a sound.
 * The filtered list is built first, and the rows then fetch their gift from it by index.
 */
#include "Scripts/Scenes/ReceiveBox/ReceivedItemPopup.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/ReceiveBox/ReceiveItemView.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(ReceivedItemPopup, m_titleText, m_receivedItemScrollView)

constexpr int STAMP_SOUND = 6;

Task<> ReceivedItemPopup::onInitialize(Shared<ReceivedItemPopupArguments> inArguments, CancellationToken inToken)
{
    using namespace LocalizationKeys::POPUP::RECEIVE_BOX;
    m_titleText->SetText(isSuccess() ? RECEIVED_ITEM_TITLE : RECEIVE_FAILED_TITLE);
    // With three results of which two have IsGet set, the Success popup lists two and the Failed
    // popup one.
    for (const GetItemData& result : inArguments->GetItemDataList) {
        if (result.IsGet == isSuccess())
            m_viewItemDataList.push_back(result.ItemData);
    }
    // The handler is attached and the list complete before the count is set, so a row that
    // refreshes at once finds its data.
    answer(m_receivedItemScrollView->OnItemObjRefreshObservable(),
           &ReceivedItemPopup::onReceivedItemScrollViewItemRefresh);
    m_receivedItemScrollView->InitializeScrollview();
    m_receivedItemScrollView->SetItemCount(int(m_viewItemDataList.size()));
    // One sound for the whole popup, not one per row.
    if (isSuccess())
        MorvekSoundManager::PlaySe(co_await AssetBundleManager::Instance()->LoadAsset<AudioClip>(
            AssetPathUtil::GetSEPath(STAMP_SOUND), inToken));
}

void ReceivedItemPopup::onReceivedItemScrollViewItemRefresh(const Ref<ReceiveItemView>& inRow) const
{
    using enum ReceiveItemView::ViewState;
    // An index outside the list throws here instead of reading past its end.
    inRow->SetData(m_viewItemDataList.at(size_t(inRow->ItemIndex())), isSuccess() ? ReceiveSuccess : ReceiveFailed);
    if (isSuccess())
        inRow->PlayStampEffect();
}

}
