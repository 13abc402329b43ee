#pragma once

#include "Engine/Streams/Stream.h"

namespace Engine {

// Where the mix goes: to the device's loudspeaker, or nowhere. Without a device, and while the program is in the
// background, it moves with the frames: tests need none, and every sound ends when it should.
class AudioOutput {
public:
    // For the running program. A device that goes away is looked for until there is one again.
    static void Open();
    static bool HasDevice();
    // Another device plays from now on.
    static const Observable<Unit>& DeviceChanged();

    // Keeps what is mixed while frames are turned: left and right side by side. None: no longer.
    static void Record(std::vector<float>* outFrames);
};

}
