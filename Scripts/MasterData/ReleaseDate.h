#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Whether what has this release date is out, by the server's time of the last reply. No date means always; a text that
// is no date is an exception.
bool IsReleased(std::string_view inReleasedAt);

}
