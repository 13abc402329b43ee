/*
 * Passes the floor reached and the number of floors to two separate digit displays, without
 * checking either against the other.
 */
#include "Scripts/Events/Koban/Earlier/EventLayerNumber.h"

#include "Scripts/Widgets/Meters/SpriteNumberSetter.h"

namespace Morvek {

VIEW(EventLayerNumber, m_floorCurrent, m_floorMax)

void EventLayerNumber::SetNumber(int inCurrent, int inMax)
{
    m_floorCurrent->SetNum(inCurrent);
    m_floorMax->SetNum(inMax);
}

}
