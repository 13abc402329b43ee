#pragma once

#include "Engine/Data/JsonValue.h"
#include "Scripts/Api/Repository/Records/Rows/RParameterUp.h"

namespace Morvek {

// A sword that a battle has raised to its next form.
struct EvolutionData {
    explicit EvolutionData(const REvolution& inEvolution)
        : SerialID(inEvolution.serial_id), SwordID(inEvolution.sword_id), AfterID(inEvolution.after_id),
          HpMax(inEvolution.hp_max)
    {
    }
    explicit EvolutionData(const JsonValue& inEvolution) : EvolutionData(inEvolution.To<REvolution>()) { }

    int SerialID, SwordID, AfterID, HpMax;
};

}
