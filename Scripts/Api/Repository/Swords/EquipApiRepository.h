/*
 * Declares the requests that change what a sword carries. The sword is named by its serial id
 * throughout, while the things it carries are named in different ways, by serial id or by
 * consumable id. The slot numbering depends on the kind of thing, so a slot index can't be passed
 * from one kind to another unchanged.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct EquipAutoEquipApi;
struct EquipRemoveAllApi;
struct EquipRemoveArtifactApi;
struct EquipRemoveEquipApi;
struct EquipRemoveItemApi;
struct EquipSetArtifactApi;
struct EquipSetEquipApi;
struct EquipSetItemApi;

// What a sword carries. Soldiers and horses have places from 0, artifacts from 1.
class EquipApiRepository {
public:
    // Expects a slot from 0; the conversion for the server happens inside, so callers must not add
    // 1 themselves.
    static Task<EquipSetEquipApi> SetEquipOrHorse(int inEquipSerialId, int inSwordSerialId, int inSlotId,
                                                  CancellationToken inToken);
    static Task<EquipSetItemApi> SetAmulet(int inSwordSerialId, int inConsumableId, CancellationToken inToken);
    // Expects a slot from 1, which is sent as it is.
    static Task<EquipSetArtifactApi> SetArtifact(int inSwordSerialId, int inArtifactSerialId, int inSlotId,
                                                 CancellationToken inToken);
    static Task<EquipRemoveEquipApi> RemoveEquipOrHorse(int inEquipSerialId, int inSwordSerialId,
                                                        CancellationToken inToken);
    // The sword alone is named, not the amulet.
    static Task<EquipRemoveItemApi> RemoveAmulet(int inSwordSerialId, CancellationToken inToken);
    static Task<EquipRemoveArtifactApi> RemoveArtifact(int inSwordSerialId, int inArtifactSerialId, int inSlotId,
                                                       CancellationToken inToken);
    static Task<EquipRemoveAllApi> RemoveAll(int inSwordSerialId, CancellationToken inToken);
    // The server chooses.
    static Task<EquipAutoEquipApi> SetAutoEquip(int inSwordSerialId, bool inIsEvent, bool inIsLongRangeAttack,
                                                CancellationToken inToken);
};

}
