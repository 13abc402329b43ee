#pragma once

#include "Scripts/Base/Engine.h"

namespace Engine {
class Object;
class Sprite;
}

namespace Morvek {

// What a sword's condition means, and where its pictures and voices lie. The server keeps the values; these rules
// carry them on to the present moment.
class SwordData {
public:
    enum class SwordStatusEnum {
        None = -1,
        Normal = 0,
        Repair = 1,
        Leave = 2, // on its training journey
        Conquest = 3,
        Quest = 4,
        Temporary = 5,
        Unknown = 6,
        NotSally = 7,
    };
    static bool CheckSwordUnavailable(SwordStatusEnum inStatus);

    // ---- Injury: a level from NONE to DEATH, by how many of the hit points are left.
    static constexpr int NONE = 0;
    static constexpr int MINOR_INJURY = 1;
    static constexpr int MEDIUM_INJURY = 2;
    static constexpr int SERIOUS_INJURY = 3;
    static constexpr int DEATH = 4;
    static constexpr float NO_INJURY = -1;
    static constexpr float NO_INJURY_PERCENTAGE = 1;
    static constexpr float MINOR_INJURY_PERCENTAGE = 0.9f; // below it
    static constexpr float MEDIUM_INJURY_PERCENTAGE = 0.65f;
    static constexpr float SERIOUS_INJURY_PERCENTAGE = 0.31f;
    static constexpr float DEATH_PERCENTAGE = 0;

    static int GetInjury(int inHp, int inHpMax);
    static int DamageCheck(int inHp, int inHpMax); // one less: -1 for none
    static bool CheckIsMediumInjuryOrMore(int inHp, int inHpMax);
    static const std::string& GetInjuryText(int inInjury);

    // ---- Fatigue: higher is better. A tired sword recovers a point a minute up to FATIGUE_NORMAL, unless its party is
    // on an expedition; a burnt-out one is at 0 until its time has come.
    static constexpr int FATIGUE_GREAT = 100;
    static constexpr int FATIGUE_HIGH = 80;
    static constexpr int FATIGUE_NORMAL = 49;
    static constexpr int FATIGUE_ORANGE = 19;
    static constexpr int FATIGUE_RED = 9;
    static constexpr int FATIGUE_RECOVER_MINUTES = 1;
    static constexpr int FATIGUE_RECOVER_COUNT = 1;
    static constexpr int BURNOUT_STATUS_NONE = 0;
    static constexpr int BURNOUT_STATUS_BEFORE = 1;
    static constexpr int BURNOUT_STATUS_BURNOUT = 2;
    static constexpr int BURNOUT_RECOVER_MINUTES = 360;

    enum class FatigueType { Great, High, Normal, Orange, Red, BurnoutBefore, Burnout };
    // What the server said last of a sword, and the status of the party that it is in.
    struct Fatigue {
        int fatigue = 0;
        std::string_view recoveredAt; // from when recovery counts
        int burnoutStatus = BURNOUT_STATUS_NONE;
        std::string_view burnoutRecoveryAt;
        int partyStatus = 0;
    };

    static bool CanFatigueRecovery(const Fatigue& inFatigue);
    static bool CanBurnoutRecovery(int inPartyStatus);
    static bool CanFatigueOrBurnoutRecovery(const Fatigue& inFatigue);
    static bool isBurnoutRecovered(const Fatigue& inFatigue); // the time of its recovery has come
    static bool IsBurnout(const Fatigue& inFatigue);
    static int GetFatigueRecover(const Fatigue& inFatigue); // the fatigue now
    static FatigueType GetFatigueType(const Fatigue& inFatigue);
    static FatigueType getFatigueType(int inFatigue); // by the value alone
    static const std::string& GetFatigueTypeText(FatigueType inType);
    static float GetFatigueFill(int inFatigue) { return float(inFatigue) / 100; }
    static std::string GetFatigueRatioText(int inFatigue);
    // Below 0 when it was reached already.
    static std::chrono::milliseconds GetFatigueRecoverRemainTime(const Fatigue& inFatigue);
    static std::chrono::milliseconds GetBurnoutRecoverRemainTime(const Fatigue& inFatigue);
    static float GetBurnoutRecoverRemainTimeFill(const Fatigue& inFatigue);

    static constexpr int CONDITION_NONE = 0;
    static constexpr int CONDITION_STUN = 1;
    static constexpr int PROTECTION_INACTIVE = 0;
    static constexpr int PROTECTION_ACTIVE = 1;
    static constexpr int PROTECTION_ACTIVE_FAVORITE = 2;
    static std::string GetPartySlotText(std::string_view inParty, std::string_view inSlot, bool inIsVertical);

    // ---- Ids.
    static constexpr int NORMAL_SWORD_ID_BASE = 10000;
    static constexpr int SPECIAL_SWORD_START_ID = 90000;
    static constexpr int ENEMY_START_ID = 100000;
    static constexpr int MAX_EQUIP_SLOT_COUNT = 4;
    static bool GetIsNormalSword(int inId) { return inId < NORMAL_SWORD_ID_BASE; }
    static bool GetIsSpecialSword(int inId) { return inId > SPECIAL_SWORD_START_ID && inId < ENEMY_START_ID; }
    static std::string GetStringId(int inId); // "000012"

