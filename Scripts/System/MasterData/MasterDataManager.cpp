/*
 * Fills the master tables and the localized texts. Initialize tries the copies on the device if
 * the preferences hold the same file name and language, and otherwise downloads both files. Either
 * way setAllMasterData puts the texts in place and then the tables, which a worker reads while the
 * frames go on. The preferences act as a seal on the copies: they are cleared before a download
 * and written again only after everything is loaded, so a load that breaks off leads to a new
 * download.
 */
#include "Scripts/System/MasterData/MasterDataManager.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/Sources/LoadedTermSource.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/MasterData/MasterTable.h"
#include "Scripts/MasterData/MasterTables.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Storage/GameDataManager.h"
#include "Scripts/System/Storage/MorvekRequestUtils.h"

namespace Morvek {

VIEW(MasterDataManager)

namespace {

// The tables in the order of loading, as far as a worker has read them.
struct Reading {
    std::shared_ptr<const JsonValue> file;
    std::vector<MasterTable*> tables;
    // Has its full size before the worker starts, so both sides can use different elements at the
    // same time.
    std::vector<std::shared_ptr<const MasterRows>> rows;
    // Rows below this index are finished and free to be taken; the worker writes only at the index
    // itself.
    std::atomic<size_t> count = 0;

    void Run()
    {
        for (const MasterTable* table : tables) {
            // The rows are stored before the count goes up, since the reader takes everything
            // below the count. If Read throws, the count stops at that table.
            rows[count] = table->Read(*file);
            ++count;
        }
    }
};

std::shared_ptr<Reading> makeReading(std::shared_ptr<const JsonValue> inFile)
{
    const auto reading = std::make_shared<Reading>(std::move(inFile));
    for (const auto* list : {&MasterTables::Default(), &MasterTables::Event()}) {
        for (const MasterTables::Getter table : *list)
            reading->tables.push_back(&table());
    }
    reading->rows.resize(reading->tables.size());
    return reading;
}

}

std::string& MasterDataManager::MasterDataHashFileName()
{
    static Static<std::string> s_name;
    return *s_name;
}

void MasterDataManager::SetMasterDataName(std::string inMasterDataHashName)
{
    MasterDataHashFileName() = std::move(inMasterDataHashName);
}

Task<> MasterDataManager::Initialize(ProgressCallback inProgressCallback, CancellationToken inToken)
{
    if (m_isCompleted)
        co_return;
    // Either the caller's token or the end of this component stops the load.
    const CancellationSource source {inToken, DestroyToken()};
    const CancellationToken token = source.Token();
    m_progressCallBack = std::move(inProgressCallback);

    const bool isLoaded = isStoredDataCurrent() && co_await loadStoredData(token);
    if (!isLoaded)
        co_await downloadData(token);
    // Not reached when something throws, so a later call tries again.
    m_isCompleted = true;
}

Task<bool> MasterDataManager::loadStoredData(CancellationToken inToken)
{
    File tables = co_await loadMasterData(GetMasterDataKeyName(GameDataManager::SAVE_KEY_NAME_MASTERDATA));
    File texts = co_await loadMasterData(GetMasterDataKeyName(GameDataManager::SAVE_KEY_NAME_TEXT_MASTERDATA));
    // Reading the copies takes no token, so a cancellation during it shows only here.
    inToken.ThrowIfCancelled();
    if (!tables || !texts)
        co_return false;
    try {
        // Only data that doesn't fit leads to a download; a cancellation goes on to the caller.
        co_await setAllMasterData(std::move(tables), std::move(texts), inToken);
    } catch (const MasterDataError& error) {
        Log::Warning(Format("The stored master data doesn't fit and will be fetched again: {}", error.what()));
        co_return false;
    }
    co_return true;
}

Task<> MasterDataManager::downloadData(CancellationToken inToken)
{
    // The copies are replaced one after the other, and may not fit: until all is loaded, they belong to no name.
    forgetStoredData();
    auto [tables, texts] = co_await AssetBundleManager::Instance()->MasterDataLoad(MasterDataHashFileName(), inToken);
    if (!tables.IsObject() || !texts.IsObject())
        throw std::runtime_error("The master data could not be downloaded");
    co_await setAllMasterData(std::make_shared<JsonValue>(std::move(tables)),
                              std::make_shared<JsonValue>(std::move(texts)), inToken);
    rememberStoredData();
}

const char* MasterDataManager::getMasterDataBinKey() { return PlayerPrefsKeyData::LOADING_MASTERDATA_BIN; }

const char* MasterDataManager::getMasterDataLanguageCodeKey()
{
    return PlayerPrefsKeyData::LOADING_MASTERDATA_LANGUAGE_CODE;
}

bool MasterDataManager::isStoredDataCurrent()
{
    // A change of language makes the copies stale even under the same name, since the texts are
    // loaded for one language.
    return SaveUtill::GetString(getMasterDataBinKey(), {}) == MasterDataHashFileName()
        && SaveUtill::GetString(getMasterDataLanguageCodeKey(), {}) == Localization::CurrentLanguageCode();
}

void MasterDataManager::forgetStoredData()
{
    SaveUtill::Delete(getMasterDataBinKey());
    SaveUtill::Delete(getMasterDataLanguageCodeKey());
    SaveUtill::SaveNow();
}

void MasterDataManager::rememberStoredData()
{
    SaveUtill::SetString(getMasterDataBinKey(), MasterDataHashFileName());
    SaveUtill::SetString(getMasterDataLanguageCodeKey(), Localization::CurrentLanguageCode());
    SaveUtill::Save();
}

Task<MasterDataManager::File> MasterDataManager::loadMasterData(std::string inKey)
{
    const auto file = std::make_shared<JsonValue>();
    try {
        std::optional<Bytes> copy = GameDataManager::LoadBinaryData(inKey);
        if (!copy)
            co_return nullptr;
        // The worker owns the bytes and shares the result, which isn't looked at here until the
        // wait is over.
        co_await RunOnWorker([file, copy = std::move(*copy)] {
            *file = JsonValue::Parse(MorvekRequestUtils::DecompressAndDecryptResponse(copy));
        });
    } catch (const std::runtime_error& failure) {
        Log::Warning(Format("The stored master data is damaged and will be fetched again: {}", failure.what()));
        co_return nullptr;
    }
    // A copy that parses but has another root, such as a list, counts as damaged too.
    co_return file->IsObject() ? file : nullptr;
}

Task<> MasterDataManager::setAllMasterData(File inTables, File inTexts, CancellationToken inToken)
{
    // A text table of the wrong type throws here, before a master table has been changed.
    setTextMasterData(*inTexts);
    callProgressCallBack(0);
    co_await setMasterData(std::move(inTables), inToken);
    callProgressCallBack(1);
    co_await NextFrame(inToken);
}

// A worker reads the tables, since a frame has no time for that; each is put in place as soon as it is whole.
Task<> MasterDataManager::setMasterData(File inTables, CancellationToken inToken)
{
    // Shared with the worker, which may still be reading when a cancelled wait ends this
    // coroutine.
    const std::shared_ptr<Reading> reading = makeReading(std::move(inTables));
    const Task<> work = RunOnWorker([reading] { reading->Run(); });
    double nextUpdateTime = Time::Now() + SAKURA_UPDATE_TIME;
    for (size_t loadCount = 0; loadCount < reading->tables.size();) {
        // Asked before the rows are taken, not after: if the worker finished between the inner
        // loop and the question, the break would leave out its last tables.
        const bool isOver = work.IsDone();
        for (; loadCount < reading->count; ++loadCount)
            reading->tables[loadCount]->Take(reading->rows[loadCount]);
        if (isOver) {
            // The work is over, so this only passes on an exception of the worker.
            co_await work;
            break;
        }
        if (Time::Now() >= nextUpdateTime) {
            // With 30 of 120 tables in place this reports 0.25.
            callProgressCallBack(float(loadCount) / float(reading->tables.size()));
            nextUpdateTime = Time::Now() + SAKURA_UPDATE_TIME;
        }
        co_await NextFrame(inToken);
    }
}

void MasterDataManager::setTextMasterData(const JsonValue& inTexts)
{
    if (!inTexts.Contains(TEXT_MASTER_NAME))
        return;
    const JsonValue& terms = inTexts[TEXT_MASTER_NAME];
    if (!terms.IsText())
        throw MasterDataError(TEXT_MASTER_NAME, 0, {}, "the table is no text");
    static Static<std::string> s_sourceName;
    const std::string name = std::filesystem::path(MasterDataHashFileName()).stem();
    // Made before the old source is removed, so a failure here leaves the old texts in use.
    const auto source =
        LoadedTermSource::FromCsv(name, terms.Text(), Localization::CurrentLanguageName(), CsvHeaderMode::NoHeader);
    // The texts of an earlier load would be asked first.
    Localization::RemoveTermSource(*s_sourceName);
    *s_sourceName = source->Name();
    Localization::AddTermSource(source);
}

void MasterDataManager::callProgressCallBack(float inProgress) const
{
    // Empty when Initialize was called without a callback.
    if (m_progressCallBack)
        m_progressCallBack(inProgress);
}

std::string MasterDataManager::GetMasterDataKeyName(std::string_view inFileName)
{
    // The same file name gives the same 64 hex digits each time, so saving, loading and deleting
    // meet at one key.
    return Sha256::HexOf(AsBytes(inFileName));
}

bool MasterDataManager::SaveMasterData(std::string_view inKey, BytesView inValue)
{
    // An empty key gives false, and the storage isn't asked.
    return !inKey.empty() && GameDataManager::Save(inKey, inValue);
}

void MasterDataManager::DeleteMasterData(std::string_view inKey)
{
    if (!inKey.empty())
        GameDataManager::Delete(inKey);
}

void MasterDataManager::ClearAllMasterData()
{
    DeleteMasterData(GetMasterDataKeyName(GameDataManager::SAVE_KEY_NAME_MASTERDATA));
    DeleteMasterData(GetMasterDataKeyName(GameDataManager::SAVE_KEY_NAME_TEXT_MASTERDATA));
    forgetStoredData();
}

}
