/*
 * Passes clicks, words and interactability on to an inner button and its label. Interactability
 * should change through SetInteractable, which recolours the label too; setting it on the inner
 * button alone would leave the label's colour behind.
 */
#include "Scripts/Widgets/Buttons/HexagonButton.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(HexagonButton, m_hexagonButton, m_hexagonText)

const Observable<Unit>& HexagonButton::OnClickObservable() const { return m_hexagonButton->Clicked(); }
void HexagonButton::SetText(std::string_view inText) { m_hexagonText->SetText(inText); }

void HexagonButton::SetInteractable(bool inIsInteractable)
{
    using enum MorvekColorTextEnum;
    m_hexagonButton->SetInteractable(inIsInteractable);
    m_hexagonText->SetTextColorByEnum(inIsInteractable ? AutoWhite : AutoGray);
}

}
