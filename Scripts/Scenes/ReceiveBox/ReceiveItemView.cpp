/*
 * Fills one row of a gift list, for the gift box, its history or the result of a claim. Both
 * SetData overloads leave the common parts to show() and add the dates themselves. The view state
 * decides which parts of the row are visible. The stamp is played by a separate call, after
 * SetData has made its animator active.
 */
#include "Scripts/Scenes/ReceiveBox/ReceiveItemView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Scenes/ReceiveBox/ReceiveBoxData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Frames/MorvekRectFrame.h"

namespace Morvek {

VIEW(ReceiveItemView, m_itemIconImage, m_titleText, m_descriptionText, m_warningText, m_rightContentGO,
     m_dateTitleTextFrame, m_dateTitleText, m_dateText, m_dateRemainText, m_stateReceivableGO, m_stateDoneGO,
     m_receiveButton, m_obtainStampAnimator)
VIEW(ReceiveBoxScrollView)

namespace Terms = LocalizationKeys::POPUP::RECEIVE_BOX;
constexpr auto DATE_FORMAT = LocalizeStringUtil::DateFormat::YYYYMMDD_DOW_HHMM;

const Observable<Unit>& ReceiveItemView::OnReceiveButtonClickedObservable() const { return m_receiveButton->Clicked(); }

// The date is the expiry in each state, but it is worded as a deadline just while the gift can
// still be received.
void ReceiveItemView::SetData(const ReceiveItemData& inData, ViewState inState)
{
    show(inData, inState);
    m_dateText->SetText(inState == ViewState::Receivable
                            ? LocalizeStringUtil::MakeExpirationString(inData.ReceiveExpirationAt, DATE_FORMAT, false)
                            : LocalizeStringUtil::MakeDateString(inData.ReceiveExpirationAt, DATE_FORMAT));
    m_dateRemainText->SetText(inData.RemainTimeText);
    m_dateRemainText->SetColor(ColorManager::Instance()->ColorFor(*m_dateRemainText, inData.RemainTimeTextColorEnum));
}

void ReceiveItemView::SetData(const HistoryItemData& inData)
{
    show(inData, ViewState::Done);
    m_dateText->SetText(LocalizeStringUtil::MakeDateString(inData.ReceivedAt, DATE_FORMAT));
}

// Sets each part on or off on every call, so that a row filled a second time keeps nothing from
// its former state.
void ReceiveItemView::show(const AbstractReceiveItemData& inData, ViewState inState) const
{
    m_titleText->SetText(
        StringExtensions::ToFormat(LocalizationKeys::COMMON::TEXT::ITEM_NAME_AND_AMOUNT, inData.Name, inData.ItemNum));
    m_itemIconImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inData.ItemId, inData.ItemType, SizeCategory::L));

    // A failed row shows the warning in place of the whole right side, so the dates and state
    // marks there don't matter for it.
    const bool hasFailed = inState == ViewState::ReceiveFailed;
    m_warningText->GetGameObject().SetActive(hasFailed);
    m_warningText->SetText(Terms::RECEIVE_FAILED_ITEM_LIMIT);
    m_rightContentGO->SetActive(!hasFailed);

    // Done changes the heading from the time limit to the time of receipt, and greys its frame
    // with the Disabled colour.
    const bool isDone = inState == ViewState::Done;
    m_descriptionText->SetText(inData.Message);
    m_dateTitleText->SetText(isDone ? Terms::RECEPT_TIME_TITLE : Terms::LIMIT_TIME_TITLE);
    m_dateTitleTextFrame->SetColor(ColorManager::Instance()->GetInfoFrameColor(
        isDone ? MorvekColorInfoFrameEnum::Disabled : MorvekColorInfoFrameEnum::LimitedDescription));
    // At most one of these three is on. For ReceiveSuccess it is the stamp; for None and
    // ReceiveFailed all three are off.
    m_stateReceivableGO->SetActive(inState == ViewState::Receivable);
    m_stateDoneGO->SetActive(isDone);
    m_obtainStampAnimator->SetActive(inState == ViewState::ReceiveSuccess);
}

void ReceiveItemView::PlayStampEffect()
{
    // A refresh can call this again for the same row, and an animator that has left its standby
    // state is not started anew. The task ends with the row through its destroy token.
    if (m_obtainStampAnimator->IsAnimationStanby())
        m_obtainStampAnimator->Play(DestroyToken()).Forget();
}

}
