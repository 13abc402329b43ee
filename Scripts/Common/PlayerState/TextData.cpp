/*
 * Holds tables that turn a number into the key of its text, and puts together a sword's display
 * name. The number is the index itself, so the order of entries carries the meaning: moving or
 * inserting one changes the text of those behind it.
 */
#include "Scripts/Common/PlayerState/TextData.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

namespace Morvek {

namespace CommonWords = LocalizationKeys::COMMON::TEXT;
namespace Words = LocalizationKeys::SCENE::QUESTTOP;
static constexpr TermKey EMPTY {""};

// Index 0 only fills the place, so that a number from 1 to 10 finds its own term.
constexpr std::array<TermKey, 11> TextData::Common::KANJI_NUM_ARRAY {
    EMPTY,
    CommonWords::KANJI_NUM_ARRAY_1,
    CommonWords::KANJI_NUM_ARRAY_2,
    CommonWords::KANJI_NUM_ARRAY_3,
    CommonWords::KANJI_NUM_ARRAY_4,
    CommonWords::KANJI_NUM_ARRAY_5,
    CommonWords::KANJI_NUM_ARRAY_6,
    CommonWords::KANJI_NUM_ARRAY_7,
    CommonWords::KANJI_NUM_ARRAY_8,
    CommonWords::KANJI_NUM_ARRAY_9,
    CommonWords::KANJI_NUM_ARRAY_10,
};

// Digits where a zero isn't written: 1 to 9 stand at their own index, and 0 has the filler.
constexpr std::array<TermKey, 10> TextData::Common::KANJI_NUM_TEXT_ARRAY {
    EMPTY,
    CommonWords::KANJI_NUM_DIGIT_1,
    CommonWords::KANJI_NUM_DIGIT_2,
    CommonWords::KANJI_NUM_DIGIT_3,
    CommonWords::KANJI_NUM_DIGIT_4,
    CommonWords::KANJI_NUM_DIGIT_5,
    CommonWords::KANJI_NUM_DIGIT_6,
    CommonWords::KANJI_NUM_DIGIT_7,
    CommonWords::KANJI_NUM_DIGIT_8,
    CommonWords::KANJI_NUM_DIGIT_9,
};

// The same digits, but here 0 has a term of its own.
constexpr std::array<TermKey, 10> TextData::Common::KANJI_NUM_DIGIT_ARRAY {
    CommonWords::KANJI_NUM_DIGIT_0, CommonWords::KANJI_NUM_DIGIT_1, CommonWords::KANJI_NUM_DIGIT_2,
    CommonWords::KANJI_NUM_DIGIT_3, CommonWords::KANJI_NUM_DIGIT_4, CommonWords::KANJI_NUM_DIGIT_5,
    CommonWords::KANJI_NUM_DIGIT_6, CommonWords::KANJI_NUM_DIGIT_7, CommonWords::KANJI_NUM_DIGIT_8,
    CommonWords::KANJI_NUM_DIGIT_9};

// The index is the power of ten: 0 gives the term for 1, 1 that for 10 and 2 that for 100.
constexpr std::array<TermKey, 3> TextData::Common::KANJI_NUM_PLACE_ARRAY {
    CommonWords::KANJI_NUM_DIGIT_1, CommonWords::KANJI_NUM_DIGIT_10, CommonWords::KANJI_NUM_DIGIT_100};

// Runs from 1 for morning to 4 for night; 0 is unknown, as in the three tables below.
constexpr std::array<TermKey, 5> TextData::Scene::QuestTop::TIME_TEXT_DIC {
    CommonWords::UNKNOWN, Words::STATS_TIME_MORNING, Words::STATS_TIME_DAY, Words::STATS_TIME_EVENING,
    Words::STATS_TIME_NIGHT};

// Places run from 1, a field, to 11, a hallway.
constexpr std::array<TermKey, 12> TextData::Scene::QuestTop::LOCATION_TEXT_DIC {
    CommonWords::UNKNOWN,      Words::STATS_PLACE_FIELD,        Words::STATS_PLACE_CITY,  Words::STATS_PLACE_INDOOR,
    Words::STATS_PLACE_CASTLE, Words::STATS_PLACE_SANDY_BEACH,  Words::STATS_PLACE_ROCKS, Words::STATS_PLACE_CAVE,
    Words::STATS_PLACE_GATE,   Words::STATS_PLACE_CASTLE_WALLS, Words::STATS_PLACE_HALL,  Words::STATS_PLACE_HALLWAY};

constexpr std::array<TermKey, 4> TextData::Scene::QuestTop::WEATHER_TEXT_DIC {
    CommonWords::UNKNOWN, Words::STATS_WEATHER_SUNNY, Words::STATS_WEATHER_RAIN, Words::STATS_WEATHER_DRIZZLE};

// 1 says that horses are valid, 2 that they are invalid and 3 that they are decreased.
constexpr std::array<TermKey, 4> TextData::Scene::QuestTop::HORSE_TEXT_DIC {
    CommonWords::UNKNOWN, Words::STATS_HORSE_VALID, Words::STATS_HORSE_INVALID, Words::STATS_HORSE_DECREASE};

// The name from the master data, with a mark behind it when IsKiwame holds. Id 0 and ids without a
// master row give an empty text.
std::string TextData::GenerateSwordName(int inSwordId)
{
    const SwordMaster* const sword = inSwordId != 0 ? SwordMasterTable::GetData(inSwordId) : nullptr;
    if (!sword)
        return {};
    // Trimmed, because the format puts nothing between name and mark and spaces in the term would
    // show.
    const std::string_view mark = sword->IsKiwame() ? Strings::Trim(LocalizationKeys::SWORD::TYPE::ULTIMATE_2) : "";
    return Format("{}{}", sword->Name, mark);
}

}
