#pragma once

#include "Scripts/Battle/Driver/BattleHolder.h"
#include "Scripts/Battle/Driver/IBattleMap.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/Requests/FormFields.h"

namespace Engine {
class Animator;
}

namespace Morvek {

class BattleEffectBase;
class BattleEffectEndBattle;
class BattleEffectMemberContent;
class BattleEffectStartBattle;
class BattleTurnData;
struct BattleBattleApi;

using BattleEffectList = std::vector<Shared<BattleEffectBase>>;

// The half of the driver that knows the record: it asks the server for a battle, reads it, makes the effects that show
// it and loads what they need. Event drivers override the steps in which their battles differ.
class BattleJson : public BattleHolder {
    COMPONENT(BattleJson, BattleHolder)

public:
    enum class BattleTypeEnum { QuestMap, Practice, Other, Debug };
    static constexpr PartyNumber NO_PARTY {0};

    BattleJson();
    ~BattleJson() override;

    // Done when the replay has begun, not when it ends. Only some events name a party. A record that can't be read
    // fails it, and leaves the screen as it was.
    Task<> BeginBattle(int inFormationId, PartyNumber inParty = NO_PARTY);
    // The same with a decrypted record that is at hand.
    Task<> BeginBattle(JsonValue inRecord);

    // Every view of the replay is placed by one of these, and goes with the battle at the latest.
    GameObject& InstantiatePrefabToCanvas(GameObject& inPrefab) { return instantiate(inPrefab, *m_panelGO); }
    GameObject& InstantiatePrefabToBattlePanel(GameObject& inPrefab) { return instantiate(inPrefab, *m_battlePanelGO); }

    Ref<IBattleMap> QuestMapClass; // none while sparring and in stories
    BattleTypeEnum BattleType = BattleTypeEnum::QuestMap;
    bool IsMainTutorialAvailable = false;

    // ---- Of the present battle.
    Shared<BattleTurnData> BattleTurnDataClass;
    Shared<BattleEffectStartBattle> BattleEffectStartBattleClass;
    Shared<BattleEffectMemberContent> BattleEffectMemberContentClass;
    Shared<BattleEffectEndBattle> BattleEffectEndBattleClass;

protected:
    void onDestroy() override { resetBattleEffectList(); }

    // ---- The request. Returns its path.
    virtual std::string setRequestParameterData(FormFields& outFields, int inFormationId, PartyNumber inParty);

    // ---- The record, key by key.
    virtual void resetJsonData();
    virtual void setDataBeforeChooseJsonCategory() { }
    virtual void chooseJsonCategory(const std::string& inKey, const JsonValue& inValue);
    virtual void setupResultJson(const JsonValue& inResult) { m_jsonResult = inResult; }
    virtual void setupSceneJson(const JsonValue& inScenes);
    virtual void setupSceneAlbumJson(const JsonValue& inSceneIds);

    // ---- The effects, each step adding to m_battleEffectList (BattleJsonEffects.cpp).
    virtual void createBattleEffectList();
    virtual Shared<BattleTurnData> createBattleTurnData();
    virtual Shared<BattleEffectStartBattle> getStartBattleClass();
    virtual Shared<BattleEffectMemberContent> getMemberContentClass();
    void setTsurugiBonusExpSkillEffect();
    virtual void createBattleFlowBase();
    virtual void setPreEmptiveAttackEffect();
    virtual void setEnsenEffect();
    virtual void setHakujinsenEffect(bool inIsFirstTurn); // of the turn that BattleTurnDataClass is at
    void setEffectFox(int inSituation);                   // if that turn has texts for it
    virtual void resetBattleEffectList();

    // ---- Loading, and what follows.
    virtual void addAssetsForLoadingBundles(std::vector<Asset>& ioAssetList);
    virtual void startBattleAfterLoad() { }

    JsonValue m_allJsonData;
    JsonValue m_jsonResult, m_jsonFinish;
    bool m_areDropsCounted = false; // by a driver that gives them to the player itself
    std::shared_ptr<const BattleBattleApi> m_battleBattleApi;
    BattleEffectList m_battleEffectList;
    std::vector<std::string> m_saveBundleAssetList; // what only this battle has loaded
    // Views that have played. They stay hidden until the battle is over.
    std::vector<std::pair<Ref<Animator>, Ref<GameObject>>> m_battleEffectsDict;

private:
    Task<> prepare(Task<JsonValue> inRecord);
    Task<JsonValue> callApi(int inFormationId, PartyNumber inParty);
    void setDecryptedJsonData(JsonValue inRecord);
    void iterateThroughJsonData();
    Task<> loadEffects();
    GameObject& instantiate(GameObject& inPrefab, GameObject& inParent);

    std::vector<Ref<GameObject>> m_placedViews;
};

}
