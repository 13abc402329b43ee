#pragma once

#include "Scripts/Events/Treasure/TreasureQuestTop.h"

namespace Morvek {

// The flower cards' top on the earlier quest top: as that of the treasure hunt, but only Japanese shows the
// instruments.
class KoikoiQuestTop final : public TreasureQuestTop {
    COMPONENT(KoikoiQuestTop, TreasureQuestTop)
public:
    void Initialize(const Host& inHost) override;

private:
    std::string orientationLink() const override;

    Ref<GameObject> m_instruments;
};

}
