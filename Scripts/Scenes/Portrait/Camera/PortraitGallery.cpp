/*
 * Asks for access to the device's gallery and saves pictures there, in an album with a localized
 * name and under file names made from the time. SavePicture reports by its result whether the file
 * was written, and offers to open the gallery until that question has been answered once. Dialogs
 * are shown inside a WallGap, which lasts until the method ends.
 */
#include "Scripts/Scenes/Portrait/Camera/PortraitGallery.h"

#include "Engine/Device/DeviceClock.h"
#include "Engine/Device/Gallery.h"
#include "Engine/Device/Launcher.h"
#include "Engine/Device/Phone.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::PORTRAIT;
using Keys = PlayerPrefsKeyData;

namespace {

// Lets a dialog be touched behind the wall, which stands again afterwards.
class WallGap {
public:
    WallGap() { raise(false); }
    ~WallGap() { raise(true); }
    WallGap(const WallGap&) = delete;

private:
    static void raise(bool inIsRaised)
    {
        if (const auto scenes = MorvekSceneManager::Instance())
            scenes->SetWallMaskActive(inIsRaised);
    }
};

// "2026_3_5_9_7_2.png"
std::string nameByTime()
{
    const DateTimeParts now(DeviceNow());
    return Format("{}_{}_{}_{}_{}_{}.png", now.year, now.month, now.day, now.hour, now.minute, now.second);
}

std::string album() { return Terms::CAMERA_SAVE_FOLDER_NAME.Text(); }

Task<bool> write(Picture inPicture)
{
    // Only a FileError becomes false; other exceptions go on to the caller.
    try {
        co_await Gallery::Save(std::move(inPicture), nameByTime(), album());
        co_return true;
    } catch (const FileError&) {
        co_return false;
    }
}

}

Task<> PortraitGallery::RequestGalleryAccess(CancellationToken inToken)
{
    // Tests whether there is an answer at all, not what it is: after a refusal the owner isn't
    // asked again here.
    if (Phone::Current().mayAddPictures)
        co_return;
    co_await Delay(0.1, inToken);
    co_await Gallery::RequestAccess(inToken);
}

Task<bool> PortraitGallery::CheckPicturePermission(CancellationToken inToken)
{
    // Here only a yes counts; a refusal and a missing answer both lead to the dialog.
    if (Phone::Current().mayAddPictures.value_or(false))
        co_return true;
    const WallGap gap;
    if (co_await CommonPopupManager::Instance()->Ask({"", Terms::GALLERY_SETTINGS_TEXT, CommonPopupType::YesNo},
                                                     inToken))
        Launcher::OpenDeviceSettings();
    // False even when the settings were opened, so the caller has to check again later.
    co_return false;
}

Task<bool> PortraitGallery::SavePicture(Picture inPicture, CancellationToken inToken)
{
    if (!co_await write(std::move(inPicture))) {
        const WallGap gap;
        co_await CommonPopupManager::Instance()->Tell("", Terms::GALLERY_DISK_FULL_TEXT, inToken);
        co_return false;
    }
    // The key's presence counts, not its value.
    if (SaveUtill::HasKey(Keys::HOME_PORTRAIT_GALLERY))
        co_return true;
    const WallGap gap;
    if (co_await CommonPopupManager::Instance()->Ask({"", Terms::GALLERY_OPEN_TEXT, CommonPopupType::YesNo}, inToken))
        Gallery::Open(album());
    // Set after the answer, yes or no, so a cancelled question comes again with the next picture.
    SaveUtill::SetBoolean(Keys::HOME_PORTRAIT_GALLERY, true);
    co_return true;
}

}
