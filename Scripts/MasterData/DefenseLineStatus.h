#pragma once

namespace Morvek {

// How a line of defence stands in the raid event.
enum class DefenseLineStatus { None, Disadvantage, Balanced, Advantage };

}
