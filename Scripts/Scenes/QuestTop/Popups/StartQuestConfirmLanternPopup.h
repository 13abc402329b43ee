#pragma once

#include "Scripts/Scenes/QuestTop/Popups/AbstractStartQuestConfirmPopup.h"

namespace Morvek {

class LanternIconArea;

// Before a sortie into the parallel past. The item that stands for a lantern waits until the free ones are used up.
class StartQuestConfirmLanternPopup final : public AbstractStartQuestConfirmPopup {
    COMPONENT(StartQuestConfirmLanternPopup, AbstractStartQuestConfirmPopup)
public:
    struct Arguments final : AbstractArguments {
        Arguments(int inLanternCount, bool inIsFreeLanternSally, std::string inMessage, std::vector<int> inItemList)
            : AbstractArguments(std::move(inMessage), std::move(inItemList), true), LanternCount(inLanternCount),
              IsFreeLanternSally(inIsFreeLanternSally)
        {
        }

        const int LanternCount;
        const bool IsFreeLanternSally;
    };

    // An item's id, and whether it is ticked now.
    const Observable<std::pair<int, bool>>& OnSelectItemObservable() const { return m_onSelectItemSubject; }

private:
    const Arguments& arguments() const { return dynamic_cast<const Arguments&>(*m_arguments); }
    bool hasFreeLantern() const { return arguments().IsFreeLanternSally && arguments().LanternCount > 0; }

    void updateView() override;
    bool canUseItems() const override { return !hasFreeLantern(); }
    void onItemSelectChanged(int inItemId, bool inIsOn) override;
    void updateDecisionButton();

    Ref<LanternIconArea> m_lanternIconArea;
    Ref<Text> m_lanternRemainingCountText;
    Ref<GameObject> m_itemUseWarningTextGO;
    Subject<std::pair<int, bool>> m_onSelectItemSubject;
};

}
