/*
 * Copies one pin record into constant fields; the record must carry its item, whose values are
 * read here.
 */
#include "Scripts/Scenes/Walk/Pins/PinData.h"

namespace Morvek {

PinData::PinData(const ControllerWalkPin::RPin& inPin)
    : ItemType(inPin.item->item_type), ItemId(inPin.item->item_id), ItemNum(inPin.item->num),
      RestPinActionCount(inPin.rest_pin_action_count), RestFreePinActionCount(inPin.rest_free_pin_action_count)
{
}

}
