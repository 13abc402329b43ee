#pragma once

#include "Engine/Core/Enum.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class SceneData {
public:
    // Every scene that the code can ask for. Each identifier is the name of its scene file, or SceneData.cpp tells
    // which scene shows it: several may share one, which then shows the part that its arguments ask for.
    // clang-format off
    enum class MorvekScene : int32_t {
        None, Album, Exchange, Formation, Party, Produce, Repair, Enhance, Union, Home, Present, Duty, Expedition,
        Forge, Furniture, FurnitureGet, FurnitureExchange, MusicExchange, CostumeExchange, Mission, Practice,
        PracticeBattle, Shop, Item, QuestSelect, QuestTopOld, QuestTopRaid, EventTop, Record, QuestMap, Battle,
        TutorialSummary, Walk, Splash, Boot, Linkage, Loading, Preparation, Register, World, Maintenance, BanError,
        TokenError, BattleResultDebug, Organization, Trade, Conquest, Collection, Memory, QuestTop, Portrait, Artifact
    };
    // clang-format on

    // Scenes that are asked for by their names.
    static constexpr const char* SCENE_EXCHANGE = "Exchange";
    static constexpr const char* SCENE_FORMATION = "Formation";
    static constexpr const char* SCENE_PARTY = "Party";
    static constexpr const char* SCENE_PRODUCE = "Produce";
    static constexpr const char* SCENE_REPAIR = "Repair";
    static constexpr const char* SCENE_ENHANCE = "Enhance";
    static constexpr const char* SCENE_HOME = "Home";
    static constexpr const char* SCENE_DUTY = "Duty";
    static constexpr const char* SCENE_EXPEDITION = "Expedition";
    static constexpr const char* SCENE_FORGE = "Forge";
    static constexpr const char* SCENE_FURNITURE = "Furniture";
    static constexpr const char* SCENE_PRACTICE = "Practice";
    static constexpr const char* SCENE_SHOP = "Shop";
    static constexpr const char* SCENE_QUEST_SELECT = "QuestSelect";
    static constexpr const char* SCENE_QUEST_TOP_OLD = "QuestTopOld";
    static constexpr const char* SCENE_RAID_QUESTTOP = "QuestTopRaid";
    static constexpr const char* SCENE_QUESTMAP = "QuestMap";
    static constexpr const char* SCENE_WALK = "Walk";
    static constexpr const char* SCENE_SPLASH = "Splash";
    static constexpr const char* SCENE_BOOT = "Boot";
    static constexpr const char* SCENE_LINKAGE = "Linkage";
    static constexpr const char* SCENE_LOADING = "Loading";
    static constexpr const char* SCENE_PREPARATION = "Preparation";
    static constexpr const char* SCENE_REGISTER = "Register";
    static constexpr const char* SCENE_WORLD = "World";
    static constexpr const char* SCENE_MAINTENANCE = "Maintenance";
    static constexpr const char* SCENE_BAN_ERROR = "BanError";
    static constexpr const char* SCENE_TOKEN_ERROR = "TokenError";
    static constexpr const char* SCENE_ORGANIZATION = "Organization";
    static constexpr const char* SCENE_TRADE = "Trade";
    static constexpr const char* SCENE_CONQUEST = "Conquest";
    static constexpr const char* SCENE_COLLECTION = "Collection";
    static constexpr const char* SCENE_MEMORY = "Memory";
    static constexpr const char* SCENE_QUEST_TOP = "QuestTop";
    static constexpr const char* SCENE_PORTRAIT = "Portrait";
    static constexpr const char* SCENE_ARTIFACT = "Artifact";

    struct Entry {
        MorvekScene scene;
        std::string_view sceneName;
    };
    // Identifiers with their scene, in the order in which a lookup by name goes through them.
    static std::span<const Entry> MorvekSceneDict();

    // The scene that shows this identifier; its own name when there is none.
    static std::string SceneNameOf(MorvekScene inScene);
    // The first identifier of a scene; without any, none or an exception.
    static std::optional<MorvekScene> TryFindBySceneName(std::string_view inSceneName);
    static MorvekScene FindBySceneName(std::string_view inSceneName);
};
using MorvekScene = SceneData::MorvekScene;

}
