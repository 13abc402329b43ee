/*
 * Maps scene identifiers to their names and to the scenes they load, and back again. One constant
 * table serves both ways, and a row's position is the value of its identifier, so the rows must
 * stay in the order of MorvekScene. Several identifiers may share a scene, which makes the way
 * back ambiguous: the first row wins. Identifiers without a scene are left out of the dictionary.
 */
#include "Scripts/Common/System/SceneData.h"

namespace Morvek {

namespace {

struct Row {
    std::string_view name;
    std::string_view sceneName; // empty: this identifier has no scene
};

// By identifier.
constexpr std::array<Row, 52> ROWS {{
    {"None", {}},
    {"Album", {}},
    {"Exchange", SceneData::SCENE_EXCHANGE},
    {"Formation", SceneData::SCENE_FORMATION},
    {"Party", SceneData::SCENE_PARTY},
    {"Produce", SceneData::SCENE_PRODUCE},
    {"Repair", SceneData::SCENE_REPAIR},
    {"Enhance", SceneData::SCENE_ENHANCE},
    {"Union", SceneData::SCENE_ENHANCE},
    {"Home", SceneData::SCENE_HOME},
    {"Present", {}},
    {"Duty", SceneData::SCENE_DUTY},
    {"Expedition", SceneData::SCENE_EXPEDITION},
    {"Forge", SceneData::SCENE_FORGE},
    {"Furniture", SceneData::SCENE_FURNITURE},
    {"FurnitureGet", SceneData::SCENE_FURNITURE},
    {"FurnitureExchange", SceneData::SCENE_FURNITURE},
    {"MusicExchange", SceneData::SCENE_FURNITURE},
    {"CostumeExchange", SceneData::SCENE_FURNITURE},
    {"Mission", {}},
    {"Practice", SceneData::SCENE_PRACTICE},
    {"PracticeBattle", SceneData::SCENE_PRACTICE},
    {"Shop", SceneData::SCENE_SHOP},
    {"Item", SceneData::SCENE_SHOP},
    {"QuestSelect", SceneData::SCENE_QUEST_SELECT},
    {"QuestTopOld", SceneData::SCENE_QUEST_TOP_OLD},
    {"QuestTopRaid", SceneData::SCENE_RAID_QUESTTOP},
    {"EventTop", SceneData::SCENE_QUEST_TOP_OLD},
    {"Record", "Record"},
    {"QuestMap", SceneData::SCENE_QUESTMAP},
    {"Battle", SceneData::SCENE_QUESTMAP},
    {"TutorialSummary", "TutorialSummary"},
    {"Walk", SceneData::SCENE_WALK},
    {"Splash", SceneData::SCENE_SPLASH},
    {"Boot", SceneData::SCENE_BOOT},
    {"Linkage", SceneData::SCENE_LINKAGE},
    {"Loading", SceneData::SCENE_LOADING},
    {"Preparation", SceneData::SCENE_PREPARATION},
    {"Register", SceneData::SCENE_REGISTER},
    {"World", SceneData::SCENE_WORLD},
    {"Maintenance", SceneData::SCENE_MAINTENANCE},
    {"BanError", SceneData::SCENE_BAN_ERROR},
    {"TokenError", SceneData::SCENE_TOKEN_ERROR},
    {"BattleResultDebug", {}},
    {"Organization", SceneData::SCENE_ORGANIZATION},
    {"Trade", SceneData::SCENE_TRADE},
    {"Conquest", SceneData::SCENE_CONQUEST},
    {"Collection", SceneData::SCENE_COLLECTION},
    {"Memory", SceneData::SCENE_MEMORY},
    {"QuestTop", SceneData::SCENE_QUEST_TOP},
    {"Portrait", SceneData::SCENE_PORTRAIT},
    {"Artifact", SceneData::SCENE_ARTIFACT},
}};
// Catches a row added or missing before the last one, which would shift Artifact from its place at
// index 51. Two swapped rows would still pass, so check the order by hand.
static_assert(ROWS[size_t(MorvekScene::Artifact)].name == "Artifact");

}

std::span<const SceneData::Entry> SceneData::MorvekSceneDict()
{
    // Built on the first call and not changed afterwards, so the returned span stays valid. The
    // five rows without a scene, such as Album, are skipped.
    static const std::vector<Entry> s_dict = [] {
        std::vector<Entry> dict;
        for (size_t i = 0; i < ROWS.size(); ++i) {
            if (!ROWS[i].sceneName.empty())
                dict.push_back({MorvekScene(i), ROWS[i].sceneName});
        }
        return dict;
    }();
    return s_dict;
}

// A value beyond the table makes at() throw std::out_of_range instead of reading past the end.
std::string_view SceneData::NameOf(MorvekScene inScene) { return ROWS.at(size_t(inScene)).name; }

std::string SceneData::SceneNameOf(MorvekScene inScene)
{
    const Row& row = ROWS.at(size_t(inScene));
    // An identifier without a scene gives its own name: Album has no scene, so the result is
    // "Album" and not an empty string.
    return std::string(row.sceneName.empty() ? row.name : row.sceneName);
}

std::optional<MorvekScene> SceneData::TryFindBySceneName(std::string_view inSceneName)
{
    // The developers' own scenes have no rows, and share the one identifier that there is for them.
    if (inSceneName.ends_with("Debug"))
        return MorvekScene::BattleResultDebug;
    // Takes the first match: of the five rows that share SCENE_FURNITURE it finds Furniture, not
    // FurnitureGet or the exchanges.
    const auto row = std::ranges::find(ROWS, inSceneName, &Row::sceneName);
    // An empty name would match the row of None, whose scene is empty, so it has to be refused
    // apart from the search.
    if (inSceneName.empty() || row == ROWS.end())
        return {};
    return MorvekScene(row - ROWS.begin());
}

// For callers that can't go on without an identifier: where TryFindBySceneName returns nothing,
// this throws.
MorvekScene SceneData::FindBySceneName(std::string_view inSceneName)
{
    const auto scene = TryFindBySceneName(inSceneName);
    if (!scene)
        throw std::logic_error(Format("No scene identifier has the scene \"{}\"", inSceneName));
    return *scene;
}

}
