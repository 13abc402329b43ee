/*
 * Hands each of an artifact's eight values to the line that shows it; a call rewrites all of them,
 * so nothing of an earlier artifact stays behind.
 */
#include "Scripts/Widgets/StatusCells/ArtifactStatusContent.h"

#include "Scripts/Player/SwordRecords/IArtifactParameters.h"

namespace Morvek {

VIEW(ArtifactStatusContent, m_hp, m_atk, m_def, m_mobile, m_back, m_scout, m_hide, m_loyalties)

void ArtifactStatusContent::SetData(const IArtifactParameters& inData)
{
    m_hp.SetView(inData.Hp);
    m_atk.SetView(inData.Atk);
    m_def.SetView(inData.Def);
    m_mobile.SetView(inData.Mobile);
    m_back.SetView(inData.Back);
    m_scout.SetView(inData.Scout);
    m_hide.SetView(inData.Hide);
    m_loyalties.SetView(inData.Loyalties);
}

}
