#pragma once

#include "Engine/Core/Maybe.h"
#include "Engine/Core/OrderedMap.h"
#include "Engine/Data/DateTime.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Player/CostumeSettingData.h"
#include "Scripts/Player/OpeningMovieData.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/Sortie/BattleSettingClass.h"
#include "Scripts/Records/Rows/RLoginBonus.h"
#include "Scripts/Records/Rows/RNews.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

class KneelBaseData;
class SwordPartyData;
struct HomeIndexApi;
struct HomeStartUpApi;
struct IUserParam;
struct LoginStartApi;
struct RCurrency;
struct RResource;
struct RSword;
struct SwordSecretaryApi;

enum class SallyType { Normal, Event, ParallelPast };

// What the player has chosen last. He finds it again after a return to the title, if it is the same castle that logs
// in. The device also keeps the map of his last sortie, for when the game has been closed.
struct LastChoices {
    std::string ChoosingUID;
    int SelectEpisodeId = 0, SelectFieldId = 0;
    int SelectParallelPastEpisodeId = 0, SelectParallelPastFieldId = 0;
    int SelectEventBaseFieldId = 1;
    int PracticeSelectedPartyId = 0; // from 0
};

// The player's state in the running game. It holds no authority: every value comes from a reply of the server, from
// a stored preference or from a screen that has just asked the server.
class PlayerData : public LastChoices {
public:
    static PlayerData& Current();

    PlayerData();
    ~PlayerData();

    // ---- Account.
    std::string UID;            // the user id, empty before the login
    std::string userId, passwd; // what the device logs in with
    std::string clientVersion;
    std::string WebGLVersion;
    bool isVerup = false;     // the application must be updated
    bool isCooperate = false; // linked with another platform's account
    bool isLogined = false;
    bool isGamePlay = false;
    DateTime ServerTime; // of the last reply; it stands still between replies, unlike the game clock
    std::shared_ptr<const Morvek::LoginStartApi> LoginStartApi; // the whole reply, for what isn't copied here

    // ---- Profile.
    std::string UserName;
    std::string CastleName;
    int level = 0;
    int exp = 0;
    int tutorial = 0;                               // the highest step of the main tutorial that was reached
    std::string createdPlayer, originCreatedPlayer; // in Japan time
    bool IsUserNameRegistered() const { return !UserName.empty(); }
    bool IsCastleNameRegistered() const { return !CastleName.empty(); }
    void UpdateCastleName(std::string inCastleName) { CastleName = std::move(inCastleName); }
    void UpdateLevel(int inLevel, int inExp);
    const Observable<Unit>& OnLevelUpdateObservable() const { return *m_onLevelUpdateSubject; }

    // ---- Currency and resources. Those who watch are told after each update, and read the values here.
    int money = 0;
    int Point = 0, FreePoint = 0;
    int TotalPoint() const { return Point + FreePoint; }
    int bill = 0, charcoal = 0, steel = 0, coolant = 0, file = 0;
    void UpdatePurchase(const RCurrency& inCurrency);
    void UpdateResourceNum(const RResource& inResource);
    void UpdateResourceNum(const JsonValue& inReply); // its member "resource"
    const Observable<Unit>& OnPurchaseAsObservable() const { return *m_onPurchaseSubject; }
    const Observable<Unit>& OnResourceUpdateObservable() const { return *m_onResourceUpdateSubject; }

    // ---- Limits.
    int ForgeSlot = 0, RepairSlot = 0;
    int MaxSword = 0, MaxEquip = 0, MaxArtifact = 0;
    int max_party = 0;
    void UpdateUserParam(const IUserParam& inParam);

    // ---- Swords, equipment, parties and artifacts. None before the login.
    Maybe<Morvek::SwordPartyData> SwordPartyData;
    bool IsAutoFatigueRecover = false;

    // ---- The secretary, who is at home.
    int secretary = 0; // the sword's id
    int secretary_serial_id = 0;
    int secretary_hp = 0, secretary_hp_max = 0;
    int secretary_bgm_id = 0;
    bool secretary_bgm_flg = false;
    uint64_t secretary_special_voice_status = 0; // bits of FalroLevelData
    int ClothesType = 0;
    OrderedMap<int, CostumeSettingData> CostumeDic; // by clothes type
    bool IsVisibleFirstSword = false;
    int ProduceErrorCount = 0;
    void SetSecretaryApi(const SwordSecretaryApi& inReply); // somebody else is it now
    // Nothing for any other sword.
    void UpdateSecretary(const RSword& inSword);
    void UpdateSecretarysHealth(int inSerialId, int inHp, int inHpMax);
    void EndRepair(int inSerialId); // no reply carries the sword that is well again
    void SetCostume(const OrderedMap<int, RCostume>& inCostumes);
    std::string GetClothesAssetPathName() const;
    bool CanPlayIdleVoice() const { return m_canPlayIdleVoice; }
    void SetCanPlayIdleVoice(bool inCanPlay);

