#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapMenuEvent.h"

namespace Morvek {

class QuestMapHanabiNew;

// The fireworks event on the earlier map. The menu follows each step but those that bring a find.
class HanabiQuestMap final : public QuestMapMenuEvent {
    COMPONENT(HanabiQuestMap, QuestMapMenuEvent)
protected:
    bool isMenuDue() const override;
    std::optional<float> prepareMenu(ForwardMenu& ioMenu) override;
    Task<> returnFromForwardMenu(CancellationToken inToken) override;

private:
    Shared<QuestMapHanabiNew> sortie() const;
};

}
