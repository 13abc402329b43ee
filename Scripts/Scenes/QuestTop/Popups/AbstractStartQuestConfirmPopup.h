#pragma once

#include "Scripts/Popups/AnsweringPopup.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"

namespace Engine {
class Text;
class ToggleGroup;
}

namespace Morvek {

struct StartQuestConfirmArguments : AbstractPopupArguments {
    StartQuestConfirmArguments(std::string inMessage, std::vector<int> inItemList, bool inIsShopButtonActive)
        : Message(std::move(inMessage)), ItemList(std::move(inItemList)), IsShopButtonActive(inIsShopButtonActive)
    {
    }

    const std::string Message;
    const std::vector<int> ItemList; // consumables that may be used
    const bool IsShopButtonActive;
};

// Asks before a sortie that costs something. Its answer is the item that was ticked first, or 0. Each kind of cost
// derives a popup with arguments of its own, and a view that begins with UI/Sortie/StartQuestConfirm.
class AbstractStartQuestConfirmPopup : public AnsweringPopup<int, AbstractPopupWith<StartQuestConfirmArguments>> {
    COMPONENT(AbstractStartQuestConfirmPopup, AbstractPopup)
public:
    using AbstractArguments = StartQuestConfirmArguments;

    const Observable<int>& OnDecisionObservable() const { return m_onDecisionSubject; } // the answer, before it closes

protected:
    void onAwake() override;
    Task<> onInitialize(Shared<AbstractArguments> inArguments, CancellationToken inToken) override;
    void onDestroy() override;

    virtual void updateView() { } // when the rows stand
    virtual bool canUseItems() const { return true; }
    virtual void onItemSelectChanged(int inItemId, bool inIsOn);

    int selectedItemId() const { return isAnySelectItem() ? m_selectItemList.front() : 0; }
    bool isAnySelectItem() const { return !m_selectItemList.empty(); }

    Ref<Text> m_titleText;
    Ref<Button> m_decisionButton;

private:
    Task<> loadAssets(CancellationToken inToken);
    void createItemToggle(int inItemId);
    void onDecision();

    Ref<Text> m_messageText;
    Ref<GameObject> m_shopButton;
    OptionalRef<ToggleGroup> m_itemToggleGroup; // without one, several items can be ticked
    Ref<GameObject> m_itemParentGO;
    Ref<GameObject> m_itemPrefabGO;

    std::vector<int> m_selectItemList;
    const Shared<AssetLoadController> m_assetController = Make<AssetLoadController>();
    Subject<int> m_onDecisionSubject;
};

}
