/*
 * Saves pictures as PNG files in album folders and shows these folders. Save and Open both ask
 * FolderOf, so they agree on the place, which depends on whether Launcher uses the desktop.
 */
#include "Engine/Device/Gallery.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Strings.h"
#include "Engine/Device/Launcher.h"
#include "Engine/Device/Phone.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"

namespace Engine {

namespace {

using Path = std::filesystem::path;

Path home()
{
    const char* const folder = std::getenv("HOME");
    return folder ? folder : ".";
}

// Desktops note the user's folders in a file, as XDG_PICTURES_DIR="$HOME/Pictures".
Path picturesOfUser()
{
    // An empty variable counts as unset.
    const char* const settings = std::getenv("XDG_CONFIG_HOME");
    const Path file = (settings && *settings ? Path(settings) : home() / ".config") / "user-dirs.dirs";
    constexpr std::string_view NAME = "XDG_PICTURES_DIR=\"", HOME = "$HOME/";
    const std::string text = Files::Exists(file) ? Files::ReadText(file) : "";
    for (const std::string_view line : Strings::Split(text, '\n')) {
        if (!line.starts_with(NAME) || !line.ends_with('"'))
            continue;
        // NAME includes the opening quote and the further 1 takes off the closing one, which
        // leaves $HOME/Pictures of the example above.
        const std::string_view folder = line.substr(NAME.size(), line.size() - NAME.size() - 1);
        return folder.starts_with(HOME) ? home() / folder.substr(HOME.size()) : Path(folder);
    }
    return home() / "Pictures";
}

Path freePlace(const Path& inFolder, const std::string& inName)
{
    const Path name = inName;
    Path place = inFolder / name;
    // A second cat.png becomes "cat (2).png", the next "cat (3).png".
    for (int number = 2; Files::Exists(place); ++number)
        place = inFolder / Format("{} ({}){}", name.stem().native(), number, name.extension().native());
    return place;
}

}

Path Gallery::FolderOf(const std::string& inAlbum)
{
    return (Launcher::IsDesktopUsed() ? picturesOfUser() : PersistentFolder::Path() / "Pictures") / inAlbum;
}

Task<> Gallery::RequestAccess(CancellationToken inToken)
{
    return WaitUntil([] { return Phone::Current().mayAddPictures.has_value(); }, std::move(inToken));
}

Task<Path> Gallery::Save(Picture inPicture, std::string inName, std::string inAlbum)
{
    const auto picture = std::make_shared<Picture>(std::move(inPicture));
    const auto place = std::make_shared<Path>();
    // The folder is worked out before the worker starts; the search for a free name, the encoding
    // and the writing happen there. The lambda holds copies, so place is shared to bring the
    // chosen path back, and the picture is shared to spare copying its pixels.
    co_await RunOnWorker([=, folder = FolderOf(inAlbum)] {
        *place = freePlace(folder, inName);
        Files::Write(*place, picture->ToPng());
    });
    co_return *place;
}

void Gallery::Open(const std::string& inAlbum) { Launcher::OpenFolder(FolderOf(inAlbum)); }

}
