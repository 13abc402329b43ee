#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Trade/AbstractTradeEventModel.h"
#include "Scripts/Scenes/Trade/Season/TradeData.h"

namespace Morvek {

// What the trade screen has been told by the server, and the steps of a seasonal trade.
class TradeModel final : public Counted {
public:
    TradeData Data;
    Shared<AbstractTradeEventModel> EventModel; // of the last reply that had an event

    bool IsEvent() const { return bool(EventModel); }

    Task<> CreateData(CancellationToken inToken);
    void SetAssetLoad(std::vector<Asset>& ioAssetList) const;

    void UpdateCurrentItemData(const TradeItemData& inItem) { m_currentItemData = inItem; }
    // These two are about the current item.
    Task<bool> OpenConfirmPopup(int inExchangeNum, CancellationToken inToken) const; // whether the player agrees
    Task<> BuySeason(int inSeasonId, int inExchangeNum, CancellationToken inToken);

    Task<> PlayTutorial(CancellationToken inToken); // on the first visit

private:
    std::optional<TradeItemData> m_currentItemData;
};

}
