#pragma once

#include "Scripts/Common/System/SceneArguments.h"
#include "Scripts/Scenes/Linkage/LinkageTypes.h"

namespace Morvek {

// Moves a castle from one device to another.
class LinkageScene {
public:
    struct Arguments final : SceneArguments {
        bool IsExistingUser; // has a castle on this device
        LinkageReturn ReturnPlace;
        bool PublishOnly; // opens where a code is given out, and stays there
        Arguments(bool inIsExistingUser, LinkageReturn inReturnPlace, bool inPublishOnly)
            : IsExistingUser(inIsExistingUser), ReturnPlace(inReturnPlace), PublishOnly(inPublishOnly)
        {
        }
    };
};

}
