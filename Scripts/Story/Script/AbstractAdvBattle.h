#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Story/Script/AdvEntry.h"

namespace Morvek {

// What the effect "raid_battle" asks of the template that it names. No battle derives from it yet, so no script has
// that effect.
class AbstractAdvBattle : public Component {
    COMPONENT(AbstractAdvBattle, Component)
public:
    // With the whole script, in which a battle has keys of its own.
    void Initialize(JsonValue inFullJson) { m_fullJson = std::move(inFullJson); }
    // Once for each such effect of the script.
    virtual Task<> PlayEffect(AdvEntry inEntry, CancellationToken inToken) = 0;

protected:
    JsonValue m_fullJson;
};

}
