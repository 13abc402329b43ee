#pragma once

#include "Engine/Graphics/Picture.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Where the camera's pictures go: an album of the device's gallery. What it has to ask or to tell, it does behind a
// raised input wall.
class PortraitGallery {
public:
    // While the device hasn't asked its owner yet, that happens now.
    static Task<> RequestGalleryAccess(CancellationToken inToken);
    // False when the owner doesn't allow pictures; he was led to the settings if he wished.
    static Task<bool> CheckPicturePermission(CancellationToken inToken);
    // False when the picture couldn't be written, which the player has been told. After the first one that could be,
    // the player is asked whether to open the gallery.
    static Task<bool> SavePicture(Picture inPicture, CancellationToken inToken);
};

}
