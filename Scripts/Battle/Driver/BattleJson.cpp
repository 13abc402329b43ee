/*
 * Takes a battle from a request or a record at hand to a list of loaded effects, then hands over
 * to startBattleAfterLoad. Both ways to begin meet in prepare, which stores the record, walks its
 * keys, builds the effects and awaits their assets. That order is fixed, as each step reads what
 * the one before has left in the members. Placed views are collected in m_placedViews, so that
 * resetBattleEffectList can clear them with the effects.
 */
#include "Scripts/Battle/Driver/BattleJson.h"

#include "Scripts/Api/EncryptedReply.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/ServerApiParam.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectEndBattle.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"
#include "Scripts/Player/ConfManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Requests/RequestSpinner.h"

namespace Morvek {

VIEW(BattleJson)

namespace {

// Throws instead of falling back to 0, so a malformed number ends the start of the battle through
// the handler in prepare.
int wholeNumber(const JsonValue& inValue)
{
    const std::optional<int64_t> number = Strings::ToInteger(inValue.ToText());
    return number ? int(*number) : throw JsonException(Format("\"{}\" is no whole number", inValue.ToText()));
}

}

BattleJson::BattleJson() = default;
BattleJson::~BattleJson() = default;

Task<> BattleJson::BeginBattle(int inFormationId, PartyNumber inParty)
{
    return prepare(callApi(inFormationId, inParty));
}

Task<> BattleJson::BeginBattle(JsonValue inRecord)
{
    // A task that is already complete lets a record at hand take the same way as a request.
    const TaskSource<JsonValue> record;
    record.Set(std::move(inRecord));
    return prepare(record.Get());
}

Task<> BattleJson::prepare(Task<JsonValue> inRecord)
{
    m_battleEffectsDict.clear();
    IsBattle = true;
    try {
        // The lock lasts as long as the try block. It is released before the wait for the next
        // frame, and also when a step throws.
        const InputLock lock;
        setDecryptedJsonData(co_await std::move(inRecord));
        iterateThroughJsonData();
        co_await loadEffects();
    } catch (...) {
        // Reached from a failed request, an unreadable record or a failed load. The effects built
        // so far are dropped before the caller gets the exception.
        IsBattle = false;
        resetBattleEffectList();
        throw;
    }
    co_await NextFrame(DestroyToken());
    startBattleAfterLoad();
}

Task<JsonValue> BattleJson::callApi(int inFormationId, PartyNumber inParty)
{
    FormFields fields;
    const std::string path = setRequestParameterData(fields, inFormationId, inParty);
    const JsonValue reply = co_await RequestManager::Instance()->PostRequestAsync(path, DestroyToken(), fields);
    // The decrypted text is parsed anew, so prepare receives the record itself and not the reply
    // around it.
    co_return JsonValue::Parse(EncryptedReply::DecryptBattleJson(reply));
}

std::string BattleJson::setRequestParameterData(FormFields& outFields, int inFormationId, PartyNumber)
{
    outFields.emplace_back("formation_id", std::to_string(inFormationId));
    // The tutorial goes before BattleType. Of the types only Practice has a path of its own;
    // QuestMap, Other and Debug share the last one.
    if (IsMainTutorialAvailable)
        return ServerApiParam::TUTORIAL_BATTLE;
    return BattleType == BattleTypeEnum::Practice ? ServerApiParam::BATTLE_PRACTICEBATTLE
                                                  : ServerApiParam::BATTLE_BATTLE;
}

void BattleJson::setDecryptedJsonData(JsonValue inRecord)
{
    m_allJsonData = std::move(inRecord);
    // A new shared record is made for each battle, so whoever still holds the last one keeps it
    // unchanged.
    m_battleBattleApi = std::make_shared<BattleBattleApi>(EncryptedReply::ReadBattle(m_allJsonData));
    if (!QuestMapClass)
        return;
    QuestMapClass->SetInfoFoxList(m_battleBattleApi->info);
    QuestMapClass->SetBattleData(*m_battleBattleApi);
    if (IsMainTutorialAvailable)
        TutorialApiRepository::UpdateBattle(*m_battleBattleApi);
}

void BattleJson::iterateThroughJsonData()
{
    // Must come before the loop: a key that is absent from this record is never visited, and its
    // value from the last battle would remain.
    resetJsonData();
    setDataBeforeChooseJsonCategory();
    for (const auto& [key, value] : m_allJsonData.Entries())
        chooseJsonCategory(key, value);
    createBattleEffectList();
}

void BattleJson::resetJsonData()
{
    m_jsonResult = m_jsonFinish = {};
    m_areDropsCounted = false;
}

// Keys that aren't named here are passed over. The typed record has been read from the same JSON
// before this.
void BattleJson::chooseJsonCategory(const std::string& inKey, const JsonValue& inValue)
{
    if (inKey == "finish")
        m_jsonFinish = inValue;
    else if (inKey == "secretary_hp")
        PlayerData::Current().secretary_hp = wholeNumber(inValue);
    else if (inKey == "secretary_hp_max")
        PlayerData::Current().secretary_hp_max = wholeNumber(inValue);
    else if (inKey == "result")
        setupResultJson(inValue);
    else if (inKey == "scene")
        setupSceneJson(inValue);
    else if (inKey == "scene_album")
        setupSceneAlbumJson(inValue);
}

void BattleJson::setupSceneJson(const JsonValue& inScenes)
{
    // An empty list leaves the stored scenes as they are.
    if (inScenes.Count() > 0)
        ConfManager::SetHomePlayScenes(inScenes);
}

void BattleJson::setupSceneAlbumJson(const JsonValue& inSceneIds)
{
    if (inSceneIds.Count() > 0)
        ConfManager::SetOpenSceneIds(inSceneIds);
}

Task<> BattleJson::loadEffects()
{
    const RequestSpinner spinner;
    // The copy holds a share of each effect across the await. If the driver is destroyed
    // meanwhile, the reset empties m_battleEffectList, and the targets of the load would go with
    // it.
    const BattleEffectList effects = m_battleEffectList; // the assets are written into them
    std::vector<Asset> assets;
    addAssetsForLoadingBundles(assets);
    // Read before the next line moves the list away.
    m_saveBundleAssetList = AssetBundleManager::Instance()->GetAssetsToUnloadFromAssetList(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), DestroyToken());
}

void BattleJson::addAssetsForLoadingBundles(std::vector<Asset>& ioAssetList)
{
    for (const Shared<BattleEffectBase>& effect : m_battleEffectList)
        effect->SetAssetLoad(ioAssetList);
}

GameObject& BattleJson::instantiate(GameObject& inPrefab, GameObject& inParent)
{
    return *m_placedViews.emplace_back(&Clone(inPrefab, &inParent));
}

// Also runs after a start that failed halfway and when the driver is destroyed, so the effects may
// still be null.
void BattleJson::resetBattleEffectList()
{
    if (BattleEffectStartBattleClass)
        BattleEffectStartBattleClass->DestroyStartBattle();
    if (BattleEffectMemberContentClass)
        BattleEffectMemberContentClass->DestroyMemberContent();
    if (BattleEffectEndBattleClass)
        BattleEffectEndBattleClass->DestroyEndBattle();
    // The member is already empty while the loop runs, so another call doesn't destroy the same
    // views twice.
    for (const Ref<GameObject>& view : std::exchange(m_placedViews, {}))
        Destroy(view);
    BattleTurnDataClass = nullptr;
    BattleEffectStartBattleClass = nullptr;
    BattleEffectMemberContentClass = nullptr;
    BattleEffectEndBattleClass = nullptr;
    m_battleEffectList.clear();
}

}
