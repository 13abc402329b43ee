#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapMenuEvent.h"

namespace Morvek {

// The bean throwing on the earlier map. The menu follows a step onto a square that holds nothing; battles keep the
// continue popup.
class QuestMapSetsubun final : public QuestMapMenuEvent {
    COMPONENT(QuestMapSetsubun, QuestMapMenuEvent)
public:
    bool IsMenuAfterBattle() const override { return false; }

protected:
    void initializeEventUI() override;
    void setTapToNextActivity(bool inWaitsForTap) override;
    Task<> mapSquareProcess(CancellationToken inToken) override;
    bool isMenuDue() const override;
    std::optional<float> prepareMenu(ForwardMenu& ioMenu) override;
    Task<> returnFromForwardMenu(CancellationToken inToken) override;
};

}
