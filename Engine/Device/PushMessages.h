#pragma once

#include "Engine/Streams/Stream.h"

namespace Engine::PushMessages {

// Whether messages from outside can reach this device. A desktop has them if the one who plays the phone says so.
Task<bool> CheckService(CancellationToken inToken);
void SetAvailable(bool inIsAvailable);

// The device's address for such messages, each time it is given a new one.
const Subject<std::string>& TokenReceived();

}
