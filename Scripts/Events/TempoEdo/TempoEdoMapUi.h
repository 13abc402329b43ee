#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Events/Research/AbstractResearchMapUi.h"

namespace Morvek {

class MineHintContent;
class TempoEdoData;

// What the search counts: the steps that are left and the mines. It also asks whether a step may cost so much.
class TempoEdoMapUi final : public AbstractResearchMapUi {
    COMPONENT(TempoEdoMapUi, AbstractResearchMapUi)
public:
    MineHintContent& HintContent() const { return *m_hintContent; }

    void ChangeRemainMineCountActive(); // seen while mines are counted
    Task<bool> ShowSkipConfirmPopupProcess(int inSquareId, CancellationToken inToken);

private:
    void refresh() override;
    TempoEdoData& tempoEdo() const;

    Ref<GameObject> m_remainMineGO;
    Ref<Text> m_remainMineCountText;
    Ref<MineHintContent> m_hintContent;
};

}