    // ---- The room.
    OrderedMap<int, bool> furniture; // owned, and whether it is set
    int furniture_id = 0;            // what is seen now; a raid may replace the player's own choice
    void SetFurnitureId(int inFurnitureId);

    // ---- Home.
    int MissionCount = 0;
    int ReceiveBoxCount = 0;
    std::vector<RNews> NewsList; // the newest reply's first
    std::vector<RLoginStampBonus> login_stamp_bonus;
    std::string ServiceAnnounceBanner;
    bool IsWelcomeBack = false;
    bool IsTradeOpen = false;
    bool IsArtifactOpen = false;
    bool alreadyHomeOpenFast = false; // false again after each login
    int LimitedExchangeId = 0;
    bool HasHomeModalContents() const { return !NewsList.empty() || !login_stamp_bonus.empty(); }
    void ClearNewsList();

    // ---- The title screen.
    std::vector<OpeningMovieData> OpeningMovie;
    std::string Copyright;
    bool movieFirst = false;
    bool IsServiceAnniversaryTerm = false;
    Maybe<REventBonus> event_bonus;
    Maybe<RAnniversaryEffect> AnniversaryEffectData;
    std::shared_ptr<const KneelBaseData> KneelData;
    void SetCopyright(std::string inCopyright) { Copyright = std::move(inCopyright); }

    // ---- Sorties: what is chosen, or running.
    int EventId = 0; // of the running event, 0 for none
    SallyType m_sallyType = SallyType::Normal;
    int SelectEventFieldId = 1;
    int event_layer_num = 0;
    int QuestTopSelectedPartyId = 0; // from 1
    PartyPlace QuestTopParty() const { return PartyNumber(QuestTopSelectedPartyId).Place(); }
    PartyPlace PracticeParty() const { return PartyPlace(PracticeSelectedPartyId); }
    bool CanWeReturnToEvent = false, CanWeReturnToParallelPast = false;
    Maybe<BattleSettingClass> BattleSetting; // none before the login
    void SetSallyType(SallyType inSallyType) { m_sallyType = inSallyType; }
    void SetNormalEpisodeAndFieldId(int inEpisodeId, int inFieldId);
    void SetParallelPastEpisodeAndFieldId(int inEpisodeId, int inFieldId);
    void SetEventFieldId(int inFieldId) { SelectEventFieldId = inFieldId; }
    void SetEventBaseFieldId(int inBaseFieldId) { SelectEventBaseFieldId = inBaseFieldId; }
    void SetEventLayerId(int inLayerId) { event_layer_num = inLayerId; }
    void SetQuestTopPartyNo(PartyNumber inParty); // kept on the device
    bool IsEvent() const { return EventId > 0; }
    bool IsSelectEventSally() const { return m_sallyType == SallyType::Event; }
    bool IsSelectTegataEventSally() const;
    bool IsParallelPastSally() const { return m_sallyType == SallyType::ParallelPast; }
    bool IsSelectedEpisodeAndField(SallyType inSallyType) const;
    bool IsAnyReturn() const { return CanWeReturnToEvent || CanWeReturnToParallelPast; }

    // ---- The raid, which can force a battle and lock the room.
    int RaidForceBattleStatus = 0;
    bool IsRaidBattle = false, IsRescueSelkaran = false, IsLastBossBattle = false;
    bool IsRaidSelkaranLock = false;
    int SelectSwordBaseId = 0;
    bool IsForceBattle() const { return RaidForceBattleStatus > 0; }
    bool IsSpecialSituationInHome() const { return !IsRaidBattle && IsRaidSelkaranLock; }

    // ---- Whole replies.
    void SetLoginStartData(std::shared_ptr<const Morvek::LoginStartApi> inLoginStartApi);
    void SetLoginData(); // what needs the master data
    void SetHomeStartUpApi(const HomeStartUpApi& inHomeStartUpApi);
    void SetHomeIndexApi(const HomeIndexApi& inHomeIndexApi);

    void Reset(); // back to the title, as if the game had just been opened

private:
    PlayerData& operator=(PlayerData&& ioOther);
    void setFurniture(const Morvek::LoginStartApi& inLoginStartApi);
    void setHomeNews(std::vector<RNews> inNews);
    void SetRaidFlags(const HomeIndexApi& inHomeIndexApi);
    void setKneelData();

    std::unique_ptr<Subject<>> m_onLevelUpdateSubject = std::make_unique<Subject<>>();
    std::unique_ptr<Subject<>> m_onPurchaseSubject = std::make_unique<Subject<>>();
    std::unique_ptr<Subject<>> m_onResourceUpdateSubject = std::make_unique<Subject<>>();
    bool m_canPlayIdleVoice;
    int m_originallyFurnitureId = 0;
};

}
