#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Sorties/SallyApi.h"

namespace Morvek {

struct EventRewardListArguments;

// Turns what the server says of the running event into its list of rewards.
class EventRewardListModel {
public:
    void Initialize(const SallyApi::REvent& inEvent) { m_event = inEvent; }

    // Both throw for a type of event that has no list.
    Shared<EventRewardListArguments> CreateArguments() const;
    Task<> OpenRewardListPopup(CancellationToken inToken) const; // done when it has closed

private:
    SallyApi::REvent m_event;
};

}
