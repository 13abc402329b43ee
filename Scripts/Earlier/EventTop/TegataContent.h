#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Engine {
class Button;
class Text;
class ToggleGroup;
}

namespace Morvek {

class Asset;
class EventItemUseToggle;
class EventTegataIconAreaView;

// The passes on an event's earlier top, and all that is asked around them: the refill, the shortage, and the question
// before a sortie, where an item of the event can take the place of a pass. View: Event/TopPasses.
//
// Its windows stand in its own view, and lie above the screen only while they are shown.
class TegataContent : public Component {
    COMPONENT(TegataContent, Component)
public:
    // With how many of each item may still be bought; what isn't there has no limit.
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList, const OrderedMap<int, int>& inPurchaseLimit);
    void Initialize(const ControllerSally::RCost& inCost);

    // True once the player has pressed the start button of the last question.
    Task<bool> StartQuestVerify(CancellationToken inToken);

    // The items that take part, in the order in which they were ticked.
    const std::vector<int>& SelectSpecialItemIdList() const { return m_selectSpecialItemIdList; }
    int SelectSpecialItemId() const { return m_selectSpecialItemIdList.empty() ? 0 : m_selectSpecialItemIdList[0]; }

protected:
    virtual bool m_hasAnyTegata() const; // or what can take its place
    virtual std::string m_tegataName() const;
    virtual void showPopup(GameObject& ioPopup);
    virtual void hidePopup(GameObject& ioPopup);
    virtual Task<> showStartQuestVerifyPopup(CancellationToken inToken);
    virtual bool canStartQuest() const { return hasTegata() || SelectSpecialItemId() > 0; }
    virtual std::string startQuestion() const;

    bool hasTegata() const { return m_cost.rest > 0; }
    const std::vector<Ref<EventItemUseToggle>>& itemToggles() const { return m_eventItemUseToggleList; }

private:
    void addItemToggle(EventItemUseToggle& inToggle);
    void writeTexts();
    void listenToButtons();
    void listenToPurchases();
    void updateInfo(const ControllerSally::RCost& inCost);
    void updateStartQuestion();
    void openRefill(); // or say that there is no koban for it
    void openConfirm(int inPrice);
    Task<> charge(CancellationToken inToken);
    void tell(const std::string& inText);
    void answerStartQuestion(bool inIsStart);
    int countFor(int inPrice) const;

    Ref<GameObject> m_selectPopupGO, m_confirmPopupGO, m_shortagePopupGO, m_startQuestPopupGO, m_commonPopupGO;
    Ref<GameObject> m_specialItemParentGO;
    OptionalRef<ToggleGroup> m_specialItemToggleGroup; // without one, several items can be ticked
    Ref<Text> m_recoveryTimeText, m_commonPopupText, m_confirmText, m_shortageText, m_startQuestText;
    std::vector<Ref<Text>> m_currencyTextArray; // the player's koban
    Ref<Text> m_afterReplenishmentText;         // what a refill leaves of them
    std::vector<Ref<EventTegataIconAreaView>> m_activeTegataArray;
    Ref<Text> m_tegataNotEnoughTitleText;
    std::vector<Ref<Text>> m_tegataRefillTitleArray;
    Ref<Text> m_tegataRefillText;
    Ref<Button> m_openSelectButton, m_closeSelectButton;
    std::vector<Ref<Button>> m_selectButtonArray; // one for each price
    std::vector<Ref<Text>> m_priceTextArray;
    Ref<Button> m_confirmYesButton, m_confirmNoButton;
    Ref<Button> m_shortageButton, m_shortagePurchaseButton, m_closeShortageButton;
    Ref<Button> m_startQuestButton, m_closeStartQuestButton;
    Ref<Button> m_commonButton;

    ControllerSally::RCost m_cost;
    int m_chosenCount = 0;            // of passes that the open confirmation is about
    bool m_isStartQuestPopup = false; // it waits for an answer, also while the shop hides it
    std::vector<int> m_selectSpecialItemIdList;
    std::vector<Ref<EventItemUseToggle>> m_eventItemUseToggleList;
    Subject<bool> m_startAnswer;
};

}
