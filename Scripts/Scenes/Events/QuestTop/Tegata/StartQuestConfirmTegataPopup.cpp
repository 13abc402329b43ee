/*
 * Fills the confirm popup from its arguments and decides when the player may set out. Passes and
 * bonus gauge exclude each other on screen; the button is judged on drawing and again when the
 * choice of items changes.
 */
#include "Scripts/Scenes/Events/QuestTop/Tegata/StartQuestConfirmTegataPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/EventTegataIconAreaView.h"

namespace Morvek {

VIEW(StartQuestConfirmTegataPopup, m_tegataIconArea, m_bonusGaugeParentGO, m_warningGO)

void StartQuestConfirmTegataPopup::updateView()
{
    updateDecisionButton();
    m_titleText->SetText(arguments().TitleText);
    m_tegataIconArea->Show(arguments().TegataName, arguments().TegataCount);
    m_tegataIconArea->GetGameObject().SetActive(!arguments().IsBonus());
    m_bonusGaugeParentGO->SetActive(arguments().IsBonus());
    if (arguments().IsBonus())
        arguments().InitializeGauge(
            ObjectUtil::InstantiatePrefabToObject(*arguments().BonusGaugePrefab, *m_bonusGaugeParentGO),
            arguments().BonusGauge, arguments().MaxBonusGauge);
    m_warningGO->SetActive(arguments().IsActiveWarningText);
}

void StartQuestConfirmTegataPopup::onItemSelectChanged(int inItemId, bool inIsOn)
{
    AbstractStartQuestConfirmPopup::onItemSelectChanged(inItemId, inIsOn);
    updateDecisionButton();
}

void StartQuestConfirmTegataPopup::updateDecisionButton()
{
    // Both gauge numbers default to 0, and 0 >= 0 would open any ordinary sortie, so IsBonus() is
    // asked first. A gauge of 10 out of 10 opens the button without pass or item, 9 does not.
    const bool isBonusOpen = arguments().IsBonus() && arguments().BonusGauge >= arguments().MaxBonusGauge;
    m_decisionButton->SetInteractable(arguments().TegataCount > 0 || isAnySelectItem() || isBonusOpen);
}

}
