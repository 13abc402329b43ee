#pragma once

#include "Scripts/Base/Localization/TermKey.h"

namespace Morvek {

// Numbers that maps, battles and results share; the server writes them.
class BattleData {
public:
    enum class Rank { Duel = 1, S, A, B, C, Lose };

    // ---- Squares of the map, by category.
    static constexpr int TILE_UNREACHED = 0;
    static constexpr int TILE_ITEM = 1;
    static constexpr int TILE_ENEMY = 2;
    static constexpr int TILE_BOSS = 3;
    static constexpr int TILE_SPECIAL = 4;
    static constexpr int TILE_CARD = 4;
    static constexpr int TILE_NOTHING = 5;
    static constexpr int TILE_KEY = 6;
    static constexpr int TILE_RANDOM = 6;
    static constexpr int TILE_CHANGE_MAP = 7;
    static constexpr int TILE_SHORTCUT = 8;
    static constexpr int TILE_HP_RESTORATION = 9;
    static constexpr int TILE_EXP_UP = 10;
    static constexpr int TILE_ACTION_RESTORATION = 11;
    static constexpr int TILE_MIDDLE_BOSS = 12;
    static constexpr int TILE_MIDDLE_BOSS_NOT_SAVE = 13;
    static constexpr int TILE_INTERRUPT = 14;
    static constexpr int TILE_CATEGORY_TAG_ENEMY = 15;
    static constexpr int TILE_TRAP = 16;
    static constexpr int TILE_ENEMY_TRIGGER_BOSS = 17;
    static constexpr int TILE_RESEARCHED = 18;
    static constexpr int TILE_MINE_ALL_RESEARCHED_BOSS = 19;
    static constexpr int TILE_START = 20;
    static constexpr int TILE_DARK_GATE = 21;
    static constexpr int TILE_LANTERN = 22;
    static constexpr int TILE_YAGURA_BOSS = 23;
    static constexpr int TILE_DARK_GOAL = 24;
    static constexpr int TILE_BATTLE_FLAG = 25;
    static constexpr int TILE_CANNON = 26;
    static constexpr int TILE_ADVANCE = 27;
    static constexpr int TILE_NEXT_STAGE = 28;
    static constexpr int TILE_PARALLEL_PAST_BOSS = 29;
    static constexpr int TILE_PARALLEL_PAST_NOTHING = 30;

    static int ReplaceCategoryId(int inCategory);       // the one that a special square is drawn as
    static bool CheckIconViewCategory(int inCategory);  // a sword shows its delight, and what was found
    static bool CheckVoicePlayCategory(int inCategory); // and says so
    static bool IsBossOrMiddleBossSquare(int inCategory);
    static const std::map<int, TermKey> SquareCategoryNameDict; // only special ones have a name

    static constexpr int FOX_DEPARTURE = 1;
    static constexpr int FOX_SQUARE = 2;
    static constexpr int FOX_BATTLE_START = 3;
    static constexpr int FOX_BATTLE_END = 4;

    // ---- Battles.
    enum class FormationIdEnum { UNKNOWN, GYORIN, KAKUYOKU, HOU, OUTAI, GANKOU, GYAKKOU };
    static std::string_view GetFormationNameImageFileName(FormationIdEnum inFormation); // empty for an unknown one

    // What a turn shows: bits.
    enum TurnEffectFlag : int64_t {
        NONE = 0,
        Arrow = 1,
        Gun = 2,
        Stone = 4,
        KiwameSword = 8,
        NormalAttack = 16,
        Critical = 32,
        Serious = 64,
        OneOnOne = 128,
        TwoSwordsAttack = 256,
        KiwameShortSword = 512,
        KiwameLargeSword = 1024,
        KiwameSpear = 2048,
        Tsurugi = 4096,
        SwordScratch = 8192,
        SwordBreak = 16384,
        Resurrection = 32768,
        Bean = 65536,
        KiwameHalberd = 131072,
        StunRelease = 262144,
        StartPreEmptiveAttack = 524288,
        StartWaterBattle = 1048576,
        StartEnsen = 2097152,
        StartHakujinsen = 4194304,
        KiwameLongSword = 8388608,
        Support = 16777216,
        Companion = 33554432,
        RaidResurrectTeam = 67108864,
        RaidBossAttack = 134217728,
        RaidEnemyDefeat = 268435456,
        RaidSelkaranSlash = 536870912,
        TsurugiBonusExp = 1073741824,
    };

    // How a fighter stands. From 4 on, SwordData counts otherwise.
    static constexpr int NOTHING = 0;
    static constexpr int MINOR_INJURY = 1;
    static constexpr int MEDIUM_INJURY = 2;
    static constexpr int SERIOUS_INJURY = 3;
    static constexpr int DEFEATED = 4;
    static constexpr int DEATH = 5;
    static constexpr int PROTECTIVE_AMULET = 6; // saved by it
    static constexpr int RESURRECTING_AMULET = 7;

    static constexpr int PARTY_MAX_CHARACTER_NUM = 6;
    static constexpr int EQUIP_MAX_NUM = 3;
    static constexpr float ATTACK_MOVE_DISTANCE = 7;
    static constexpr float THUMBNAIL_MOVE_DISTANCE = 100;
    static constexpr float THUMBNAIL_DEATH_MOVE_DISTANCE = 108;
    static constexpr int THUMBNAIL_POS_DEFAULT = 0;
    static constexpr int THUMBNAIL_POS_OVER = 5;
    static constexpr int THUMBNAIL_POS_DEATH = -10;

    // System/AssetBundleManager/Paths/VoicePathUtil.cpp
    static std::string GetSwordVoicePath(std::string_view inFolder, int inSwordId, int inVoiceCategory);
    static bool GetRandomlyHalf();

    // ---- The running event, while the sortie belongs to it. Types are those of EventConst.
    static bool IsEvent();              // System/OpenScene.cpp
    static int GetEventTypeByEventId(); // 0 for none
    static int getEventId() { return GetEventTypeByEventId(); }
    static bool IsEventByType(int inType);
    static bool IsEventByTypeArray(std::initializer_list<int> inTypes);
    static bool IsResearchEventByType();
    static bool IsDefensiveBattle();
    static bool CheckDestroyedBattle(); // whether a sword can be lost: System/OpenScene.cpp

    // ---- Notes for developers. The game that players have writes none.
    static std::string getCodeName(); // goes before each: "Edo - "
    static void Log(std::string_view inFormat, const auto&... inArguments) { }
    static void LogWarning(std::string_view inFormat, const auto&... inArguments) { }
    static void LogError(std::string_view inFormat, const auto&... inArguments) { }
};

}
