#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

enum class LinkagePageType {
    SelectPcOrDevice,
    PcPublishOrInput,
    DevicePublishOrInput,
    Publish,
    Input,
    AccountInfo,
    Complete,
};
enum class LinkageMode { None, PcLinkage, ChangeDevice };
// Pictures of where a castle goes. Those between devices have no words and stand in the layout.
enum class LinkageIconType { PcDevice, DevicePc, PcDeviceDisabled, Layout };
using LinkageIcons = std::map<LinkageIconType, Ref<Sprite>>;

inline constexpr std::array LINKAGE_PAGE_TYPE_NAMES {
    "SelectPcOrDevice", "PcPublishOrInput", "DevicePublishOrInput", "Publish", "Input", "AccountInfo", "Complete"};
inline constexpr std::array LINKAGE_MODE_NAMES {"None", "PcLinkage", "ChangeDevice"};
inline constexpr std::array LINKAGE_ICON_TYPE_NAMES {"PcDevice", "DevicePc", "PcDeviceDisabled", "Layout"};

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::LinkagePageType> {
    Morvek::LINKAGE_PAGE_TYPE_NAMES};
template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::LinkageMode> {Morvek::LINKAGE_MODE_NAMES};
template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::LinkageIconType> {
    Morvek::LINKAGE_ICON_TYPE_NAMES};
