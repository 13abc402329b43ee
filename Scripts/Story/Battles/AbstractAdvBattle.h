#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Story/Script/AdvEntry.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

class BattleBase;
class BattleEffectBase;
class BattleEffectMemberContent;
class BattleEffectStartBattle;
class BattleTurnData;

// A battle whose course belongs to a story. It makes up a record from the script and the player's first party, and
// replays it with the ordinary effects; the server hears nothing of it. The script's "raid_battle" entries name its
// steps in "state": "initialize" first, then "battle_start", "battle_start_hakujinsen" and those of each battle.
class AbstractAdvBattle : public Component {
    COMPONENT(AbstractAdvBattle, Component)

public:
    static constexpr int SELKARAN_SWORD_ID = 3; // who strikes from outside the battle

    AbstractAdvBattle();
    ~AbstractAdvBattle() override;

    // With the whole script, to which the caller has added the server's "party", "sword" and "equip".
    void Initialize(JsonValue inFullJson) { m_fullJson = std::move(inFullJson); }
    // Once for each such effect of the script. A step that the battle doesn't know does nothing.
    virtual Task<> PlayEffect(AdvEntry inEntry, CancellationToken inToken);

protected:
    using Member = ControllerBattle::RPlayerBase::RParty;
    using Members = std::vector<Member>;
    using Attacks = std::vector<BattleBattleApi::RBattle::RAttacks>;

    struct Attack {
        int damage = 0;
        bool isFullDamage = false; // kills enemies, and leaves anybody else at 1 and out of the line
        bool isPlayerAttacker = true;
        bool isCompanion = false, isResurrection = false, isBossAttack = false;
        bool isEnemyDefeat = false, isSelkaranSlash = false;
        std::optional<int> turnPosition; // to which the player's side drives the defenders; none: they stay
    };

    // ---- Making the record.
    virtual int turnAmount() const { return 1; }
    virtual Members setupPartyData(AdvEntry inData) = 0;
    virtual Attacks setupBattleData(const Members& inPlayers, const Members& inEnemies, int inBattleTurn) = 0;
    virtual void bundleLoad(std::vector<Asset>& ioAssetList);

    const JsonValue::Members& partySlots() const { return m_fullJson["party"]["1"]["slot"].Entries(); }
    std::optional<Member> swordIn(const JsonValue& inSlot, int inPartyOrder) const; // none for an empty slot
    Member makeMember(const JsonValue& inSword, int inPartyOrder) const;
    static Members normalSwordsOf(Members inMembers);
    static void createAttack(Attacks& ioAttacks, const Member& inAttacker, const Members& inDefenders,
                             const Attack& inAttack);

    // ---- Playing it. All of these throw in limited mode.
    BattleBase& view() const;
    BattleEffectMemberContent& lineUp() const;
    Task<> playBattleEffect(Shared<BattleEffectBase> inEffect, CancellationToken inToken);
    Task<> playTurn(int inBattleTurn, CancellationToken inToken);
    static Task<> waitForVoice(CancellationToken inToken); // not for long, since none may come

    JsonValue m_fullJson;
    bool m_isLimitedLoad = false; // in the scenes that "limited_load" names, nothing of the battle itself is made
    Shared<BattleTurnData> m_battleTurnData;

private:
    Task<> initialize(AdvEntry inData, CancellationToken inToken);
    JsonValue createRecord(AdvEntry inData);
    void createEffects(const JsonValue& inRecord);
    void placeView(GameObject& inPrefab);
    Task<> startBattle(CancellationToken inToken);

    Ref<BattleBase> m_battleBase;
    Shared<BattleEffectMemberContent> m_battleEffectMemberContent;
    Shared<BattleEffectStartBattle> m_battleEffectStartBattle;
    Shared<BattleEffectBase> m_hakujinsenStart;
    std::map<int, std::vector<Shared<BattleEffectBase>>> m_battleFirstEffectList; // by turn
};

}
