#pragma once

#include "Engine/Core/Type.h"
#include "Engine/Tasks/Routine.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class AssetBundleException;
class ClientException;
class RequestException;
class VyrSdkException;

// Collects what is known about a failure as titled entries, and makes one of the game's exceptions of it.
//     throw ExceptionMessage::CreateFromException(failure, "AssetBundleManager", path).AsAssetBundleException();
class ExceptionMessage {
public:
    static constexpr const char* SCENENAME_TITLE = "Scene";
    static constexpr const char* CLASSNAME_TITLE = "Class";
    static constexpr const char* METHODNAME_TITLE = "Method";
    static constexpr const char* FILEPATH_TITLE = "FilePath";
    static constexpr const char* LINE_NUM_TITLE = "LineNum";
    static constexpr const char* EXCEPTION_MSG_TITLE = "Exception";
    static constexpr const char* CUSTOMINFO_TITLE = "Custom";
    static constexpr const char* NULL_STRING = "<Null>";

    // The text form of whatever an entry tells; nullptr and empty optionals are missing values.
    struct Value {
        Value(std::nullptr_t) { }
        Value(std::string inText) : text(std::move(inText)) { }
        Value(std::string_view inText) : text(inText) { }
        Value(const char* inText) : text(inText) { }
        Value(std::optional<std::string> inText) : text(std::move(inText)) { }
        Value(const std::exception_ptr& inFailure); // with the places that it has come by
        Value(std::same_as<bool> auto inFlag) : text(inFlag ? "True" : "False") { }
        Value(std::integral auto inNumber)
            requires(!std::same_as<decltype(inNumber), bool>)
            : text(std::to_string(inNumber))
        {
        }

        std::optional<std::string> text;
    };

    using Entries = std::vector<std::pair<std::string_view, Value>>;

    // Who found the failure: an object (its class is told) or a class name.
    struct Caller {
        Caller(std::nullptr_t) { }
        Caller(const char* inName) : name(inName) { }
        Caller(std::string inName) : name(std::move(inName)) { }
        template<class T>
            requires std::is_polymorphic_v<T>
        Caller(const T* inObject) : name(nameOf(typeid(*inObject)))
        {
        }

        static std::string nameOf(const std::type_info& inType);
        std::optional<std::string> name;
    };

    // Where the call stands. A lambda tells the function that it is in: Place::Here("DownloadAssetBundles").
    struct Place {
        std::string_view method;
        std::string_view file;
        int line;

        static constexpr Place Here(const char* inMethod = __builtin_FUNCTION(), const char* inFile = __builtin_FILE(),
                                    int inLine = __builtin_LINE())
        {
            return {inMethod, inFile, inLine};
        }
    };

    explicit ExceptionMessage(int inErrorCode, OrderedMap<std::string, std::string> inEntries = {})
        : m_errorCode(inErrorCode), m_entries(std::move(inEntries))
    {
    }

    // The standard entries: scene, caller, place, failure and custom text.
    static ExceptionMessage Create(int inErrorCode, std::exception_ptr inException, const Caller& inCaller,
                                   std::string_view inCustom = {}, Place inPlace = Place::Here());
    static ExceptionMessage CreateCustom(int inErrorCode, const Caller& inCaller, std::string_view inCustom = {},
                                         Place inPlace = Place::Here());
    static ExceptionMessage CreateFromException(std::exception_ptr inException, const Caller& inCaller,
                                                std::string_view inCustom = {}, Place inPlace = Place::Here());
    // The detail code of a failure of the platform.
    static int ErrorCodeFromException(const std::exception_ptr& inException);

    // A title can be added once only. With the flag, missing and empty values are left out.
    ExceptionMessage& Add(std::string_view inTitle, const Value& inValue, bool inSkipIfEmpty = false);
    ExceptionMessage& AddRange(const Entries& inEntries, bool inSkipIfEmpty = false);
    bool Contains(std::string_view inTitle) const { return m_entries.Contains(inTitle); }

    // "[Scene] Home|[Class] RequestManager|"
    std::string createMessageContent() const;

    ClientException AsClientException() const;
    RequestException AsRequestException() const;
    AssetBundleException AsAssetBundleException() const;

    // Report the exception with the error popup, and never come back but by cancellation.
    Task<> ThrowAsClientExceptionAsync(CancellationToken inToken) const;
    Task<> ThrowAsAssetBundleExceptionAsync(CancellationToken inToken) const;

    // ---- Names that stay. Nothing here calls them.
    // One that can be added to without changing this one.
    static ExceptionMessage Copy(const ExceptionMessage& inMessage) { return inMessage; }
    int ErrorCode() const { return m_errorCode; }
    VyrSdkException AsVyrSdkException() const;
    Task<> ThrowAsRequestExceptionAsync(CancellationToken inToken) const;
    Routine ThrowAsClientException() const;
    Routine ThrowAsAssetBundleException() const;

private:
    int m_errorCode;
    bool m_isStorageFull = false; // the one failure of a download that the player can mend
    OrderedMap<std::string, std::string> m_entries;
};

}
