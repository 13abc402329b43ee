#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapMenuEvent.h"

namespace Morvek {

class QuestMapKoikoiNew;

// The flower cards on the earlier map. The menu follows each battle, and shows whom its hands have healed; then the
// player chooses the next card.
class KoikoiQuestMap final : public QuestMapMenuEvent {
    COMPONENT(KoikoiQuestMap, QuestMapMenuEvent)
public:
    static constexpr Rect SCREENSHOT_TRIM_ORIGIN_RECT {140, 50, 810, 400}; // of the board, for the menu

protected:
    void returnForwardMenuSetup() override;
    void setTapToNextActivity(bool inWaitsForTap) override; // the card is the tap
    Task<> showForwardMenu(CancellationToken inToken) override;
    std::optional<float> prepareMenu(ForwardMenu& ioMenu) override;

private:
    Shared<QuestMapKoikoiNew> sortie() const;
};

}
