#pragma once

#include "Engine/Tasks/Task.h"

namespace Engine {

// Does the work for each number below the count, on a few workers at once. It must not touch any Object.
Task<> RunSideBySide(size_t inCount, std::function<void(size_t inIndex)> inWork);

}
