#pragma once

#include "Engine/Core/Object.h"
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

}
