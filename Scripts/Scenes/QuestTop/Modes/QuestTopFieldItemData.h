#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Scenes/QuestTop/Modes/SallyMode.h"

namespace Morvek {

// The conditions of a field in words. A code that the game has no word for reads as 0, "unknown".
struct ConditionTexts {
    using Codes = std::span<const int>;

    ConditionTexts() = default;
    ConditionTexts(Codes inTime, Codes inLocation, Codes inWeather, Codes inHorse, const char* inSeparator = "\n");

    std::string Time, Location, Weather, Horse;
};

// One map of the list: its row of the mode's table, and what the server says of it.
struct QuestTopFieldItemData final : Counted {
    // Without conditions, their texts stay empty.
    QuestTopFieldItemData(SallyMode inMode, int inEpisodeId, int inFieldId,
                          const SallyApi::RFieldCondition* inCondition);

    int EpisodeId;
    int FieldId;
    std::string FieldNumber;
    std::string FieldName, FieldSubName, FieldCaution;
    std::string FieldSwordType, FieldEquipType;
    int FieldFatigue = 0;
    int FieldDifficulty = 0; // below 1: not told
    ConditionTexts Condition;

    bool IsUnlocked = false;
    bool IsCleared = false;
    bool IsPowerful = false; // a strong enemy patrols it
    Ref<Sprite> FieldSprite;
    std::vector<Ref<Sprite>> ItemNormalSpriteList, ItemSeasonSpriteList;

    bool IsSelected = false;
};

}
