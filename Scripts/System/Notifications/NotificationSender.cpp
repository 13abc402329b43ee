/*
 * Passes notices on to the device and keeps two comma-separated lists in a folder of its own: the
 * numbers of notices sent and the keys of pictures saved. A change to a list loads it whole,
 * alters it and writes it back. CancelAll and GetAllNotifyIds work from the list, as nothing here
 * asks the device what is pending; a number therefore stays listed after its notice was shown,
 * until it is cancelled. Batches run as coroutines whose pauses end early through the caller's
 * token or Dispose.
 */
#include "Scripts/System/Notifications/NotificationSender.h"

#include "Engine/Core/Numbers.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"
#include "Engine/Device/Notifications.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/System/Errors/ExceptionSender.h"

namespace Morvek {

static const ResetHook s_reset {ResetHook::Moment::Restart, NotificationSender::Dispose};

namespace {

// The slashes at both ends are needed, since paths are put together by plain concatenation.
constexpr const char* BasePath = "/LocalPushNotification/";
constexpr const char* ImagePath = "Images/";
constexpr const char* NonifyIdsFile = "NotifyIds";
constexpr const char* ImageKeysFile = "ImageKeys";
constexpr double PAUSE_SECONDS = 2; // the device drops notices that come faster
constexpr int STORAGE_FULL = 2000;

using Words = std::vector<std::string>; // each once, in the order in which they came

Static<CancellationSource> s_tokenSource;

std::string basePath() { return PersistentFolder::Path().native() + BasePath; }

// Splits at commas and skips empty words, so an empty file gives an empty list. Words must not
// contain a comma themselves; numbers and checked image keys do not.
Words load(const char* inFile)
{
    Words words;
    try {
        std::istringstream text(Files::ReadText(basePath() + inFile));
        for (std::string word; std::getline(text, word, ',');) {
            if (!word.empty())
                AddOnce(words, word);
        }
    } catch (const FileError&) {
        return {}; // nothing was kept yet
    }
    return words;
}

// Replaces the whole list, so callers load it first and pass everything that is to remain.
void save(const char* inFile, const Words& inWords)
{
    try {
        Files::Write(basePath() + inFile, Strings::Join(inWords, ","));
    } catch (const FileError&) {
        ExceptionSender::Throw(
            ClientException(STORAGE_FULL, "容量が足りない：NotificationSender.SaveCsv - ローカル通知"), false);
    }
}

// Turns the picture keys into absolute paths, an unset key into an empty one. The list of numbers
// is not touched here; both forms of Send see to it afterwards.
void hand(int inNotifyId, int inDelayInSeconds, const std::string& inMessage,
          const NotificationSender::Option& inOption)
{
    Notifications::Schedule(inNotifyId,
                            {.text = inMessage,
                             .delay = std::chrono::seconds(inDelayInSeconds),
                             .title = inOption.title,
                             .color = inOption.bgColor,
                             .smallIcon = inOption.smallIconDrawableName,
                             .iconFile = NotificationSender::GetAbsoluteImageFilePath(inOption.largeIconImageKey),
                             .pictureFile = NotificationSender::GetAbsoluteImageFilePath(inOption.bigPictureImageKey),
                             .channel = inOption.channelId,
                             .channelTitle = inOption.channelName});
}

// Written as ranges because std::isalnum depends on the locale. The bytes of a letter outside
// ASCII fail the test.
bool isPlain(char inCharacter)
{
    return (inCharacter >= 'a' && inCharacter <= 'z') || (inCharacter >= 'A' && inCharacter <= 'Z')
        || (inCharacter >= '0' && inCharacter <= '9') || inCharacter == '_';
}

// Keys are names of files.
void checkKey(const std::string& inImageKey)
{
    // all_of is true for an empty string, hence the separate test. A comma would split the key in
    // the list, and a slash could lead out of the picture folder.
    if (inImageKey.empty() || !std::ranges::all_of(inImageKey, isPlain))
        throw std::invalid_argument("imageKey must not contain special character.");
}

}

NotificationSender::Option::Option() : channelId(MorvekConf::ApplicationId()) { }

void NotificationSender::Send(int inNotifyId, int inDelayInSeconds, const std::string& inMessage,
                              const Option& inOption)
{
    hand(inNotifyId, inDelayInSeconds, inMessage, inOption);
    Words ids = load(NonifyIdsFile);
    // Sending again under a listed number adds no second entry.
    AddOnce(ids, std::to_string(inNotifyId));
    save(NonifyIdsFile, ids);
}

Task<> NotificationSender::Send(std::vector<NotifyData> inNotices, Option inOption, CancellationToken inToken)
{
    // The pauses end when either the caller's token or the shared source is cancelled.
    const CancellationSource linked {s_tokenSource->Token(), inToken};
    for (const NotifyData& notice : inNotices) {
        hand(notice.NotifyId, notice.DelayInSeconds, notice.Message, inOption);
        // The pause follows the last notice too: three notices take about six seconds, and
        // whatever is sent right after the batch keeps its distance.
        co_await Delay(PAUSE_SECONDS, linked.Token());
    }
    // Loaded after the pauses, not before, since another Send or Cancel may have changed the list
    // meanwhile.
    Words ids = load(NonifyIdsFile);
    for (const NotifyData& notice : inNotices)
        AddOnce(ids, std::to_string(notice.NotifyId));
    save(NonifyIdsFile, ids);
}

void NotificationSender::Cancel(int inNotifyId)
{
    Notifications::Cancel(inNotifyId);
    Words ids = load(NonifyIdsFile);
    // The file is written only if the number was listed.
    if (std::erase(ids, std::to_string(inNotifyId)) > 0)
        save(NonifyIdsFile, ids);
}

void NotificationSender::CancelAll()
{
    const std::vector<int> ids = GetAllNotifyIds();
    if (ids.empty())
        return;
    // Takes back the listed numbers one by one.
    std::ranges::for_each(ids, Notifications::Cancel);
    save(NonifyIdsFile, {});
}

std::vector<int> NotificationSender::GetAllNotifyIds()
{
    std::vector<int> ids;
    for (const std::string& word : load(NonifyIdsFile)) {
        // A word that is no number is skipped, and the rest of the list still counts.
        if (const std::optional<int> id = ToNumber<int>(word))
            ids.push_back(*id);
    }
    return ids;
}

void NotificationSender::SaveImage(const std::string& inImageKey, const Texture& inTexture)
{
    if (!inTexture.IsReadable())
        throw std::invalid_argument("Import settings must be 'Texture Shape = 2D', 'Read/Write Enabled = true' and "
                                    "'Compression = None'.");
    SaveImage(inImageKey, inTexture.Pixels().ToPng());
}

void NotificationSender::SaveImage(const std::string& inImageKey, BytesView inPng)
{
    checkKey(inImageKey);
    // The picture is written before its key is listed, so a write that throws leaves no key
    // without a picture.
    Files::Write(GetAbsoluteImageFilePath(inImageKey), inPng);
    Words keys = load(ImageKeysFile);
    AddOnce(keys, inImageKey);
    save(ImageKeysFile, keys);
}

void NotificationSender::DeleteImage(const std::string& inImageKey)
{
    checkKey(inImageKey);
    Files::Delete(GetAbsoluteImageFilePath(inImageKey));
    Words keys = load(ImageKeysFile);
    std::erase(keys, inImageKey);
    save(ImageKeysFile, keys);
}

void NotificationSender::DeleteAllImages()
{
    Files::Delete(GetAbsoluteImageDirectoryPath());
    // Without its file the list counts as empty, because load() answers a FileError with no words.
    Files::Delete(basePath() + ImageKeysFile);
}

std::vector<std::string> NotificationSender::GetAllImageKeys() { return load(ImageKeysFile); }
std::string NotificationSender::GetAbsoluteImageDirectoryPath() { return basePath() + ImagePath; }

std::string NotificationSender::GetAbsoluteImageFilePath(const std::string& inImageKey)
{
    // An empty key means no picture and must not become the path of the folder. Whether the file
    // exists is not checked.
    return inImageKey.empty() ? "" : GetAbsoluteImageDirectoryPath() + inImageKey;
}

void NotificationSender::SetEnableDebugLog(bool inIsEnabled) { Notifications::SetLogged(inIsEnabled); }

// Batches under way hold the token of the old source and end; later ones take the new source.
void NotificationSender::Dispose() { std::exchange(*s_tokenSource, CancellationSource()).Cancel(); }

}
