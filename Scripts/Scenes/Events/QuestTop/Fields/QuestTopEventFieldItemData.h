#pragma once

#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"

namespace Morvek {

// One field of the running event: its row of the table, and what the server says of it.
struct QuestTopEventFieldItemData final : Counted {
    // The icons of the field's items must be loaded in the medium size. The number 0 shows as nothing.
    QuestTopEventFieldItemData(int inFieldId, int inNumber, bool inIsUnlocked, bool inIsCleared,
                               Ref<Sprite> inFieldSprite);

    // The first of the running event for this field, or of that survey for that stage. Without one, the texts are
    // empty.
    void TakeCondition();
    void TakeResearchCondition(int inResearchType, int inProgressStatus);

    int FieldId;
    std::string FieldNumber;
    std::string FieldName, FieldSubName;
    std::string FieldSwordType, FieldEquipType;
    int FieldFatigue = 0;
    int FieldDifficulty = 0;
    ConditionTexts Condition;

    bool IsUnlocked;
    bool IsCleared;
    Ref<Sprite> FieldSprite;
    std::vector<Ref<Sprite>> ItemNormalSpriteList;

    bool IsSelected = false;
};

}
