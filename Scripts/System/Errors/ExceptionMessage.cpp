/*
 * Turns a failure into an error code and a one-line text of titled entries, then into one of the
 * game's exceptions. The Create functions all fill the same entries; CreateFromException also
 * derives the code and notes a full storage. The As functions return the exception for the caller
 * to throw, while the ThrowAs functions hand it to ExceptionSender and give back a task or
 * routine.
 */
#include "Scripts/System/Errors/ExceptionMessage.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/ReadableName.h"
#include "Engine/Core/Strings.h"
#include "Engine/Crypto/CryptoError.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Net/HttpClient.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

constexpr std::string_view LINE_END = "|";
constexpr int UNKNOWN = 99999;

std::string currentScene()
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // Without a scene manager the entry tells the name of MorvekScene::None.
    return std::string(EnumName(scenes ? scenes->CurrentMorvekScene() : MorvekScene::None));
}

int codeOf(const FileError& inFailure) { return inFailure.IsDenied() ? 9 : inFailure.IsFolderMissing() ? 10 : 3; }

// From the project's folder on, else the file alone.
std::string shortPath(std::string_view inPath)
{
    // Backslashes go first, so that one search fits both kinds of path.
    // "C:\work\Assets\Scripts\A.cpp" gives "Assets/Scripts/A.cpp" and "/tmp/A.cpp" gives "A.cpp";
    // with no slash at all, npos + 1 is 0 and the whole text stays.
    const std::string path = Strings::Replace(inPath, "\\", "/");
    const size_t inProject = path.find("/Assets/");
    return path.substr(inProject == std::string::npos ? path.rfind('/') + 1 : inProject + 1);
}

bool isStorageFull(const std::exception_ptr& inException)
{
    // Rethrowing is the way to learn the type behind an exception_ptr; whatever isn't a FileError
    // ends in the empty catch and counts as false.
    try {
        if (inException)
            std::rethrow_exception(inException);
    } catch (const FileError& failure) {
        return failure.IsStorageFull();
    } catch (...) {
    }
    return false;
}

}

ExceptionMessage::Value::Value(const std::exception_ptr& inFailure)
{
    if (inFailure)
        text = DescribeFailure(inFailure) + PlacesOfFailure(inFailure);
}

std::string ExceptionMessage::Caller::nameOf(const std::type_info& inType)
{
    const std::string whole = ReadableName(inType);
    // "Morvek::RequestManager" gives "RequestManager"; a name without a colon stays whole.
    return whole.substr(whole.rfind(':') + 1);
}

ExceptionMessage ExceptionMessage::Create(int inErrorCode, std::exception_ptr inException, const Caller& inCaller,
                                          std::string_view inCustom, Place inPlace)
{
    ExceptionMessage message(inErrorCode);
    message.Add(SCENENAME_TITLE, currentScene());
    message.Add(CLASSNAME_TITLE, inCaller.name);
    message.Add(METHODNAME_TITLE, inPlace.method);
    message.Add(FILEPATH_TITLE, shortPath(inPlace.file));
    message.Add(LINE_NUM_TITLE, inPlace.line);
    // A null exception is written as "<Null>", whereas an empty custom text leaves no entry.
    message.Add(EXCEPTION_MSG_TITLE, inException);
    message.Add(CUSTOMINFO_TITLE, inCustom, true);
    return message;
}

ExceptionMessage ExceptionMessage::CreateCustom(int inErrorCode, const Caller& inCaller, std::string_view inCustom,
                                                Place inPlace)
{
    // Passing inPlace on matters: Create's default would name this line instead of the caller's.
    return Create(inErrorCode, nullptr, inCaller, inCustom, inPlace);
}

ExceptionMessage ExceptionMessage::CreateFromException(std::exception_ptr inException, const Caller& inCaller,
                                                       std::string_view inCustom, Place inPlace)
{
    ExceptionMessage message = Create(ErrorCodeFromException(inException), inException, inCaller, inCustom, inPlace);
    // Create leaves this flag false, so AsAssetBundleException can tell the player of a full
    // storage only when the message was made here.
    message.m_isStorageFull = isStorageFull(inException);
    return message;
}

