#include "Scripts/System/Storage/GameDataManager.h"

#include "Engine/Core/StackTrace.h"
#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Base64.h"
#include "Engine/Crypto/CryptoError.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/Requests/UrlUtil.h"

namespace Morvek {

namespace {

using Path = std::filesystem::path;

constexpr const char* FOLDER = "GameData";
constexpr const char* MOVIE_FOLDER = "Movies/Recollections";
constexpr std::string_view RECORD_END = "[END]";
constexpr int KEY_ITERATIONS = 1000;
constexpr size_t CIPHER_KEY_SIZE = 32;

// An account on its way into the stores. While this file exists it is the account: whatever ends the program, the id
// never stands beside the password of another one.
constexpr const char* ACCOUNT = "account";
struct RAccount {
    std::string sp_id;
    std::string passwd;
    bool has_play_type = false;

    RECORD(RAccount, sp_id, passwd, has_play_type)
};

// Key and start value of the cipher, one behind the other.
const Bytes& derivedKey()
{
    static const Bytes s_key = Pbkdf::Second(MorvekConf::SavePassword(), AsBytes(MorvekConf::SaveSalt()),
                                             KEY_ITERATIONS, CIPHER_KEY_SIZE + Aes::BLOCK_SIZE);
    return s_key;
}
BytesView cipherKey() { return BytesView(derivedKey()).first(CIPHER_KEY_SIZE); }
BytesView startValue() { return BytesView(derivedKey()).subspan(CIPHER_KEY_SIZE); }

// The length of what follows stands before it, in groups of 7 bits.
std::string pack(std::string_view inText)
{
    const std::string body = Base64::Encode(Aes::Encrypt(Aes::Mode::Cbc, cipherKey(), startValue(), AsBytes(inText)));
    std::string packed;
    size_t length = body.size();
    for (; length > 127; length >>= 7)
        packed += char((length & 127) | 128);
    packed += char(length);
    return packed + body;
}

std::string unpack(std::string_view inPacked)
{
    size_t length = 0;
    size_t start = 0;
    bool goesOn = true;
    for (int shift = 0; goesOn; shift += 7, ++start) {
        if (start >= inPacked.size() || shift > 28)
            throw CryptoError("The save file has no valid length");
        length |= size_t(inPacked[start] & 127) << shift;
        goesOn = (inPacked[start] & 128) != 0;
    }
    if (inPacked.size() - start < length)
        throw CryptoError("The save file ends too early");
    const Bytes cipher = Base64::Decode(inPacked.substr(start, length));
    return std::string(AsText(Aes::Decrypt(Aes::Mode::Cbc, cipherKey(), startValue(), cipher)));
}

bool write(std::string_view inKey, std::string_view inContent)
{
    const auto report = [&](int code, std::string_view what, const std::exception& failure, std::string text = {}) {
        const std::string message = Format("{}：{}.{} key:{}", what, "GameDataManager", "Save", inKey);
        ExceptionSender::Throw(ClientException(code, message, std::move(text)), true, false,
                               Format("{}\n{}", failure.what(), CurrentStackTrace()));
        return false;
    };
    try {
        Files::Write(GameDataManager::GetFilePath(inKey), inContent);
        return true;
    } catch (const FileError& failure) {
        if (failure.IsDenied()) // more storage wouldn't help
            return report(2001, "その他の不具合", failure);
        return report(2000, "容量が足りない", failure, LocalLocalizationKeys::COMMON::ERROR::STORAGE_FAIL);
    } catch (const std::exception& failure) {
        return report(2001, "その他の不具合", failure);
    }
}

void reportUserData(int inCode, std::string inMessage)
{
    ExceptionSender::Throw(ClientException(inCode, std::move(inMessage)), false);
}

// A damaged file counts as a missing one from now on. It may be all that is left of a castle, so it is kept.
void setAside(std::string_view inKey)
{
    const Path file = GameDataManager::GetFilePath(inKey);
    const std::string digest = GameDataManager::calcMd5(Files::ReadText(file)); // an earlier one keeps its place
    Files::Replace(file, Format("{}.damaged-{}", file.native(), digest));
    ExceptionSender::Throw(ClientException(Format("The save file {} is damaged and was set aside", inKey)), false);
}

// Damage to a text's first block shows only in its letters.
bool isSound(std::string_view inKey)
{
    try {
        const std::string text = GameDataManager::Load(inKey);
        return !text.empty() && std::ranges::all_of(text, [](char c) { return std::isprint(uint8_t(c)); });
    } catch (const CryptoError&) {
        return false;
    }
}

bool hasSoundFile(std::string_view inKey)
{
    if (GameDataManager::Has(inKey) && !isSound(inKey))
        setAside(inKey);
    return GameDataManager::Has(inKey);
}

// The account that waits to be put into the stores. None when the file is damaged: what the stores hold counts then.
std::optional<RAccount> loadWaitingAccount()
{
    try {
        return GameDataManager::Load<RAccount>(ACCOUNT);
    } catch (const FileError&) {
        throw; // it may be readable the next time
    } catch (const std::exception&) {
        setAside(ACCOUNT);
        return {};
    }
}

// Puts an account that waits into the stores. False while that can't be done.
bool finishAccount()
{
    using Data = GameDataManager;
    if (!Data::Has(ACCOUNT))
        return true;
    const std::optional<RAccount> waiting = loadWaitingAccount();
    if (!waiting)
        return true;
    const RAccount& account = *waiting;
    if (!Data::Save(Data::USER_DATA_NAME_SPID, account.sp_id) || !Data::Save(Data::USER_DATA_NAME_PASS, account.passwd)
        || (account.has_play_type && !Data::Save(Data::SAVE_KEY_NAME_PLAY_TYPE, Data::SAVE_VALUE_NAME_PLAY_TYPE)))
        return false;
    SaveUtill::SetString(Data::USER_DATA_NAME_SPID, account.sp_id);
    if (account.has_play_type)
        SaveUtill::SetString(Data::SAVE_KEY_NAME_PLAY_TYPE, Data::SAVE_VALUE_NAME_PLAY_TYPE);
    SaveUtill::Delete(Data::USER_DATA_NAME_PASS); // earlier versions kept it there
    SaveUtill::SaveNow();
    Data::Delete(ACCOUNT);
    return true;
}

// Of the two ids, the one whose password is stored.
std::string chooseId(const std::string& inPreferred, const std::string& inSaved)
{
    using Data = GameDataManager;
    const bool isSavedWithPassword =
        Data::Has(Data::USER_DATA_NAME_PASS) && !SaveUtill::HasKey(Data::USER_DATA_NAME_PASS);
    return isSavedWithPassword ? inSaved : inPreferred;
}

}

std::filesystem::path GameDataManager::GetFilePath(std::string_view inKey)
{
    const std::string name = Format("{}.json", inKey);
    const Path path = PersistentFolder::Path() / FOLDER / name;
    std::error_code ignored; // it is told when something is saved there
    std::filesystem::create_directories(path.parent_path(), ignored);
    // Earlier versions kept these files in another folder of the device.
    const Path earlier = PersistentFolder::EarlierPath() / FOLDER / name;
    if (earlier != path && !Files::Exists(path) && Files::Exists(earlier)) {
        Files::Write(path, Files::Read(earlier));
        Files::Delete(earlier);
    }
    return path;
}

bool GameDataManager::Has(std::string_view inKey) { return Files::Exists(GetFilePath(inKey)); }
void GameDataManager::Delete(std::string_view inKey) { Files::Delete(GetFilePath(inKey)); }
bool GameDataManager::Save(std::string_view inKey, std::string_view inText) { return write(inKey, pack(inText)); }
bool GameDataManager::Save(std::string_view inKey, BytesView inBytes) { return write(inKey, AsText(inBytes)); }

bool GameDataManager::saveRecord(std::string_view inKey, std::string inJson)
{
    return Save(inKey, inJson.append(RECORD_END));
}

std::string GameDataManager::loadText(const std::filesystem::path& inPath) { return unpack(Files::ReadText(inPath)); }

std::string GameDataManager::loadRecord(const std::filesystem::path& inPath)
{
    std::string text = loadText(inPath);
    text.resize(std::min(text.rfind(RECORD_END), text.size()));
    return text;
}

std::optional<Bytes> GameDataManager::LoadBinaryData(std::string_view inKey)
{
    if (!Has(inKey))
        return {};
    return Files::Read(GetFilePath(inKey));
}

bool GameDataManager::HasUserData(std::string_view inKey)
{
    finishAccount();
    return hasSoundFile(inKey) || SaveUtill::HasKey(inKey);
}

std::string GameDataManager::LoadUserData(std::string_view inKey)
{
    if (!finishAccount() && inKey != SAVE_KEY_NAME_PLAY_TYPE) {
        const auto account = Load<RAccount>(ACCOUNT);
        return inKey == USER_DATA_NAME_SPID ? account.sp_id : account.passwd;
    }
    const bool isPreference = SaveUtill::HasKey(inKey);
    const std::string preferred = SaveUtill::GetString(inKey, {});
    if (inKey != USER_DATA_NAME_SPID)
        return isPreference ? preferred : Load(inKey);

    if (!isPreference) {
        reportUserData(1001, "ログイン時に、設定のユーザー情報が存在しませんでした。");
        return Load(inKey);
    }
    if (!hasSoundFile(inKey)) {
        reportUserData(1002, "ログイン時に、セーブフォルダのユーザー情報が存在しませんでした。");
        return preferred;
    }
    const std::string saved = Load(inKey);
    if (saved == preferred)
        return preferred;
    reportUserData(
        1000, Format("ログイン時に、設定とセーブフォルダのユーザー情報が一致しませんでした。{} {}", preferred, saved));
    return chooseId(preferred, saved);
}

bool GameDataManager::SaveUserData(const std::string& inUserName, const std::string& inPassword, bool inForcePlayType)
{
    if (inUserName.empty() || inPassword.empty())
        return false;
    const bool hasPlayType = inForcePlayType || HasUserData(SAVE_KEY_NAME_PLAY_TYPE);
    return Save(ACCOUNT, RAccount {inUserName, inPassword, hasPlayType}) && finishAccount();
}

void GameDataManager::DeleteAllUserData()
{
    for (const char* const key : {ACCOUNT, SAVE_KEY_NAME_PLAY_TYPE, USER_DATA_NAME_SPID, USER_DATA_NAME_PASS})
        Delete(key);
}

std::filesystem::path GameDataManager::GetRecollectionMovieDirectory()
{
    if (!DeviceData::IsPlatformWebGL())
        return PersistentFolder::Path() / MOVIE_FOLDER;
    return UrlUtil::GetStreamingAssetsFilePath() / Localization::CurrentLanguageCode() / MOVIE_FOLDER;
}

void GameDataManager::DeleteRecollectionMovieDirectory() { Files::Delete(GetRecollectionMovieDirectory()); }

std::string GameDataManager::calcMd5(std::string_view inText) { return Md5::HexOf(AsBytes(inText)); }

}
