#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Texture;
}

namespace Morvek {

struct NotifyData {
    int NotifyId = 0;
    int DelayInSeconds = 0;
    std::string Message;
};

// Hands notices to the device and remembers which ones, so that a later run of the game can take them back. Notices
// may show pictures, which are kept under keys of letters, digits and "_".
class NotificationSender {
public:
    struct Option {
        Option(); // on the game's own channel

        std::string title;
        int64_t bgColor = 0;
        std::string smallIconDrawableName;
        std::string largeIconImageKey;
        std::string bigPictureImageKey;
        std::string channelId;
        std::string channelName = "お知らせ";
    };

    static void Send(int inNotifyId, int inDelayInSeconds, const std::string& inMessage, const Option& inOption = {});
    // One after the other, with a pause after each. What was sent before a cancellation stays.
    static Task<> Send(std::vector<NotifyData> inNotices, Option inOption, CancellationToken inToken);
    static void Cancel(int inNotifyId);
    static void CancelAll();
    static std::vector<int> GetAllNotifyIds();

    static void SaveImage(const std::string& inImageKey, const Texture& inTexture); // a readable one
    static void SaveImage(const std::string& inImageKey, BytesView inPng);
    static void DeleteImage(const std::string& inImageKey);
    static void DeleteAllImages();
    static std::vector<std::string> GetAllImageKeys();
    static std::string GetAbsoluteImageDirectoryPath();
    static std::string GetAbsoluteImageFilePath(const std::string& inImageKey);

    // The device asks by itself whether notices are welcome.
    static void ShowConfirmDialog() { }
    static void SetEnableDebugLog(bool inIsEnabled); // the device notes what it is given
    static void Dispose();                           // ends the sendings that are under way
};

}
