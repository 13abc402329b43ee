#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Battle/Driver/ResultPopupArguments.h"

namespace Morvek {

// From Start until the game starts anew, every battle of a sortie ends in the earlier result, and not in the popup that
// players see. So each event's result can be looked at on the earlier map.
class EarlierResultOpener final : public Component {
    COMPONENT(EarlierResultOpener, Component)
public:
    static void Start();
    // Of the battle that is on the screen. Done when it has closed.
    static Task<> Show(Shared<ResultPopupArguments> inArguments, JsonValue inRecord, CancellationToken inToken);

protected:
    void update() override;
};

}
