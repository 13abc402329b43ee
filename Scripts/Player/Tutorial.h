#pragma once

#include "Scripts/Base/Engine.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// How far the player has come in the main tutorial. Only the server's replies raise it.
class Tutorial {
public:
    enum class Step {
        None,
        Name,
        CastleName,
        FavoriteSword,
        ForgeStart,
        ForgeEnd,
        Party,
        Battle,
        RepairStart,
        RepairEnd,
        RepairFast,
        EquipForge,
        Equip,
        Omamori,
        Summary,
    };

    // The tutorials of single features. Nobody keeps a record of them: none is ever complete.
    static constexpr uint64_t TUTORIAL_ENHANCE = 1ull << 11;
    static constexpr uint64_t TUTORIAL_PRACTICE = 1ull << 12;
    static constexpr uint64_t TUTORIAL_CONQUEST = 1ull << 13;
    static constexpr uint64_t TUTORIAL_FURNITURE = 1ull << 14;
    static constexpr uint64_t TUTORIAL_WORK = 1ull << 15;
    static constexpr uint64_t TUTORIAL_STAGE_6_SELECT = 1ull << 16;
    static constexpr uint64_t TUTORIAL_STAGE_6_RELEASE = 1ull << 17;
    static constexpr uint64_t TUTORIAL_EVENT_STAGE_1_RELEASE = 1ull << 18;
    static constexpr uint64_t TUTORIAL_EVENT_STAGE_1_BOSS = 1ull << 19;
    static constexpr uint64_t TUTORIAL_EVENT_STAGE_1_LAYER_2_SALLY = 1ull << 20;
    static constexpr uint64_t TUTORIAL_EVENT_STAGE_1_LAYER_11_SALLY = 1ull << 21;
    static constexpr uint64_t TUTORIAL_EVENT_STAGE_1_LAYER_21_SALLY = 1ull << 22;
    static constexpr uint64_t TUTORIAL_EVENT_STAGE_1_LAYER_50_SALLY = 1ull << 23;
    static constexpr uint64_t TUTORIAL_EVENT_STAGE_1_LAYER_100_SALLY = 1ull << 24;
    static constexpr uint64_t TUTORIAL_STAGE_6_FIELD_3_RELEASE = 1ull << 25;
    static constexpr uint64_t TUTORIAL_TOTAL_WAR_MENU = 1ull << 26;
    static constexpr uint64_t TUTORIAL_SWORD_LEAVE = 1ull << 27;
    static constexpr uint64_t TUTORIAL_EVENT_BOX = 1ull << 28;
    static constexpr uint64_t TUTORIAL_EVENT_LOT_MODE = 1ull << 29;
    static constexpr uint64_t TUTORIAL_EXCHANGE = 1ull << 30;
    static constexpr uint64_t TUTORIAL_SEASONAL = 1ull << 31;
    static constexpr uint64_t TUTORIAL_SWORD_UNION = 1ull << 32;

    // A step or a flag, as views name it: "TUTORIAL_PARTY".
    struct TutorialDef {
        Tutorial::Step Step = Tutorial::Step::None;
        uint64_t Flag = 0;
    };
    static const std::map<std::string, TutorialDef, std::less<>> TUTORIAL_DEF_DIC;

    static bool HasNoProgress();
    static bool IsCompletedTo(Step inStep);
    static bool IsComplete(uint64_t inFlg) { return false; }
    static bool IsComplete(TutorialDef inTutorialDef);
    static bool NeedExecute(Step inStep); // it is the one after the last that is done

    static void Reach(int inStep);                                       // a reply says so; never back
    static void ApplyTutorialStepToPlayerData(const JsonValue& inReply); // unless its step is unknown
};

}
