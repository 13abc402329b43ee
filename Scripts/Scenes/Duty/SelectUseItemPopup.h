#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Popups/AnsweringPopup.h"

namespace Engine {
class Button;
}

namespace Morvek {

class CheckBoxToggle;
class ItemIconHorizontal;

// What the field gets in the next shift.
struct DutyItemChoice {
    std::vector<int> ItemIds() const;

    bool UseCompost = false;
    bool UseFertilizer = false;
};

struct SelectUseItemPopupArguments final : AbstractPopupArguments {
    explicit SelectUseItemPopupArguments(DutyItemChoice inChoice) : Choice(inChoice) { }

    DutyItemChoice Choice; // so far
};

// One item of the popup below, with its box to tick.
class SelectUseItemContent final : public Component {
    COMPONENT(SelectUseItemContent, Component)

public:
    void Initialize(int inItemId, bool inIsOn);
    bool IsOn() const;

private:
    Ref<ItemIconHorizontal> m_itemIconHorizontal;
    Ref<CheckBoxToggle> m_selectToggle;
};

// Asks whether compost and fertiliser are to be used.
class SelectUseItemPopup final : public AnsweringPopup<DutyItemChoice, AbstractPopupWith<SelectUseItemPopupArguments>> {
    COMPONENT(SelectUseItemPopup, AbstractPopup)

private:
    Task<> onInitialize(Shared<SelectUseItemPopupArguments> inArguments, CancellationToken inToken) override;

    Ref<Button> m_decideButton, m_gotoShopButton;
    Ref<SelectUseItemContent> m_compostContent, m_fertilizerContent;
};

}
