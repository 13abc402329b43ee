#pragma once

#include "Scripts/Popups/AnsweringPopup.h"
#include "Scripts/Scenes/Collection/CollectionData.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class BeforeAfterAmount;
class CheckBoxToggle;

// One way to pay for a costume, which can be chosen when the player has enough.
class CostumeRequiredItem final : public Component {
    COMPONENT(CostumeRequiredItem, Component)
public:
    void Set(int inHeld, int inRequired) const;
    CheckBoxToggle& UseToggle() const;

private:
    Ref<Text> m_requiredNumText;
    Ref<BeforeAfterAmount> m_beforeAfterAmount;
    Ref<CheckBoxToggle> m_useToggle;
};

struct ObtainCostumeConfirmPopupArguments final : AbstractPopupArguments {
    ObtainCostumeConfirmPopupArguments(std::string inTitleText, std::string inMessageText,
                                       Shared<CostumeShopData> inData, int inMoney, int inTicketNum)
        : TitleText(std::move(inTitleText)), MessageText(std::move(inMessageText)), Data(std::move(inData)),
          Money(inMoney), TicketNum(inTicketNum)
    {
    }

    const std::string TitleText, MessageText;
    const Shared<CostumeShopData> Data;
    const int Money, TicketNum;
};

// A purchase that the player has agreed to.
struct ObtainCostumeConfirmPopupData {
    enum SelectItemIdType { Koban = 0, Ticket = ItemData::ID_COSTUME_TICKET };

    int CostumeShopId;
    SelectItemIdType UseItemId;
};

// Asks whether a costume shall be bought, and with koban or tickets. It sends nothing.
class ObtainCostumeConfirmPopup final
    : public AnsweringPopup<ObtainCostumeConfirmPopupData, AbstractPopupWith<ObtainCostumeConfirmPopupArguments>> {
    COMPONENT(ObtainCostumeConfirmPopup, AbstractPopup)
private:
    Task<> onInitialize(Shared<ObtainCostumeConfirmPopupArguments> inArguments, CancellationToken inToken) override;
    void onToggleChanged(bool inIsOn, const CostumeRequiredItem& inOther) const;

    Ref<Text> m_titleText, m_messageText, m_swordNameText;
    Ref<CostumeRequiredItem> m_kobanRequiredItem, m_ticketRequiredItem;
    Ref<Button> m_yesButton;
};

}
