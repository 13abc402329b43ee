#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Trade/TradeModel.h"

namespace Engine {
class Text;
}

namespace Morvek {

// One of the trade screen's two pages: the seasons', and that of an event.
class AbstractTradeTab : public Component {
    COMPONENT(AbstractTradeTab, Component)
public:
    virtual std::string SimpleText() const; // for the header
    virtual Task<> Initialize(Shared<TradeModel> inModel, CancellationToken inToken) = 0;
    virtual Task<> PlayTutorial(CancellationToken inToken) = 0; // whenever the tab has been chosen
    // For a tab that is handed its event, or adds to its owner's load. The two that there are help themselves.
    virtual void SetModelData(Shared<AbstractTradeEventModel> inEventModel) { }
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList) { }

    void SetActive(bool inActive);

protected:
    // Also when it was so before.
    virtual void onBecomeActive() { }
    virtual void onBecomeInactive() { }
};

// The line that tells how long the shown tab is open.
class TradeExpirationTimeView final : public Component {
    COMPONENT(TradeExpirationTimeView, Component)
public:
    void SetTime(const std::string& inText);

private:
    Ref<Text> m_timeText;
};

}
