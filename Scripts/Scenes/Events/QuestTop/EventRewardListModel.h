#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Sorties/SallyApi.h"

namespace Morvek {

struct EventRewardListArguments;

// Turns what the server says of the running event into its list of rewards.
class EventRewardListModel {
public:
    // Both throw for a type of event that has no list.
    static Shared<EventRewardListArguments> CreateArguments(const SallyApi::REvent& inEvent);
    // Done when it has closed.
    static Task<> OpenRewardListPopup(const SallyApi::REvent& inEvent, CancellationToken inToken);
};

}
