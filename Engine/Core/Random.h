#pragma once

namespace Engine {

// The one source of chance. A test that fixes the seed sees the same every time.
namespace Random {
void SetSeed(uint64_t inSeed);
int Range(int inFrom, int inBelow);    // never the second number; throws when there is none to draw
float Range(float inFrom, float inTo); // either end may come
inline float Value() { return Range(0.0f, 1.0f); }
}

}
