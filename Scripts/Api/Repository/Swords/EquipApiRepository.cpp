/*
 * Builds the requests that put things on a sword and take them off again. Each function fills a
 * form with serial ids, item ids or slots and returns the reply through PostLocked. Nothing is
 * written to local data here, so applying the reply is left to the caller.
 */
#include "Scripts/Api/Repository/Swords/EquipApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Swords/EquipApi.h"

namespace Morvek {

Task<EquipSetEquipApi> EquipApiRepository::SetEquipOrHorse(int inEquipSerialId, int inSwordSerialId, int inSlotId,
                                                           CancellationToken inToken)
{
    // Slots are counted from 0 on this side and from 1 in the request: slot 0 is sent as 1, slot 2
    // as 3.
    return PostLocked<EquipSetEquipApi>(
        "/equip/setequip", inToken,
        {{"serial_id", inEquipSerialId}, {"sword_serial_id", inSwordSerialId}, {"slot_no", inSlotId + 1}});
}

// The amulet is named by its consumable id and has no slot in the request.
Task<EquipSetItemApi> EquipApiRepository::SetAmulet(int inSwordSerialId, int inConsumableId, CancellationToken inToken)
{
    return PostLocked<EquipSetItemApi>("/equip/setitem", inToken,
                                       {{"sword_serial_id", inSwordSerialId}, {"consumable_id", inConsumableId}});
}

Task<EquipSetArtifactApi> EquipApiRepository::SetArtifact(int inSwordSerialId, int inArtifactSerialId, int inSlotId,
                                                          CancellationToken inToken)
{
    // The slot is sent unchanged, since artifact places already start at 1. Adding 1 as for
    // soldiers would turn place 1 into 2.
    return PostLocked<EquipSetArtifactApi>(
        "/equip/setartifact", inToken,
        {{"artifact_serial_id", inArtifactSerialId}, {"sword_serial_id", inSwordSerialId}, {"slot_no", inSlotId}});
}

Task<EquipRemoveEquipApi> EquipApiRepository::RemoveEquipOrHorse(int inEquipSerialId, int inSwordSerialId,
                                                                 CancellationToken inToken)
{
    // No slot is sent; the serial ids of the equipment and the sword are enough to name what comes
    // off.
    return PostLocked<EquipRemoveEquipApi>("/equip/removeequip", inToken,
                                           {{"serial_id", inEquipSerialId}, {"sword_serial_id", inSwordSerialId}});
}

Task<EquipRemoveItemApi> EquipApiRepository::RemoveAmulet(int inSwordSerialId, CancellationToken inToken)
{
    return PostLocked<EquipRemoveItemApi>("/equip/removeitem", inToken, {{"sword_serial_id", inSwordSerialId}});
}

Task<EquipRemoveArtifactApi> EquipApiRepository::RemoveArtifact(int inSwordSerialId, int inArtifactSerialId,
                                                                int inSlotId, CancellationToken inToken)
{
    // Unlike equipment, an artifact is removed with its slot, in the same numbering that
    // SetArtifact uses.
    return PostLocked<EquipRemoveArtifactApi>(
        "/equip/removeartifact", inToken,
        {{"artifact_serial_id", inArtifactSerialId}, {"sword_serial_id", inSwordSerialId}, {"slot_no", inSlotId}});
}

Task<EquipRemoveAllApi> EquipApiRepository::RemoveAll(int inSwordSerialId, CancellationToken inToken)
{
    return PostLocked<EquipRemoveAllApi>("/equip/removeall", inToken, {{"sword_serial_id", inSwordSerialId}});
}

Task<EquipAutoEquipApi> EquipApiRepository::SetAutoEquip(int inSwordSerialId, bool inIsEvent, bool inIsLongRangeAttack,
                                                         CancellationToken inToken)
{
    // The long-range flag goes out under the key is_firstattack; both flags are passed on as
    // given.
    return PostLocked<EquipAutoEquipApi>(
        "/equip/autosetequip", inToken,
        {{"sword_serial_id", inSwordSerialId}, {"is_event", inIsEvent}, {"is_firstattack", inIsLongRangeAttack}});
}

}
