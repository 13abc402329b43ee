#pragma once

#include "Scripts/Events/Treasure/TreasureQuestTop.h"

namespace Morvek {

// The flower cards' top on the earlier quest top: as that of the treasure hunt.
class KoikoiQuestTop final : public TreasureQuestTop {
    COMPONENT(KoikoiQuestTop, TreasureQuestTop)
private:
    std::string orientationLink() const override;
};

}
