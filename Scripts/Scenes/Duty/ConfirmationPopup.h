#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Popups/AnsweringPopup.h"
#include "Scripts/Scenes/Duty/SelectUseItemPopup.h"

namespace Engine {
class Button;
}

namespace Morvek {

class DutySelectSword;
class ItemIconView;

struct ConfirmationPopupArguments final : AbstractPopupArguments {
    ConfirmationPopupArguments(std::vector<Ref<DutySelectSword>> inSlots, DutyItemChoice inItems)
        : DutySelectSwordList(std::move(inSlots)), Items(inItems)
    {
    }

    std::vector<Ref<DutySelectSword>> DutySelectSwordList;
    DutyItemChoice Items;
};

// Shows who will do which duty, and with which items, before the shift starts. Only yes is an answer.
class ConfirmationPopup final : public AnsweringPopup<bool, AbstractPopupWith<ConfirmationPopupArguments>> {
    COMPONENT(ConfirmationPopup, AbstractPopup)

private:
    Task<> onInitialize(Shared<ConfirmationPopupArguments> inArguments, CancellationToken inToken) override;

    Ref<Button> m_yesButton;
    std::vector<Ref<GameObject>> m_selectedSwordTransArray; // by slot
    Ref<ItemIconView> m_compostIcon, m_fertilizerIcon;
    Ref<GameObject> m_notUseTextGO;
};

}