    // ---- Pictures: their names, and the paths that hold them.
    static constexpr const char* PREFAB_COMMON_BATTLE = "Battle";
    static constexpr const char* PREFAB_COMMON_BREAK = "Break";
    static constexpr const char* PREFAB_COMMON_INJURY = "Injury";
    static constexpr const char* PREFAB_COMMON_NORMAL = "Normal";
    static constexpr const char* PREFAB_COMMON_SERIOUS = "Serious";
    static constexpr const char* PREFAB_COMMON_WORK = "Work";
    static constexpr const char* PREFAB_COMMON_YUKATA = "Yukata";
    static constexpr const char* SPRITE_TALK_BATTLE = "Battle";
    static constexpr const char* SPRITE_TALK_CUTIN = "Cutin";
    static constexpr const char* SPRITE_TALK_INJURY = "Injury";
    static constexpr const char* SPRITE_TALK_KNEEL = "Kneel";
    static constexpr const char* SPRITE_TALK_NORMAL = "Normal";
    static constexpr const char* SPRITE_TALK_NORMAL_SHADOW = "NormalShadow";
    static constexpr const char* SPRITE_TALK_SERIOUS = "Serious";
    static constexpr const char* SPRITE_TALK_SERIOUS_GLOW = "SeriousGlow";
    static constexpr const char* SPRITE_TALK_WORK = "Work";
    static constexpr const char* SPRITE_FURNITURE_YUKATA = "Yukata";
    static constexpr const char* SPRITE_FURNITURE = "Furniture";
    static constexpr const char* CARD_NORMAL = "Normal";
    static constexpr const char* CARD_INJURY = "Injury";

    static constexpr int CLOTHES_TYPE_NORMAL = 1;
    static constexpr int CLOTHES_TYPE_WORK = 2;
    static constexpr int CLOTHES_TYPE_YUKATA = 3;
    static constexpr int CLOTHES_TYPE_BATTLE = 4;

    static constexpr int IMAGE_FLG_SHEATHE = 1;
    static constexpr int IMAGE_FLG_DRAW = 2;
    static constexpr int IMAGE_FLG_BREAK = 4;
    static constexpr int IMAGE_FLG_EARNEST = 8;
    static constexpr int IMAGE_FLG_PRIVATE = 16;
    static constexpr int IMAGE_FLG_YUKATA = 32;
    static bool IsSwordImageUnlocked(int inUnlocked, int inImageFlg) { return (inUnlocked & inImageFlg) > 0; }

    // A voice actor whose name holds one of these is written in the special font, which has them.
    enum class VoiceActorFontType { General, Special };
    static constexpr std::array<std::string_view, 2> SPECIAL_VOICE_ACTOR_TEXT_LIST {"榊", "樽"};

    static constexpr std::string_view CHARACTER_FOLDER_PATH = "Morvek/Assetbundle/Common/Characters/";
    static constexpr std::string_view SWORD_PATH = "Morvek/Assetbundle/Common/Characters/Swords/";
    static constexpr std::string_view ENEMY_PATH = "Morvek/Assetbundle/Common/Characters/Enemies/";
    static constexpr std::string_view PORTRAIT_PATH = "Morvek/Assetbundle/Common/Characters/Portrait/";

    static std::string GetSwordFolderPath(int inId);
    static std::string GetAlbumSpPrefabPath(int inId, std::string_view inName);
    static std::string GetAlbumWebGLSpritePath(int inId, std::string_view inName);
    static std::string GetAlbumWebGLPrefabPath(int inId, std::string_view inName);
    static std::string GetTwoSwordPrefabPath(int inId, std::string_view inName);
    static std::string GetOneOnOneSpritePath(int inId);
    static std::string GetCardPath(int inId, std::string_view inCardType);
    static std::string GetCardNamePath(int inId);
    static std::string GetPrefabPath(int inId, std::string_view inName);
    static std::string GetSpritePath(int inId, std::string_view inName);
    static std::string GetCrestPath(int inId);
    static std::string GetFurnitureSpritePath(int inId, std::string_view inName);
    static std::string GetIconAtlasPath(int inId);
    static std::string GetPortraitPath(int inId); // 25 swords share an atlas
    static std::string GetSDSpritePath(int inId);
    static std::string GetPinSpritePath(int inId);
    static std::string GetMedalSpritePath(int inBaseId, int inRank);
    static std::string GetMedalFolderPath(int inId);
    static Sprite* GetSpriteFromAsset(Object* inAsset); // none when it is anything else

    // How much of the way to the next level the experience makes.
    static float GetExpLength(int inSwordId, int inLevel, int64_t inExp);
    // System/AssetBundleManager/Paths/VoicePathUtil.cpp
    static std::string GetVoicePath(std::string_view inFolder, int inSwordId, int inCategory, int inType);
    static bool CheckVoiceExistInMaster(int inSwordId, int inCategory, int inType);
};

}
