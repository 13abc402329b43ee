#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventFieldItemData.h"

namespace Morvek {

struct QuestTopEventRentaisenConstants {
    static constexpr int NORMAL_FIELD_COUNT = 4;
    static constexpr int RAN_MODE_START_ID = 5;                  // special fields count from here
    static constexpr float SHAKE_AMOUNT_ARRAY[] {5, 10, 20, 35}; // by the taps that follow each other; then it flips
    static constexpr float SHAKE_DURATION = 0.5f;
    static constexpr double RESET_TIME = 2;        // a longer pause begins anew
    static constexpr int ITEM_ID_ARRAY[] {22, 35}; // always listed as useful: provisions, and what calls a party back

    // What the other side of a thumbnail is.
    enum class FieldType {
        Normal,    // nothing
        NewRan,    // a special field
        OpenedRan, // the one that was played last
        DoubleRan, // a new one, while that which was played last is on this side
        Special,   // the field's bonus stage
    };
    enum class EventLayerId { NormalStage = 1, BonusStage };
};

// One of the four normal fields, with the special one that has opened on it.
struct RentaisenFieldItemData final : Counted {
    using FieldType = QuestTopEventRentaisenConstants::FieldType;

    static FieldType TypeOf(int inRanFieldId, int inSelectedFieldId);

    Shared<QuestTopEventFieldItemData> Field;
    FieldType Type {};
    int PreId = 0; // the special field that was played last,
    int CurId = 0; // and the open one; 0 for none
};

}
