#pragma once

#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// Where the player goes from the takeover screen, unless a castle was taken over: then the game starts anew.
enum class LinkageReturn { Title, Home };

struct LinkageArguments final : SceneArguments {
    bool IsExistingUser; // has a castle on this device
    LinkageReturn ReturnPlace;
    bool PublishOnly; // opens where a code is given out, and stays there
    LinkageArguments(bool inIsExistingUser, LinkageReturn inReturnPlace, bool inPublishOnly)
        : IsExistingUser(inIsExistingUser), ReturnPlace(inReturnPlace), PublishOnly(inPublishOnly)
    {
    }
};

}
