/*
 * Writes a count and its total into the texts of a row, and fills a list of rows from a list of
 * counts by position.
 */
#include "Scripts/Scenes/Organization/OrganizationPossessionInfoView.h"

#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(OrganizationPossessionInfoView, m_possessionNumText, m_totalNumText, m_unitText)

void OrganizationPossessionInfoView::SetInfoText(const PossessionData& inData) const
{
    m_possessionNumText->SetText(std::to_string(inData.Possession));
    m_totalNumText->SetText(std::to_string(inData.Total));
    if (!inData.Unit.empty())
        m_unitText->SetText(inData.Unit);
}

void OrganizationPossessionInfoView::Fill(std::span<const Ref<OrganizationPossessionInfoView>> inRows,
                                          std::span<const PossessionData> inData)
{
    // Checked before the first row is written, so a mismatch leaves the rows as they were and the
    // loop cannot run past the shorter list.
    if (inRows.size() != inData.size())
        throw std::logic_error(Format("A view has {} rows for {} counts", inRows.size(), inData.size()));
    for (size_t row = 0; row < inRows.size(); ++row)
        inRows[row]->SetInfoText(inData[row]);
}

}
