#pragma once

#include "Scripts/Scenes/QuestTop/Popups/AbstractStartQuestConfirmPopup.h"

namespace Morvek {

class EventPointItem;

// Before a sortie of the gold-coin event: it names the floor.
class StartQuestConfirmKobanPopup final : public AbstractStartQuestConfirmPopup {
    COMPONENT(StartQuestConfirmKobanPopup, AbstractStartQuestConfirmPopup)
public:
    struct Arguments final : AbstractArguments {
        Arguments(int inFloorNumber, std::string inMessage, std::vector<int> inItemList)
            : AbstractArguments(std::move(inMessage), std::move(inItemList), true), FloorNumber(inFloorNumber)
        {
        }

        const int FloorNumber;
    };

    // About the floor that PlayerData keeps: the item that is taken along, 0 for none, or nothing for a no.
    static Task<std::optional<int>> Ask(CancellationToken inToken);

private:
    void updateView() override;

    Ref<EventPointItem> m_floorNumber;
};

}
