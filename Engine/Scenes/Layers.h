#pragma once

namespace Engine {

// Objects stand on one of 32 named layers. Cameras and point queries tell by a mask which ones they mean.
namespace Layers {
constexpr uint32_t ALL = 0xffffffff;

int Find(std::string_view inName); // a new name takes the next free number; "Default" is 0
constexpr uint32_t MaskOf(int inLayer) { return 1u << inLayer; }
uint32_t Mask(std::initializer_list<std::string_view> inNames);
}

}
