/*
 * Picks the talks of one duty type in which a sword takes part on either side.
 */
#include "Scripts/MasterData/MasterTable/Castle/DutyTalkMasterTable.h"

namespace Morvek {

DutyTalkMasterTable::Rows DutyTalkMasterTable::GetTalkList(int inType, int inSwordId)
{
    return where([=](const Row& row) {
        // Column matches must all hold at once, so this "or" needs a predicate.
        return row.Type == inType && (row.LeftSwordId == inSwordId || row.RightSwordId == inSwordId);
    });
}

}
