/*
 * Writes the number of fallen enemies on the panel. It does so on each refresh, after the base's
 * part, and alone when UpdateEnemyBreakCount is called directly.
 */
#include "Scripts/Events/Jurakudai/JurakudaiMapUi.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Research/ResearchData.h"

namespace Morvek {

VIEW(JurakudaiMapUi, m_enemyBreakCountText)

void JurakudaiMapUi::UpdateEnemyBreakCount()
{
    m_enemyBreakCountText->SetText(
        Format(LocalizationKeys::EVENT::COMMON::COUNTER_BODY_AMOUNT, research().EnemyBreakCount));
}

void JurakudaiMapUi::refresh()
{
    AbstractResearchMapUi::refresh();
    UpdateEnemyBreakCount();
}

}
