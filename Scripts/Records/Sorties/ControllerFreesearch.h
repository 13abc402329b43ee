/*
 * Records for the free search sortie: what a step comes upon, the item that restores movement, the
 * settlement, and the answer to a movement recovery. That answer brings the new movement together
 * with the item's state.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct ControllerFreesearch {
    // What a step comes upon.
    enum IncidentType { Nothing, Key, Enemy, Boss, StrongEnemy };

    struct RMovementRecoverItem {
        int consumable_id = 0;
        int num = 0;
        int limit = 0; // uses left

        RECORD(RMovementRecoverItem, consumable_id, num, limit)
    };

    struct RSettleUp {
        int takeout = 0;
        int total = 0;
        int sword_bonus_point = 0;

        RECORD(RSettleUp, takeout, total, sword_bonus_point)
    };
};

// /sally/recoverymovement
struct SallyRecoveryMovementApi {
    int movement = 0;
    Maybe<ControllerFreesearch::RMovementRecoverItem> movement_recover_item;
    // An empty list is not the same as an absent one: empty replaces the known squares with none,
    // absent leaves them standing.
    std::optional<std::vector<int>> reachable_square_ids; // absent: as before

    RECORD(SallyRecoveryMovementApi, movement, movement_recover_item, reachable_square_ids)
};

}
