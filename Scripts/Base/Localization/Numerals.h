#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The number of an era or a map. There are words up to 9 only; any other number is written in decimal.
std::string NumeralText(int inNumber);

}
