#pragma once

#include "Scripts/Story/Script/AdvEntry.h"

namespace Morvek {

// Named lists of steps that a step calls with "macro:" and the name. In a body, a text that is just "@(who)" stands for
// the variable "who". Values take their places in the tree, so nothing in them is ever read as script.
class AdvMacro {
public:
    struct Call {
        std::string Name;
        const JsonValue* Variables;
    };
    using Callers = std::vector<std::string>; // the macros in whose bodies a step stands

    // In their written order.
    static std::vector<Call> CallsOf(AdvEntry inStep);
    // The steps that a call stands for; none when its variables are no object. Throws AdvScriptError.
    static JsonValue Expand(AdvEntry inScript, const Call& inCall, const Callers& inCallers);
};

}
