#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

// The base of the events' panels on the map, with the questions that their buttons ask. An action runs only when the
// player has agreed to everything.
class AbstractEventMapUI : public Component {
    COMPONENT(AbstractEventMapUI, Component)
protected:
    using Action = std::function<void()>;

    static Task<> onPressHomeButton(Action inConfirmAction, CancellationToken inToken);
    // Warns of tired swords that are still fighting and, if wanted, of wounds. Before the first warning of wounds the
    // leader speaks: the answer is whether that is still to come.
    static Task<bool> onPressContinueButtonProcess(Action inContinueAction, PartyPlace inParty, bool inWarnsOfInjury,
                                                   bool inIsInjured, bool inIsFirstInjuryAdv,
                                                   CancellationToken inToken);
};

}
