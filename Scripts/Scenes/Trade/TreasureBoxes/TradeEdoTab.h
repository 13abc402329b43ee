/*
 * Declares the tab that joins the shared treasure model to its view, its box scroll and one view
 * per cellar. Initialize fills the model pointers and the cellar map on which the later methods
 * rely. Synchronous methods redraw from the model, while the Task methods wait for requests,
 * popups or effects.
 */
#pragma once

#include "Scripts/Scenes/Trade/AbstractTradeTab.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/TradeEdoModel.h"

namespace Engine {
class Button;
}

namespace Morvek {

class EdoTreasureBoxScroll;
class EdoTreasureCellarView;
class MorvekShopButton;
class TradeEdoTabView;

// The treasure event: its cellars from outside, and the boxes of the one that was entered.
// View: Edo/Box/TradeEdoTreasureContent.
class TradeEdoTab final : public AbstractTradeTab {
    COMPONENT(TradeEdoTab, AbstractTradeTab)
public:
    std::string SimpleText() const override;
    // Must have finished before the tab becomes active, as onBecomeActive uses m_model at once.
    Task<> Initialize(Shared<TradeModel> inModel, CancellationToken inToken) override;
    Task<> PlayTutorial(CancellationToken inToken) override;

private:
    void onBecomeActive() override;
    // Takes the back action out of the history, so that it does not act on a tab that is no longer
    // shown.
    void onBecomeInactive() override { clearBackAction(); }
    void initializeCellars();
    void initializeBoxes();
    void initializeShopButton();

    void countItems();
    void showCellars();
    void enterRoom(int inRoomId);
    void pushBackAction();
    void clearBackAction();
    void updateCellars();
    void updateRoom();
    void updateSelectability();
    int countOpenableBoxes() const; // at once, on this page

    Task<> openBoxes(CancellationToken inToken);
    Task<> openAllBoxes(CancellationToken inToken);
    Task<> waitForWallClick(CancellationToken inToken);
    Task<> playUnlockEffect(CancellationToken inToken);
    Task<> resetBoxes(CancellationToken inToken);
    void showRewards(int inRoomId);

    Ref<TradeEdoTabView> m_view;
    Ref<GameObject> m_cellarPrefab, m_cellarListGO;
    Ref<GameObject> m_cellarRootGO, m_treasureRootGO; // one of them is shown
    Ref<TradeExpirationTimeView> m_expirationTimeView;
    Ref<EdoTreasureBoxScroll> m_scrollModel;
    Ref<Button> m_resetButton, m_openAllBoxesButton, m_openBoxesButton, m_rewardButton;
    Ref<GameObject> m_treasureOpenWallPrefab;
    Ref<MorvekShopButton> m_shopButton;

    Shared<TradeModel> m_tradeModel;
    // The event model found in m_tradeModel, kept under its concrete type.
    Shared<TradeEdoModel> m_model;
    std::map<int, Ref<EdoTreasureCellarView>> m_cellarViewList; // by room id
    // The back action pushed last; empty once clearBackAction has run.
    std::optional<int> m_backButtonActionId;
    // True from the request until the wall has been clicked or the opening fails.
    bool m_isOpening = false;
};

}
