/*
 * Turns the reply's secretary into the scene's own record, taking both sword ids from the master
 * table.
 */
#include "Scripts/Scenes/Walk/Pins/SecretaryData.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

namespace Morvek {

SecretaryData::SecretaryData(const WalkIndexApi::RSecretary& inSecretary)
    : SerialId(inSecretary.serial_id), Level(inSecretary.level), FalroLevel(inSecretary.falro_level),
      FirstWalkAt(ParseDateTime(inSecretary.first_walk_at))
{
    // For an unknown sword both ids keep their 0, while the other fields are still filled.
    if (const SwordMaster* const sword = SwordMasterTable::GetData(inSecretary.sword_id)) {
        SwordId = sword->SwordId;
        SwordBaseId = sword->BaseId;
    }
}

}
