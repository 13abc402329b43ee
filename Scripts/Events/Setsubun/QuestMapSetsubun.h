#pragma once

#include "Scripts/Scenes/QuestMapOld/QuestMapEvent.h"

namespace Morvek {

// The bean throwing on the earlier map. Its ways, squares and beans are those of today's map (QuestMapSetsubunNew);
// here the party can be looked after wherever a square holds nothing.
class QuestMapSetsubun final : public QuestMapEvent {
    COMPONENT(QuestMapSetsubun, QuestMapEvent)
protected:
    void initializeEventUI() override;
    bool hasForwardMenu() const override { return true; }
    bool isMenuAfterStep() const override;
    Task<> mapSquareProcess(CancellationToken inToken) override;
    Task<> returnFromForwardMenu(CancellationToken inToken) override;

private:
    Task<> rewardReturn(CancellationToken inToken);
};

}
