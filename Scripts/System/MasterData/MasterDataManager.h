#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// Fills the master tables after login: from the copies on the device, or from the static file server when those are of
// another name or language, missing or damaged. It sits on the object of the configuration and goes when it is done.
class MasterDataManager final : public Component {
    COMPONENT(MasterDataManager, Component)
public:
    using ProgressCallback = std::function<void(float)>; // from 0 to 1

    static constexpr const char* TEXT_MASTER_NAME = "TextMaster";
    static constexpr double SAKURA_UPDATE_TIME = 0.1; // seconds between two reports of progress

    // The name of both files, as the login reply gives it.
    static std::string& MasterDataHashFileName();
    static void SetMasterDataName(std::string inMasterDataHashName);

    // Done when every table is filled. Does nothing after the first success, unless reset.
    Task<> Initialize(ProgressCallback inProgressCallback, CancellationToken inToken);
    Task<> Initialize(CancellationToken inToken) { return Initialize({}, std::move(inToken)); }
    void ResetMasterDataLoader() { m_isCompleted = false; }

    // The copies on the device: the files as they were downloaded.
    static std::string GetMasterDataKeyName(std::string_view inFileName);
    static bool SaveMasterData(std::string_view inKey, BytesView inValue);
    static void DeleteMasterData(std::string_view inKey);
    static void ClearAllMasterData();

    // Where the preferences keep the name and the language of those copies.
    static const char* getMasterDataBinKey();
    static const char* getMasterDataLanguageCodeKey();

private:
    using File = std::shared_ptr<const JsonValue>;

    static bool isStoredDataCurrent();
    static void forgetStoredData();
    static void rememberStoredData();
    // None when there is no copy, or when it is damaged.
    static Task<File> loadMasterData(std::string inKey);

    // False when a copy is missing or damaged.
    Task<bool> loadStoredData(CancellationToken inToken);
    Task<> downloadData(CancellationToken inToken);
    Task<> setAllMasterData(File inTables, File inTexts, CancellationToken inToken);
    Task<> setMasterData(File inTables, CancellationToken inToken);
    static void setTextMasterData(const JsonValue& inTexts);
    void callProgressCallBack(float inProgress) const;

    ProgressCallback m_progressCallBack;
    bool m_isCompleted = false;
};

}
