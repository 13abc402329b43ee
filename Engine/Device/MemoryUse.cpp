/*
 * Reads the heap's numbers from the C library's allocator on each call, and keeps a running sum
 * for textures whose peak rises with it and never falls.
 */
#include "Engine/Device/MemoryUse.h"

#include <malloc.h>

namespace Engine {

namespace {

MemoryUse s_textures; // no Static: a texture that outlives a Stage still counts

}

MemoryUse MemoryUse::OfHeap()
{
    const struct mallinfo2 heap = mallinfo2();
    return {.used = int64_t(heap.uordblks + heap.hblkhd), .most = int64_t(heap.arena + heap.hblkhd)};
}

MemoryUse MemoryUse::OfTextures() { return s_textures; }

void MemoryUse::CountTexture(int64_t inBytes)
{
    s_textures.used += inBytes;
    s_textures.most = std::max(s_textures.most, s_textures.used);
}

}
