#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Data/Json.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Files that must survive on the device: the account, downloaded master data, times of notices. Texts and records
// are encrypted, bytes are kept as they are. A file is replaced in one step.
class GameDataManager {
public:
    static constexpr const char* USER_DATA_NAME_SPID = "sp_id";
    static constexpr const char* USER_DATA_NAME_PASS = "passwd";
    static constexpr const char* SAVE_KEY_NAME_PLAY_TYPE = "PlayType";
    static constexpr const char* SAVE_VALUE_NAME_PLAY_TYPE = "Guest";
    static constexpr const char* SAVE_KEY_NAME_MASTERDATA = "master_data";
    static constexpr const char* SAVE_KEY_NAME_TEXT_MASTERDATA = "text_master_data";

    // Its folder is there afterwards.
    static std::filesystem::path GetFilePath(std::string_view inKey);
    static bool Has(std::string_view inKey);
    static void Delete(std::string_view inKey);

    // False after a failure, which is reported and shown; the old file then stays.
    static bool Save(std::string_view inKey, std::string_view inText);
    static bool Save(std::string_view inKey, BytesView inBytes);
    template<class T>
        requires requires { T::Record(); }
    static bool Save(std::string_view inKey, const T& inRecord)
    {
        return saveRecord(inKey, Json::Write(inRecord));
    }

    // A text or a record. What can't be read is a FileError or a CryptoError. An empty record reads as a new one.
    template<class T = std::string>
    static T Load(std::string_view inKey)
    {
        return LoadAtPath<T>(GetFilePath(inKey));
    }
    template<class T = std::string>
    static T LoadAtPath(const std::filesystem::path& inPath)
    {
        if constexpr (std::same_as<T, std::string>) {
            return loadText(inPath);
        } else {
            const std::string json = loadRecord(inPath);
            return json.empty() ? T() : Json::Read<T>(json);
        }
    }
    static std::optional<Bytes> LoadBinaryData(std::string_view inKey);

    // The account: an id and its password, which belong together. A damaged file of theirs is set aside.
    static bool HasUserData(std::string_view inKey);
    static std::string LoadUserData(std::string_view inKey);
    static bool SaveUserData(const std::string& inUserName, const std::string& inPassword,
                             bool inForcePlayType = false);
    static void DeleteAllUserData();

    static std::filesystem::path GetRecollectionMovieDirectory();
    static void DeleteRecollectionMovieDirectory();

    // 32 lower-case hexadecimal digits.
    static std::string calcMd5(std::string_view inText);
    struct MD5Scope {
        std::string CalculateMD5(std::string_view inText) const { return calcMd5(inText); }
    };

private:
    static bool saveRecord(std::string_view inKey, std::string inJson);
    static std::string loadText(const std::filesystem::path& inPath);
    static std::string loadRecord(const std::filesystem::path& inPath);
};

}
