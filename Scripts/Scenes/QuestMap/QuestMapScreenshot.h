#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// The picture of the board that the continue popup shows. It waits in a file, which outlasts the battle's unloading.
// What goes wrong with that file is reported without a popup, and the sortie goes on without a picture.
class QuestMapScreenshot {
public:
    static Task<> ScreenshotProcess(CancellationToken inToken);
    // Once for each picture; none afterwards. It goes with the scene.
    static Ref<Sprite> GetTakenScreenShot();
    static void DeleteScreenshot();
};

}
