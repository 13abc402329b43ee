#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"

#include "Scripts/Common/Localization/Numerals.h"
#include "Scripts/Common/PlayerState/TextData.h"
#include "Scripts/MasterData/MasterTable/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/ParallelPastFieldMasterTable.h"

namespace Morvek {

namespace {

void takeRow(QuestTopFieldItemData& outData, const auto* inRow)
{
    if (!inRow)
        return;
    outData.FieldName = inRow->Name;
    outData.FieldSubName = inRow->SubName;
    outData.FieldCaution = inRow->Caution;
    outData.FieldSwordType = inRow->SwordType;
    outData.FieldEquipType = inRow->EquipType;
    outData.FieldFatigue = inRow->Fatigue;
    outData.FieldDifficulty = inRow->Difficulty;
}

}

std::string ConditionLines(std::span<const int> inCodes, std::span<const TermKey> inWords)
{
    std::string lines;
    for (const int code : inCodes)
        lines += (lines.empty() ? "" : "\n") + inWords[size_t(code) < inWords.size() ? size_t(code) : 0].Text();
    return lines;
}

QuestTopFieldItemData::QuestTopFieldItemData(SallyMode inMode, int inEpisodeId, int inFieldId,
                                             const SallyApi::RFieldCondition* inCondition)
    : EpisodeId(inEpisodeId), FieldId(inFieldId), FieldNumber(NumeralText(inFieldId))
{
    if (inMode == SallyMode::Past)
        takeRow(*this, FieldMasterTable::GetData(inEpisodeId, inFieldId));
    else
        takeRow(*this, ParallelPastFieldMasterTable::GetData(inEpisodeId, inFieldId));
    if (!inCondition)
        return;

    using Words = TextData::Scene::QuestTop;
    ConditionTime = ConditionLines(inCondition->time, Words::TIME_TEXT_DIC);
    ConditionLocation = ConditionLines(inCondition->location, Words::LOCATION_TEXT_DIC);
    ConditionWeather = ConditionLines(inCondition->weather, Words::WEATHER_TEXT_DIC);
    ConditionHorse = ConditionLines(inCondition->horse, Words::HORSE_TEXT_DIC);
}

}
