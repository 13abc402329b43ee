#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Linkage/LinkageTypes.h"

namespace Morvek {

// What the takeover needs from around it: an account to ask with, its pictures, and the ways out.
class LinkageSceneModel {
public:
    // Only for the requests of this scene: nothing of it stays on the device unless a castle is taken over.
    static Task<> CreateGuestAccount(CancellationToken inToken);
    // Of a player who left before choosing a server, and so comes here without a login.
    static void LoadStoredAccount();
    static LinkageIcons LoadLinkageIconsFromResources(); // in the player's language

    static void GotoHomeScene();
    static Task<> GotoBootScene(bool inIsFirstPlay, CancellationToken inToken);
};

}