int ExceptionMessage::ErrorCodeFromException(const std::exception_ptr& inException)
{
    if (!inException)
        return UNKNOWN;
    try {
        std::rethrow_exception(inException);
    } catch (const FileError& failure) {
        return codeOf(failure);
    } catch (const std::filesystem::filesystem_error& failure) {
        // Made into a FileError so that the standard library's failures get the same codes 9, 10
        // and 3.
        return codeOf(FileError("use", failure.path1(), failure.code().value()));
    } catch (const EmptyReference&) {
        return 20;
    } catch (const CryptoError&) {
        return 7;
    } catch (const ZlibError&) {
        return 8;
    } catch (const HttpFailure&) {
        return 18;
    } catch (...) {
        return UNKNOWN;
    }
}

ExceptionMessage& ExceptionMessage::Add(std::string_view inTitle, const Value& inValue, bool inSkipIfEmpty)
{
    // Comes before the check for duplicates, so an empty value with the flag set is ignored even
    // if its title exists.
    if (inSkipIfEmpty && inValue.text.value_or("").empty())
        return *this;
    if (Contains(inTitle))
        throw std::invalid_argument(Format("The message has an entry {} already", inTitle));
    m_entries[inTitle] = inValue.text.value_or(NULL_STRING);
    return *this;
}

ExceptionMessage& ExceptionMessage::AddRange(const Entries& inEntries, bool inSkipIfEmpty)
{
    for (const auto& [title, value] : inEntries)
        Add(title, value, inSkipIfEmpty);
    return *this;
}

std::string ExceptionMessage::createMessageContent() const
{
    std::string text;
    for (const auto& [title, value] : m_entries)
        text += Format("[{}] {}\n", title, value);
    // Replacing after joining turns entry ends and breaks within values into the same mark: Scene
    // "Home" and Custom "a\nb" give "[Scene] Home|[Custom] a|b|". The pair "\r\n" goes first, else
    // a "\r" would be left before the mark.
    return Strings::Replace(Strings::Replace(text, "\r\n", "\n"), "\n", LINE_END);
}

ClientException ExceptionMessage::AsClientException() const { return {m_errorCode, createMessageContent()}; }
RequestException ExceptionMessage::AsRequestException() const { return {m_errorCode, createMessageContent()}; }
AssetBundleException ExceptionMessage::AsAssetBundleException() const
{
    return {m_errorCode, createMessageContent(),
            m_isStorageFull ? LocalLocalizationKeys::COMMON::ERROR::STORAGE_FAIL.Text() : ""};
}
VyrSdkException ExceptionMessage::AsVyrSdkException() const { return {m_errorCode, createMessageContent()}; }

// The exception is built before the task is returned, so this message needn't outlive the wait.
Task<> ExceptionMessage::ThrowAsClientExceptionAsync(CancellationToken inToken) const
{
    return ExceptionSender::ThrowAsync(AsClientException(), std::move(inToken));
}

Task<> ExceptionMessage::ThrowAsAssetBundleExceptionAsync(CancellationToken inToken) const
{
    return ExceptionSender::ThrowAsync(AsAssetBundleException(), std::move(inToken));
}

Task<> ExceptionMessage::ThrowAsRequestExceptionAsync(CancellationToken inToken) const
{
    return ExceptionSender::ThrowAsync(AsRequestException(), std::move(inToken));
}

Routine ExceptionMessage::ThrowAsClientException() const
{
    return ExceptionSender::ThrowCoroutine(std::make_shared<ClientException>(AsClientException()));
}

Routine ExceptionMessage::ThrowAsAssetBundleException() const
{
    return ExceptionSender::ThrowCoroutine(std::make_shared<AssetBundleException>(AsAssetBundleException()));
}

}
