#pragma once

namespace Engine {

// How many bytes the program takes of one kind of memory.
struct MemoryUse {
    int64_t used = 0;
    int64_t most = 0;

    static MemoryUse OfHeap();     // at most what the system has given to it
    static MemoryUse OfTextures(); // on the graphics device; at most what they have ever taken at once

    // Called by Texture, with less than 0 for one that leaves the device.
    static void CountTexture(int64_t inBytes);
};

}
