#pragma once

#include "Scripts/Earlier/EventTop/TegataContent.h"

namespace Morvek {

// The passes of the battles by the sea. A bonus stage costs its gauge instead, which then stands in their place in the
// question before the sortie.
class RentaisenTegataContent final : public TegataContent {
    COMPONENT(RentaisenTegataContent, TegataContent)
public:
    void SetBonusStageGauge(Ref<GameObject> inPrefab, int inGauge); // none in a season without a bonus stage
    Task<bool> StartQuestVerify(bool inIsBonusStage, CancellationToken inToken);

private:
    bool m_hasAnyTegata() const override { return m_isBonusStage || TegataContent::m_hasAnyTegata(); }
    bool canStartQuest() const override { return m_isBonusStage || TegataContent::canStartQuest(); }
    std::string startQuestion() const override;
    Task<> showStartQuestVerifyPopup(CancellationToken inToken) override;

    std::vector<Ref<GameObject>> m_tegataGOArray; // the passes of the question, and the items
    Ref<GameObject> m_bonusStageGaugeGO;

    Ref<GameObject> m_gaugePrefab, m_gauge;
    int m_gaugeCount = 0;
    bool m_isBonusStage = false; // what the question is about
};

}
