/*
 * Declares the popup that lists warning reasons, together with the arguments that carry its title
 * and texts.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Text;
}

namespace Morvek {

class IconWarningMessage;

struct PartyWarningPopupArguments final : AbstractPopupArguments {
    // Leaves the title empty, which makes the popup choose one by the screen it opens on.
    explicit PartyWarningPopupArguments(std::vector<std::string> inTexts) : StatusResultTextList(std::move(inTexts)) { }
    PartyWarningPopupArguments(std::string inTitle, std::vector<std::string> inTexts)
        : TitleText(std::move(inTitle)), StatusResultTextList(std::move(inTexts))
    {
    }

    std::string TitleText; // empty: that of the current screen
    // One text per row, shown in this order from the first row on.
    std::vector<std::string> StatusResultTextList;
};

// Lists why a party can't set out. PopupInfoConstants::Scene::PARTY_WARNING.
class PartyWarningPopup final : public AbstractPopupWith<PartyWarningPopupArguments> {
    COMPONENT(PartyWarningPopup, AbstractPopup)
private:
    Task<> onInitialize(Shared<PartyWarningPopupArguments> inArguments, CancellationToken inToken) override;

    Ref<Text> m_titleText;
    // The rows are part of the view and none are made at run time, so their number limits how many
    // reasons can be seen.
    std::vector<Ref<IconWarningMessage>> m_iconWarningMessageArray;
};

}
