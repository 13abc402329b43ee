#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/System/Requests/FormFields.h"

namespace Morvek {

// The sortie that follows another of the same event, without a visit home: the server is asked for it, and the quest
// map loads anew. A map or a result keeps one of these as long as it offers to go on.
//     co_await m_nextSortie->Begin({{"item_id", "0"}}, true, token);
class NextEventSortie final : public Counted {
public:
    // It is paid for, but could not begin. Beginning it again costs nothing, so that there is nothing to ask either.
    bool IsGranted() const { return bool(m_granted); }

    // The fields are added to those of the event, its field and the party. The party sets out as the player's store has
    // it, unless it is fetched anew.
    Task<> Begin(FormFields inFields, bool inIsPartyFetched, CancellationToken inToken);

private:
    Task<> ask(FormFields inFields, CancellationToken inToken);

    Shared<QuestMapArguments> m_granted;
};

}
