/*
 * Hands the current floor and the highest one to their own digit displays; neither number is
 * checked or limited here.
 */
#include "Scripts/Events/Koban/EventLayerNumber.h"

#include "Scripts/Common/Widgets/Meters/SpriteNumberSetter.h"

namespace Morvek {

VIEW(EventLayerNumber, m_floorCurrent, m_floorMax)

void EventLayerNumber::SetNumber(int inCurrent, int inMax)
{
    m_floorCurrent->SetNum(inCurrent);
    m_floorMax->SetNum(inMax);
}

}
