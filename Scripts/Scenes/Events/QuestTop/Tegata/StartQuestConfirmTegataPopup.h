#pragma once

#include "Scripts/Scenes/QuestTop/Popups/AbstractStartQuestConfirmPopup.h"

namespace Morvek {

class EventTegataIconAreaView;

// Before a sortie that costs a pass, an item that takes its place, or a full gauge of the bonus stage.
class StartQuestConfirmTegataPopup final : public AbstractStartQuestConfirmPopup {
    COMPONENT(StartQuestConfirmTegataPopup, AbstractStartQuestConfirmPopup)
public:
    struct Arguments final : AbstractArguments {
        Arguments(std::string inTitle, std::string inMessage, std::vector<int> inItemList, bool inIsShopButtonActive)
            : AbstractArguments(std::move(inMessage), std::move(inItemList), inIsShopButtonActive),
              TitleText(std::move(inTitle))
        {
        }

        bool IsBonus() const { return bool(BonusGaugePrefab); }

        const std::string TitleText;
        std::string TegataName;
        int TegataCount = 0;
        bool IsActiveWarningText = true;
        // Shown in place of the passes. The event's own view, which is told the two numbers.
        Ref<GameObject> BonusGaugePrefab;
        std::function<void(GameObject& ioGauge, int inGauge, int inMaxGauge)> InitializeGauge;
        int BonusGauge = 0, MaxBonusGauge = 0;
    };

private:
    const Arguments& arguments() const { return dynamic_cast<const Arguments&>(*m_arguments); }

    void updateView() override;
    void onItemSelectChanged(int inItemId, bool inIsOn) override;
    void updateDecisionButton();

    Ref<EventTegataIconAreaView> m_tegataIconArea;
    Ref<GameObject> m_bonusGaugeParentGO;
    Ref<GameObject> m_warningGO;
};

}
