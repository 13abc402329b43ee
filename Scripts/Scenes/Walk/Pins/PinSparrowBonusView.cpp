/*
 * Shows or hides the badge's whole object and passes its text on, keeping no state of its own.
 */
#include "Scripts/Scenes/Walk/Pins/PinSparrowBonusView.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(PinSparrowBonusView, m_bonusText)

void PinSparrowBonusView::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }
void PinSparrowBonusView::SetBonusText(const std::string& inText) { m_bonusText->SetText(inText); }

}
