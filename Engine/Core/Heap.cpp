#include <malloc.h>

namespace Engine {

namespace {

// Workers decode pictures and the main thread lets go of them. With a heap for each thread, as is usual, each would
// keep the room of the most that it ever held: together more than all that the game uses.
[[maybe_unused]] const bool s_isOneHeap = mallopt(M_ARENA_MAX, 1);

}

}
