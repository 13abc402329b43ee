/*
 * Holds the relative paths for the screen after a battle: an effect, a sound and the title
 * pictures. They become complete only through the builders of AssetPathUtil.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"

namespace Morvek::AssetData::Battle {

struct QuestReward {
    static constexpr std::string_view REWARDEFFECT_PREFAB_PATH =
        "QuestReward/QuestMapReward"; // GetAssetbundleBattleEffectsPath
    // Starts at "Sounds/", because GetSEWavPath puts only "Morvek/" in front and ".wav" behind.
    static constexpr std::string_view CLEAR_SE_PATH = "Sounds/SE/QuestResult/Battle_Victory"; // GetSEWavPath
    // Needs both the language and a title: "en" and STAGE_CLEAR_PATH give
    // "FontSprite/en/Stage_Clear".
    static constexpr std::string_view REWARD_FORMAT = "FontSprite/##/{0}";                    // of these titles
    static constexpr std::string_view BATTLE_CLEAR_PATH = "Battle_Clear";
    static constexpr std::string_view STAGE_CLEAR_PATH = "Stage_Clear";
    static constexpr std::string_view EVENT_CLEAR_PATH = "Event_Clear";
    static constexpr std::string_view SURVEY_DONE_PATH = "Survey_Done";
    static constexpr std::string_view SURVEY_DONE_KOIKOI_PATH = "Survey_DoneKoikoi";
    static constexpr std::string_view SUBJUGATE_DONE_PATH = "Subjugate_Done";
    static constexpr std::string_view PRACTICE_CLEAR_PATH = "Practice_Clear";
    static constexpr std::string_view GO_HOME_PATH = "Go_Home";
    static constexpr std::string_view GO_HOME_KOIKOI_PATH = "Go_HomeKoikoi";
};

}
