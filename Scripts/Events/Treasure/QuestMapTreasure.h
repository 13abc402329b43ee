#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapMenuEvent.h"
#include "Scripts/Events/Treasure/QuestMapRewardTreasure.h"
#include "Scripts/Events/Treasure/TreasureData.h"

namespace Morvek {

class TreasureUI;

// The map of the treasure hunt: each step draws a card, which decides what follows, and the menu comes after each. The
// hunt ends with its settlement, wherever that happens.
class QuestMapTreasure final : public QuestMapMenuEvent {
    COMPONENT(QuestMapTreasure, QuestMapMenuEvent)
public:
    static constexpr Rect SCREENSHOT_TRIM_ORIGIN_RECT {100, 125, 890, 440}; // of the board above the panel

    // The rewards of a battle have left their background, over which the menu stands.
    bool IsShowRewardBG = false;

protected:
    void setAssetLoadList(std::vector<Asset>& ioAssetList) override;
    Task<> bundleLoad(CancellationToken inToken) override;
    void initializeEventUI() override;
    void setTapToNextActivity(bool inWaitsForTap) override;
    Task<> mapSquareProcess(CancellationToken inToken) override;

    std::optional<float> prepareMenu(ForwardMenu& ioMenu) override;
    void forwardFromForwardMenu() override;
    Task<> returnFromForwardMenu(CancellationToken inToken) override;

private:
    using Ending = QuestMapRewardTreasureData::ReturnTypeEnum;

    Task<> drawCard(CancellationToken inToken);
    Task<> startWithFirstCard(CancellationToken inToken);
    Task<> returnByTrap(CancellationToken inToken);
    Task<> showEnd(Ending inEnding, std::string inMessage, CancellationToken inToken);
    Task<> leaveRewards(CancellationToken inToken);

    Ref<GameObject> m_panelPrefab;
    Ref<TreasureUI> m_panel;
    bool m_isFirstCardDue = false; // the special item's, before the first step
};

}
