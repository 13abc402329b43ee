/*
 * Puts the clear sprite on the final result's stamp images once the base has set up the belt.
 */
#include "Scripts/Events/Kumamoto/KumamotoFinalResult.h"

namespace Morvek {

VIEW(KumamotoFinalResult)

void KumamotoFinalResult::setupBeltContents()
{
    ResearchFinalResult::setupBeltContents();
    stamp(m_textContentsStampMaskImageArray, m_resultArgumentsClass->StampClearSprite);
}

}
