/*
 * Writes the cost with its sign turned; 0 stays "0", without a minus.
 */
#include "Scripts/Widgets/StatusCells/FatigueSpeechBubble.h"

#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(FatigueSpeechBubble, m_fatigueText)

void FatigueSpeechBubble::SetFatigueValue(int inFatigue) { m_fatigueText->SetText(std::to_string(-inFatigue)); }

}
