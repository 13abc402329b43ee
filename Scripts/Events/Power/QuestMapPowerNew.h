#pragma once

#include "Scripts/Scenes/Events/QuestMap/NextEventSortie.h"
#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"

namespace Morvek {

// The map of the power event. Some of its finds can be made once only, and are told by a popup of their own.
class QuestMapPowerNew final : public QuestMapEventNew {
public:
    static constexpr int EVENT_ITEM_POPUP = AbstractSallyForwardApi::EVENT_ITEM_POPUP;

    using QuestMapEventNew::QuestMapEventNew;

    Task<> MapSquareProcess(CancellationToken inToken) override;
    Task<> SendEventSally(CancellationToken inToken); // the same map, once more

private:
    std::optional<std::string> orientationLink() const override;
    Task<> showSquareEventIconAfter(CancellationToken inToken) override;
    Task<> showResourceRewardReceiveItemsPopup(CancellationToken inToken) const;

    bool isEventItem() const;

    const Shared<NextEventSortie> m_nextSortie = Make<NextEventSortie>();
};

}
