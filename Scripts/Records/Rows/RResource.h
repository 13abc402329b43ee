/*
 * Holds what a player owns in materials and currency, and the bundle of values that a purchase or
 * reward may raise. Times stay text and are parsed on demand.
 */
#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

struct RResource {
    int bill = 0;
    int charcoal = 0;
    int steel = 0;
    int coolant = 0;
    int file = 0;
    int max_resource = 0;
    std::string recovered_at;

    // Parses on each call; check the optional before use.
    std::optional<DateTime> RecoveredAt() const { return ParseDateTime(recovered_at); }

    RECORD(RResource, bill, charcoal, steel, coolant, file, max_resource, recovered_at)
};

struct RCurrencySimple {
    int money = 0;

    RECORD(RCurrencySimple, money)
};

// Extends the form with money alone, so code that needs just the money can take either.
struct RCurrency : RCurrencySimple {
    int point = 0;
    int point_free = 0;

    RECORD_OF(RCurrency, RCurrencySimple, point, point_free)
};

// What a purchase or a reward may raise. The player state takes it from several replies.
struct IUserParam {
    Maybe<RResource> resource;
    OrderedMap<int, RItem> item;
    // This and the limits below start at 0. A 0 can't be told from a value that was not sent, so
    // it shouldn't be taken for a new limit without further knowledge.
    int forge_slot = 0;
    int repair_slot = 0;
    int max_sword = 0;
    int max_equip = 0;
    int max_artifact = 0;

    RECORD(IUserParam, resource, item, forge_slot, repair_slot, max_sword, max_equip, max_artifact)
};

}
