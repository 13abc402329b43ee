/*
 * Fills a gift box entry from JSON by fixed keys, while the list it stands in is told by the
 * caller.
 */
#include "Scripts/Scenes/Home/PresentData.h"

#include "Scripts/Player/Items/ItemType.h"

namespace Morvek {

PresentData::PresentData(const JsonValue& inData, int inType)
    : SerialID(getJsonIntResult(inData, "serial_id")), FromID(getJsonIntResult(inData, "from_id")),
      FromName(getJsonStringResult(inData, "from_name")), ItemType(getJsonIntResult(inData, "item_type")),
      ItemID(getJsonIntResult(inData, "item_id")), ItemNum(getJsonIntResult(inData, "item_num")),
      Name(getJsonStringResult(inData, "name")), Reason(getJsonIntResult(inData, "reason")),
      Message(getJsonStringResult(inData, "message")), CreatedAt(getJsonStringResult(inData, "created_at")),
      TypeContent(inType)
{
}

// The qualified name is needed because the int member ItemType hides the outer one inside this
// class.
bool PresentData::IsKobanBox() const { return Morvek::ItemType::IsKobanBox(ItemType, ItemID); }

}
