#pragma once

#include "Engine/Graphics/Picture.h"
#include "Engine/Tasks/Task.h"

namespace Engine {

// The owner's pictures on the device, in albums that outlive the program. At a desktop an album is a folder among the
// user's own pictures, elsewhere one in the persistent folder. Phone::mayAddPictures tells whether the owner allows it.
class Gallery {
public:
    // Done when the owner has answered.
    static Task<> RequestAccess(CancellationToken inToken);
    // Written as a PNG file by a worker. A picture that has this name already stays, and the new one gets a number.
    // Fails with a FileError.
    static Task<std::filesystem::path> Save(Picture inPicture, std::string inName, std::string inAlbum);
    // Shows the album, in another program.
    static void Open(const std::string& inAlbum);

    static std::filesystem::path FolderOf(const std::string& inAlbum);
};

}
