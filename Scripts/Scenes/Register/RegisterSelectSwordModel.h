#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Makes a warrior the player's first one.
class RegisterSelectSwordModel {
public:
    // Asks the player; whoever agrees goes on to the castle.
    static Task<> OpenSwordRegisterModal(int inSwordId, CancellationToken inToken);

private:
    static Task<> sendSelectSword(int inSwordId, CancellationToken inToken);
};

}
