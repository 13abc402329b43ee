#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What happens to the old scene and to all that was loaded for it, before the next one comes.
class SceneCleaner {
public:
    // Every manager drops what it has loaded for the old scene.
    static Task<> UnloadManagers(CancellationToken inToken);
    // Nothing moves any more, and no text keeps its characters in the fonts.
    static void StopOldScene();
    static void DropPopups(); // those that nobody has closed: Popups/SystemPopups.cpp

private:
    static Task<> closePopups(CancellationToken inToken); // Popups/SystemPopups.cpp
    static void stopAnimators();
    static void emptyTexts();
    static void killTweens();
};

}
