#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapEvent.h"

namespace Morvek {

// Every survey on the earlier map. Its steps, boards and squares are those of today's map (QuestMapResearchNew); here
// it has a panel of its own (ResearchMapUi), and the recovery popup offers the event's cure.
class QuestMapResearch final : public QuestMapEvent {
    COMPONENT(QuestMapResearch, QuestMapEvent)
protected:
    // Story and fox, the panel, its questions and dice, until a square is chosen.
    Task<> ReturnToIdle(CancellationToken inToken) override;
    Task<> ShowRecollection(CancellationToken inToken) override { return {}; } // after the first sortie's tips
    bool isReturnSystem() const override { return false; }
    bool canTakeScreenshot() const override { return false; }
    std::vector<int> getSwordRecoverSpecialItemIdList() const override;
};

}
