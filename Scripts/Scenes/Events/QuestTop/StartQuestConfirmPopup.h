/*
 * Declares the confirmation popup and the arguments it is opened with. The title is fixed at
 * construction, while the warning starts empty and is assigned afterwards; that has to happen
 * before updateView runs, which reads both and does not watch for later changes.
 */
#pragma once

#include "Scripts/Scenes/QuestTop/Popups/AbstractStartQuestConfirmPopup.h"

namespace Morvek {

class IconWarningMessage;

// Before a sortie of an event that costs nothing.
class StartQuestConfirmPopup final : public AbstractStartQuestConfirmPopup {
    COMPONENT(StartQuestConfirmPopup, AbstractStartQuestConfirmPopup)
public:
    struct Arguments final : AbstractArguments {
        Arguments(std::string inTitle, std::string inMessage, std::vector<int> inItemList, bool inIsShopButtonActive)
            : AbstractArguments(std::move(inMessage), std::move(inItemList), inIsShopButtonActive),
              TitleText(std::move(inTitle))
        {
        }

        const std::string TitleText;
        std::string WarningMessage; // empty: none
    };

private:
    void updateView() override;

    Ref<IconWarningMessage> m_iconWarningMessage;
};

}
