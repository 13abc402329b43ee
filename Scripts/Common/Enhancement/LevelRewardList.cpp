/*
 * Shows reward rows in a scrolling list and the popup that holds it. The list keeps the rows
 * itself; an item draws the row at its index whenever the scroll view refreshes it. The popup sets
 * up the scroll view before handing over its rows.
 */
#include "Scripts/Common/Enhancement/LevelRewardList.h"

#include "Engine/UI/Text.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(LevelRewardItem, m_titleGO, m_descriptionGO, m_receivedGO, m_lvText, m_detailText, m_typeText, m_numText,
     m_unitText)
VIEW(LevelRewardList)
VIEW(LevelRewardPopup, m_rewardList)

LevelRewardRow LevelRewardRow::TitleOf(std::string inLevel, bool inIsReceived)
{
    return {StyleType::Title, inIsReceived, std::move(inLevel)};
}

void LevelRewardItem::Show(const LevelRewardRow& inRow)
{
    const bool isTitle = inRow.Style == LevelRewardRow::StyleType::Title;
    m_titleGO->SetActive(isTitle);
    // An empty line, style None, has neither title nor description switched on.
    m_descriptionGO->SetActive(inRow.Style == LevelRewardRow::StyleType::Normal);
    m_receivedGO->SetActive(inRow.IsReceived);
    (isTitle ? m_lvText : m_detailText)->SetText(inRow.Detail);
    CellParts::Write(m_typeText, inRow.TypeTitle);
    CellParts::Write(m_numText, inRow.Num);
    CellParts::Write(m_unitText, inRow.Unit);
    CellParts::Show(m_unitText, !inRow.Unit.empty());
}

void LevelRewardList::initialize()
{
    answer(OnItemObjRefreshObservable(),
           [this](Ref<LevelRewardItem> item) { item->Show(m_rows.at(size_t(item->ItemIndex()))); });
}

void LevelRewardList::SetItems(std::vector<LevelRewardRow> inRows)
{
    // The rows must be in place before the count is set, as a refresh looks its row up in m_rows
    // by index.
    m_rows = std::move(inRows);
    SetItemCount(int(m_rows.size()));
    SetVerticalNormalizedPosition(1);
}

Task<> LevelRewardPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    m_rewardList->InitializeScrollview();
    m_rewardList->SetItems(inArguments->ResultList);
    return {};
}

}
