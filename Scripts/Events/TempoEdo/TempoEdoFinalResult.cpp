/*
 * Shows the landing stage only for a selected field id of 1 or below; for others the first stamp
 * image and its mask go too.
 */
#include "Scripts/Events/TempoEdo/TempoEdoFinalResult.h"

#include "Scripts/Player/PlayerData.h"

namespace Morvek {

VIEW(TempoEdoFinalResult, m_landingStage)

void TempoEdoFinalResult::setupBeltContents()
{
    const bool hasLandingStage = PlayerData::Current().SelectEventFieldId <= 1;
    m_landingStage->SetActive(hasLandingStage);
    if (!hasLandingStage) {
        m_textContentsStampImageArray.erase(m_textContentsStampImageArray.begin());
        m_textContentsStampMaskImageArray.erase(m_textContentsStampMaskImageArray.begin());
    }
    // The base comes last, so it works with the shortened arrays.
    ResearchFinalResult::setupBeltContents();
}

}
