/*
 * Draws the frame around the panels from the model's state and passes button presses out as
 * observables. It keeps no selection of its own: ShowTabs and ShowPrice reread the model when
 * called, so they have to be called after the model has changed. ShowTabs covers tabs, title and
 * closing date, while ShowPrice also decides whether the exchange button can be pressed.
 */
#include "Scripts/Scenes/Exchange/ExchangeSceneView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Widgets/Items/ItemIconAmount.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(ExchangeSceneView, m_header, m_leftTab, m_leftTabAnimator, m_contentTab, m_possessionItemAmount, m_spendNumText,
     m_spendHyphenTextGO, m_exchangeButton, m_limitedDateTimeText)

void ExchangeSceneView::InitializeHeader()
{
    m_header->InitializeHeader();
    m_header->OrientationButton().SetLink(LinkParams::Exchange::Info);
}

void ExchangeSceneView::ShowTabs(const ExchangeSceneModel& inModel)
{
    namespace Terms = LocalizationKeys::SCENE::EXCHANGE;
    for (const LeftTabType tab : {LeftTabType::Walk, LeftTabType::LimitedTime})
        m_leftTab->SetTabActive(int(tab), inModel.HasLeftTab(tab));
    for (const TopTabType tab : {TopTabType::Sword, TopTabType::UsefulTool, TopTabType::Furniture})
        m_contentTab->SetTabActive(int(tab), !inModel.Entries(inModel.SelectedLeftTab, tab).empty());
    // Set without a notification, because a press handler calls this method and a notice from here
    // could start another tab change.
    m_leftTab->SetSelectedStatusWithoutNotify(int(inModel.SelectedLeftTab));
    m_contentTab->SetSelectedStatusWithoutNotify(int(inModel.SelectedContentTab));

    const bool isLimited = inModel.SelectedLeftTab == LeftTabType::LimitedTime;
    m_header->SetSimpleText(isLimited ? Terms::TITLE_LIMITED : Terms::TITLE_WALK);
    const std::optional<DateTime> end = isLimited ? inModel.LimitedExchangeCloseDateTime() : std::nullopt;
    // Walk gets an empty text, which also clears the date left from the limited tab.
    m_limitedDateTimeText->SetText(
        end ? LocalizeStringUtil::MakeExpirationString(*end, LocalizeStringUtil::DateFormat::MMDD_DOW_HHMM, false)
            : "");
}

// The animation is not awaited; the destroy token ties it to the life of the view.
void ExchangeSceneView::SetLeftTabVisible(bool inIsVisible)
{
    (inIsVisible ? m_leftTabAnimator->Show(DestroyToken()) : m_leftTabAnimator->Hide(DestroyToken())).Forget();
}

void ExchangeSceneView::ShowPrice(const ExchangeSceneModel& inModel)
{
    const std::optional<ExchangeSceneModel::Entry> selected = inModel.SelectedEntry();
    m_spendHyphenTextGO->SetActive(!selected);
    m_spendNumText->SetText(selected ? std::to_string(selected->requirement_item_num) : "");
    // Off first, so that the early return for an empty list leaves the button disabled.
    m_exchangeButton->SetInteractable(false);

    // With nothing selected, the seals are those that the listed goods take.
    const auto listed = inModel.Entries(inModel.SelectedLeftTab, inModel.SelectedContentTab);
    m_possessionItemAmount->GetGameObject().SetActive(!listed.empty());
    if (listed.empty())
        return;
    // With nothing selected and a first entry that costs 3, that entry names the seals to count,
    // while the price shows the hyphen, the amount afterwards is hidden and the button stays off.
    // The return above guarantees that front() exists.
    const ExchangeSceneModel::Entry entry = selected.value_or(listed.front());
    const ItemIconAmountData seals(entry.requirement_item_id, entry.requirement_item_num, false);
    const bool canExchange = selected && seals.BeforeAfterAmountData.IsEnough;
    m_possessionItemAmount->SetBeforeAfter(seals);
    m_possessionItemAmount->SetShowAfter(canExchange);
    m_exchangeButton->SetInteractable(canExchange);
}

// The number sent is the one ShowTabs used as the tab's index, so it converts back to LeftTabType.
const Observable<int>& ExchangeSceneView::OnLeftTabButtonPressedObservable() const
{
    return m_leftTab->OnPressTabButtonObservable();
}

const Observable<int>& ExchangeSceneView::OnContentTabButtonPressedObservable() const
{
    return m_contentTab->OnPressTabButtonObservable();
}

const Observable<Unit>& ExchangeSceneView::OnExchangeButtonClickObservable() const
{
    return m_exchangeButton->Clicked();
}

}
