#pragma once

namespace Morvek {

// How the next pin is to be placed.
enum class PinConfirmResult { CurLocation, Sparrow, Cancel };

}
