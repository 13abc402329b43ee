/*
 * Declares three popups for a refill: the shortage, the choice, and the question about the price.
 * Each pairs a view with an Arguments struct that adds an event's wording to what its base needs.
 * The caller hands over everything in the constructor, since the added fields are const, and
 * updateView() reads it back from the base's m_arguments.
 */
#pragma once

#include "Scripts/Scenes/QuestTop/Popups/RefillPopups.h"

// The refill of an event's passes, or of the dice of a survey.
namespace Engine {
class Sprite;
}

namespace Morvek {

class EventTegataIconAreaView;

class ShortageTegataPopup final : public AbstractShortageItemPopup {
    COMPONENT(ShortageTegataPopup, AbstractShortageItemPopup)
public:
    struct Arguments final : AbstractArguments {
        Arguments(std::string inTitle, std::string inMessage, bool inIsShopButtonActive)
            : AbstractArguments(std::move(inMessage)), Title(std::move(inTitle)),
              IsShopButtonActive(inIsShopButtonActive)
        {
        }

        const std::string Title;
        // When false, updateView() hides the purchase button and leaves the rest of the popup.
        const bool IsShopButtonActive;
    };

private:
    void updateView() override;

    Ref<Text> m_titleText;
};

class ChargeTegataSelectPopup final : public AbstractChargeItemSelectPopup {
    COMPONENT(ChargeTegataSelectPopup, AbstractChargeItemSelectPopup)
public:
    struct Arguments final : AbstractArguments {
        Arguments(std::string inTitle, std::string inMessage, std::string inTegataName, int inTegataCount,
                  Ref<Sprite> inIcon, std::vector<int> inRecoverList)
            : AbstractArguments(std::move(inRecoverList)), Title(std::move(inTitle)), Message(std::move(inMessage)),
              TegataName(std::move(inTegataName)), TegataCount(inTegataCount), Icon(inIcon)
        {
        }

        const std::string Title, Message, TegataName;
        // The count when the popup was made; a later change needs new arguments.
        const int TegataCount;
        const Ref<Sprite> Icon; // none: as the view has it
    };

private:
    void updateView() override;

    Ref<Text> m_titleText, m_messageText;
    Ref<EventTegataIconAreaView> m_tegataIconArea;
};

class ChargeTegataConfirmPopup final : public AbstractChargeItemConfirmPopup {
    COMPONENT(ChargeTegataConfirmPopup, AbstractChargeItemConfirmPopup)
public:
    struct Arguments final : AbstractArguments {
        // The price goes to the base as a number, while inMessage already has it written out, so
        // the two must agree.
        Arguments(std::string inTitle, std::string inMessage, int inKobanCost)
            : AbstractArguments(std::move(inMessage), inKobanCost), Title(std::move(inTitle))
        {
        }

        const std::string Title;
    };

private:
    void updateView() override;

    Ref<Text> m_titleText;
};

}
