#pragma once

#include "Scripts/Scenes/Trade/TradeModel.h"
#include "Scripts/Scenes/Trade/TradeSceneArguments.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class AbstractTradeTab;
class MorvekHeader;
class TradeTabView;

// Where a season's crops are traded for goods, and, while an event runs, its keys open treasure boxes.
class TradeScene final : public AbstractScene {
    COMPONENT(TradeScene, AbstractScene)
public:
    using Arguments = TradeSceneArguments;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Task<> bundleLoad(CancellationToken inToken) override;
    void initializeCommon();
    AbstractTradeTab& setActiveTab(TradeTabType inTab);

    Ref<MorvekHeader> m_header;
    Ref<TradeTabView> m_tabView;
    Ref<GameObject> m_eventRootGO;
    Ref<AbstractTradeTab> m_tradeTab;
    Ref<AbstractTradeTab> m_eventTab; // none without an event
    const Shared<TradeModel> m_model = Make<TradeModel>();
};

}
