#pragma once

#include "Scripts/Events/Research/AbstractResearchMapUi.h"

namespace Morvek {

// The steps that are left, and how many enemies have fallen.
class JurakudaiMapUi final : public AbstractResearchMapUi {
    COMPONENT(JurakudaiMapUi, AbstractResearchMapUi)
public:
    void UpdateEnemyBreakCount();

private:
    void refresh() override;
    bool isOnPaper() const override { return true; }

    Ref<Text> m_enemyBreakCountText;
};

}
