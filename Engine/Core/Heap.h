#pragma once

// The program's memory. What it frees is kept for the next screen, until the whole has grown large.
namespace Engine::Heap {

// All of the program that is in the machine's memory, its libraries too.
size_t ResidentBytes();

}
