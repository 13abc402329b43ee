/*
 * Declares the scene that ties the exchange's model, view and panels together; starting it loads
 * and shows the offer, and its private handlers then react to tabs, selections, received items and
 * the exchange button.
 */
#pragma once

#include "Scripts/Scenes/Exchange/ExchangeSceneModel.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class ExchangeContentController;
class ExchangeSceneView;

// The counter where seals become swords, consumables and rooms.
class ExchangeScene final : public AbstractScene {
    COMPONENT(ExchangeScene, AbstractScene)
public:
    using Arguments = ExchangeSceneArguments;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

private:
    Task<> bundleLoad(CancellationToken inToken) override;
    void listen();
    Task<> changeTabs(LeftTabType inLeftTab, TopTabType inTopTab, CancellationToken inToken);
    void updateSelectedItemToInfo();
    void onItemReceived(int inItemTypeFlags);

    Task<> openConfirmPopup(CancellationToken inToken);
    Task<> executeExchange(ExchangeSceneModel::Entry inEntry, CancellationToken inToken);

    Ref<ExchangeContentController> m_contentController;
    Ref<ExchangeSceneView> m_view;
    // Made together with the scene; the pointer is const, so a panel that was given the model
    // keeps sharing the same one.
    const Shared<ExchangeSceneModel> m_model = Make<ExchangeSceneModel>();
};

}
