#pragma once

#include "Scripts/Common/Engine.h"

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
// Where the player goes from there, unless a castle was taken over: then the game starts anew.
enum class LinkageReturn { Title, Home };

}
