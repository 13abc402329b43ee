/*
 * Shows either the player's lanterns or the button that refills them, with a line of text beside.
 * Show sets the icons, the choice between the two and the text in one go.
 */
#include "Scripts/Scenes/QuestTop/Modes/LanternContentView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(LanternIconArea, m_iconArray)
VIEW(LanternContentView, m_iconArea, m_refillButton, m_lanternText)

void LanternIconArea::SetActiveIcon(int inCount)
{
    // Places count from 1: with 2 lanterns and 5 icons, places 1 and 2 light up and 3 to 5 go
    // dark. A count above the number of icons lights them all, and 0 none.
    for (int place = 0; const Ref<GameObject>& icon : m_iconArray)
        icon->SetActive(++place <= inCount);
}

const Observable<Unit>& LanternContentView::OnClickRecoveryButton() const { return m_refillButton->Clicked(); }

void LanternContentView::Show(int inCount, const std::string& inText)
{
    SetActiveIcon(inCount);
    SwitchLanternDisplay(inCount > 0);
    SetLanternText(inText);
}

void LanternContentView::SwitchLanternDisplay(bool inHasLantern)
{
    m_iconArea->GetGameObject().SetActive(inHasLantern);
    m_refillButton->GetGameObject().SetActive(!inHasLantern);
}

void LanternContentView::SetLanternText(const std::string& inText) { m_lanternText->SetText(inText); }

}
