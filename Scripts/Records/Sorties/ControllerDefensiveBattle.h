/*
 * Small records for items used in defensive battles, plus the Kunren sortie record that combines
 * them with a background image and music. Both items are wrapped in Maybe, so each can be missing
 * without the other.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct ControllerDefensiveBattle {
    struct RExpUpItem {
        int consumable_id = 0;
        int exp_up_rate = 0;

        RECORD(RExpUpItem, consumable_id, exp_up_rate)
    };

    struct RSupportItem {
        int support_item = 0;

        RECORD(RSupportItem, support_item)
    };
};

struct ControllerKunren {
    struct RSallyKunren {
        int bgm_id = 0;
        int image_id = 0;
        Maybe<ControllerDefensiveBattle::RExpUpItem> exp_up_item;
        Maybe<ControllerDefensiveBattle::RSupportItem> support_item;

        RECORD(RSallyKunren, bgm_id, image_id, exp_up_item, support_item)
    };
};

}
