#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Party/Equipment/EquipType.h"

namespace Morvek {

// The requests that change what one sword wears. Each is done when its reply is in the player's store; one that fails
// has changed nothing. Swords, equipment and artifacts go by their serial ids.
class ChangeEquipmentContentModel {
public:
    // On the party screen these two are steps of the main tutorial, until those are done.
    static Task<> SetEquipOrHorse(int inEquipSerialId, int inSwordSerialId, int inSlot, CancellationToken inToken);
    static Task<> SetAmuletItem(int inSwordSerialId, int inConsumableId, CancellationToken inToken);
    static Task<> SetArtifact(int inSwordSerialId, int inArtifactSerialId, CancellationToken inToken);

    static Task<> RemoveEquipOrHorse(int inEquipSerialId, int inSwordSerialId, CancellationToken inToken);
    static Task<> RemoveAmuletItem(int inSwordSerialId, CancellationToken inToken);
    static Task<> RemoveArtifact(int inSwordSerialId, int inArtifactSerialId, CancellationToken inToken);
    static Task<> RemoveAll(int inSwordSerialId, CancellationToken inToken);
    static Task<> AutoSetEquip(int inSwordSerialId, bool inIsEvent, bool inIsLongRangeAttack,
                               CancellationToken inToken);

    // Whether a list leaves out what somebody wears: one setting for artifacts, one for horses. Kept on the device.
    static bool GetUnequippedToggle(EquipType inType);
    static void SaveUnequippedToggle(EquipType inType, bool inIsOn);
};

}
