#pragma once

namespace Morvek {

// Of a forge or repair slot.
enum class SlotStatusType { Unreleased, Empty, InUsing };

}
