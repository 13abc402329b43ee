/*
 * Gathers what the list shows of one field: the row of the mode's table, and the server's
 * conditions turned into words. The constructor copies the texts out, so the views need neither
 * table nor reply afterwards. Whether the field is open, cleared or patrolled, and its sprites,
 * are left for others to set.
 */
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"

#include "Scripts/Base/Localization/Numerals.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldMasterTable.h"

namespace Morvek {

namespace {

// Works for the row type of either mode. Without a row the texts stay empty and the numbers 0.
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

std::string wordsOf(std::span<const int> inCodes, std::span<const TermKey> inWords, const char* inSeparator)
{
    std::string text;
    // With 5 words, the codes 2 and 9 give word 2, the separator and word 0. A negative code turns
    // into a huge size_t and so reads as word 0 too. The word list must therefore have at least
    // one entry.
    for (const int code : inCodes)
        text += (text.empty() ? "" : inSeparator) + inWords[size_t(code) < inWords.size() ? size_t(code) : 0].Text();
    return text;
}

}

ConditionTexts::ConditionTexts(Codes inTime, Codes inLocation, Codes inWeather, Codes inHorse, const char* inSeparator)
    : Time(wordsOf(inTime, TextData::Scene::QuestTop::TIME_TEXT_DIC, inSeparator)),
      Location(wordsOf(inLocation, TextData::Scene::QuestTop::LOCATION_TEXT_DIC, inSeparator)),
      Weather(wordsOf(inWeather, TextData::Scene::QuestTop::WEATHER_TEXT_DIC, inSeparator)),
      Horse(wordsOf(inHorse, TextData::Scene::QuestTop::HORSE_TEXT_DIC, inSeparator))
{
}

QuestTopFieldItemData::QuestTopFieldItemData(SallyMode inMode, int inEpisodeId, int inFieldId,
                                             const SallyApi::RFieldCondition* inCondition)
    : EpisodeId(inEpisodeId), FieldId(inFieldId), FieldNumber(NumeralText(inFieldId))
{
    // The two tables return different row types, so each branch needs a call of its own.
    if (inMode == SallyMode::Past)
        takeRow(*this, FieldMasterTable::GetData(inEpisodeId, inFieldId));
    else
        takeRow(*this, ParallelPastFieldMasterTable::GetData(inEpisodeId, inFieldId));
    // Built with the default separator, so several conditions of one sort stand on lines of their
    // own.
    if (inCondition)
        Condition = {inCondition->time, inCondition->location, inCondition->weather, inCondition->horse};
}

}
