/*
 * Translates scene identifiers into scene names and back. One switch holds the mapping, and the
 * table for lookups by name is derived from it on first use. The way back is no exact inverse:
 * Union leads to the scene Enhance, which leads back to the identifier Enhance.
 */
#include "Scripts/Base/SceneData.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

namespace {

// Empty when this identifier has no scene.
std::string_view sceneOf(MorvekScene inScene)
{
    // Only identifiers without a scene, or with one of another name, need a case.
    switch (inScene) {
    case MorvekScene::None:
    case MorvekScene::Album:
    case MorvekScene::Present:
    case MorvekScene::Mission:
    case MorvekScene::BattleResultDebug:
        return {};
    case MorvekScene::Union:
        return SceneData::SCENE_ENHANCE;
    case MorvekScene::FurnitureGet:
    case MorvekScene::FurnitureExchange:
    case MorvekScene::MusicExchange:
    case MorvekScene::CostumeExchange:
        return SceneData::SCENE_FURNITURE;
    case MorvekScene::PracticeBattle:
        return SceneData::SCENE_PRACTICE;
    case MorvekScene::Item:
        return SceneData::SCENE_SHOP;
    case MorvekScene::EventTop:
        return SceneData::SCENE_QUEST_TOP_OLD;
    case MorvekScene::Battle:
        return SceneData::SCENE_QUESTMAP;
    // A new identifier ends up here and needs a scene file of exactly its name.
    default:
        return EnumName(inScene);
    }
}

}

std::span<const SceneData::Entry> SceneData::MorvekSceneDict()
{
    static const std::vector<Entry> s_dict = [] {
        std::vector<Entry> dict;
        // The index is cast to an identifier, which requires the enumeration to count from 0
        // without gaps.
        for (size_t i = 0; i < EnumNames<MorvekScene>().size(); ++i) {
            if (const std::string_view scene = sceneOf(MorvekScene(i)); !scene.empty())
                dict.push_back({MorvekScene(i), scene});
        }
        return dict;
    }();
    // The span stays valid because the static list is not changed after it is built.
    return s_dict;
}

std::string SceneData::SceneNameOf(MorvekScene inScene)
{
    const std::string_view scene = sceneOf(inScene);
    // Album has no scene and so gives "Album".
    return std::string(scene.empty() ? EnumName(inScene) : scene);
}

std::optional<MorvekScene> SceneData::TryFindBySceneName(std::string_view inSceneName)
{
    // The developers' own scenes share the one identifier that there is for them.
    if (inSceneName.ends_with("Debug"))
        return MorvekScene::BattleResultDebug;
    // BattleResultDebug is not in this table, so debug names have to be answered before it is
    // searched.
    const std::span<const Entry> dict = MorvekSceneDict();
    // "QuestMap" finds QuestMap and not Battle, which comes later in the enumeration; reordering
    // the identifiers can change such answers.
    const auto found = Find(dict, inSceneName, &Entry::sceneName);
    return found ? std::optional(found->scene) : std::nullopt;
}

MorvekScene SceneData::FindBySceneName(std::string_view inSceneName)
{
    const auto scene = TryFindBySceneName(inSceneName);
    if (!scene)
        throw std::logic_error(Format("No scene identifier has the scene \"{}\"", inSceneName));
    return *scene;
}

}
