/*
 * Turns a wish strip's id into its color number.
 */
#include "Scripts/MasterData/MasterTable/Events/TanzakuMasterTable.h"

namespace Morvek {

int TanzakuMasterTable::GetColorId(int inTanzakuId)
{
    if (const Row* row = first({{&Row::TanzakuId, inTanzakuId}}))
        return row->Color;
    // There is no fallback color, and the message carries the id that was not found.
    throw std::out_of_range(Format("There is no wish strip {}", inTanzakuId));
}

}
