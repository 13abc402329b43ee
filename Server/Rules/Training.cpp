/*
 * Tells whether a sword may leave for training, without changing anything.
 */
#include "Server/Rules/Training.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Swords.h"

namespace LocalServer {

constexpr int LEVEL_FOR_TRAINING = 60;

bool IsReadyForTraining(Player& ioPlayer, const Sword& inSword)
{
    // A sword already in its last form finds itself here, so the ids are compared as well.
    const SwordMaster* const lastForm = FindForm(inSword.sword_id, int(SwordSymbolEnum::Kiwame));
    return lastForm && lastForm->SwordId != inSword.sword_id && inSword.level >= LEVEL_FOR_TRAINING
        && IsAtHome(ioPlayer, inSword) && !FindJobOf(ioPlayer, JobKind::Duty, inSword.serial_id)
        && !FindJob(ioPlayer, JobKind::Training);
}

}
