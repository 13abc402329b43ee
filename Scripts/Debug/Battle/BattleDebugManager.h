#pragma once

#include "Scripts/System/AbstractScene.h"

// What is left of a scene that replayed recorded battles. It plays nothing, and nothing sets its settings.
namespace Morvek {

class BattleDebugManager final : public AbstractScene {
    COMPONENT(BattleDebugManager, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments>) override { return {}; }
};

struct BattleDebugData {
    static constexpr const char* SCENE_NAME = "BattleDebug";
    static constexpr const char* JSON_DATA_PATH = "Content/Debug/BattleJson/";
    static constexpr bool CAN_MAKE_LOG = false;

    static BattleDebugData& Current();
    static bool IsDebugScene();
    // Keeps DebugBattleJson as Battle/EFFECT/DebugFileName beside the program's own files, unless that is there.
    void CreateDebugJsonFileByEffect(const std::string& inEffectName) const;

    std::string DebugBattleJson;
    bool IsDebugDataAndResources = false;
    std::string DebugFileName;
    bool IsDefensiveBattle = false;
};

struct BattleApi {
    struct Battle { };
    struct Enemy { };
    struct Ensen { };
    struct Finish { };
    struct OneOnOne { };
    struct Player { };
    struct Result { };

    explicit BattleApi(std::string_view) { }
};

}
