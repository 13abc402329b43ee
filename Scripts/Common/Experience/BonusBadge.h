#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

// The picture that tells by how much a bonus has multiplied a sword's experience: 1.5.
std::string BonusBadgePath(float inRate);

}
