/*
 * Defines the tables that turn a number into a term key by using it as the index. They hold keys
 * and not texts, so they can be constants, and a text is looked up only when an entry is read. The
 * position of each entry is its meaning: moving one changes what its number shows. TermKey has no
 * default constructor, so a list shorter than its declared size doesn't compile.
 */
#include "Scripts/Base/Localization/TextData.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

namespace CommonTerms = LocalizationKeys::COMMON::TEXT;
namespace Terms = LocalizationKeys::SCENE::QUESTTOP;
// Fills place 0 in the tables that count from 1, so that the number n stands at index n.
static constexpr TermKey EMPTY {""};

// Ten has an entry of its own here: index 10 gives KANJI_NUM_ARRAY_10.
constexpr std::array<TermKey, 11> TextData::Common::KANJI_NUM_ARRAY {
    EMPTY,
    CommonTerms::KANJI_NUM_ARRAY_1,
    CommonTerms::KANJI_NUM_ARRAY_2,
    CommonTerms::KANJI_NUM_ARRAY_3,
    CommonTerms::KANJI_NUM_ARRAY_4,
    CommonTerms::KANJI_NUM_ARRAY_5,
    CommonTerms::KANJI_NUM_ARRAY_6,
    CommonTerms::KANJI_NUM_ARRAY_7,
    CommonTerms::KANJI_NUM_ARRAY_8,
    CommonTerms::KANJI_NUM_ARRAY_9,
    CommonTerms::KANJI_NUM_ARRAY_10,
};

// NumeralText takes its limit from the size of this table: 9 gives KANJI_NUM_DIGIT_9, while 10 is
// written as "10".
constexpr std::array<TermKey, 10> TextData::Common::KANJI_NUM_TEXT_ARRAY {
    EMPTY,
    CommonTerms::KANJI_NUM_DIGIT_1,
    CommonTerms::KANJI_NUM_DIGIT_2,
    CommonTerms::KANJI_NUM_DIGIT_3,
    CommonTerms::KANJI_NUM_DIGIT_4,
    CommonTerms::KANJI_NUM_DIGIT_5,
    CommonTerms::KANJI_NUM_DIGIT_6,
    CommonTerms::KANJI_NUM_DIGIT_7,
    CommonTerms::KANJI_NUM_DIGIT_8,
    CommonTerms::KANJI_NUM_DIGIT_9,
};

// The same keys as in KANJI_NUM_TEXT_ARRAY from 1 to 9, but here 0 has a word too, as a digit
// within a number needs one.
constexpr std::array<TermKey, 10> TextData::Common::KANJI_NUM_DIGIT_ARRAY {
    CommonTerms::KANJI_NUM_DIGIT_0, CommonTerms::KANJI_NUM_DIGIT_1, CommonTerms::KANJI_NUM_DIGIT_2,
    CommonTerms::KANJI_NUM_DIGIT_3, CommonTerms::KANJI_NUM_DIGIT_4, CommonTerms::KANJI_NUM_DIGIT_5,
    CommonTerms::KANJI_NUM_DIGIT_6, CommonTerms::KANJI_NUM_DIGIT_7, CommonTerms::KANJI_NUM_DIGIT_8,
    CommonTerms::KANJI_NUM_DIGIT_9};

// The index is the power of ten: 0 gives the key for 1, 1 that for 10 and 2 that for 100.
constexpr std::array<TermKey, 3> TextData::Common::KANJI_NUM_PLACE_ARRAY {
    CommonTerms::KANJI_NUM_DIGIT_1, CommonTerms::KANJI_NUM_DIGIT_10, CommonTerms::KANJI_NUM_DIGIT_100};

// Index 1 is morning and 4 is night.
constexpr std::array<TermKey, 5> TextData::Scene::QuestTop::TIME_TEXT_DIC {
    CommonTerms::UNKNOWN, Terms::STATS_TIME_MORNING, Terms::STATS_TIME_DAY, Terms::STATS_TIME_EVENING,
    Terms::STATS_TIME_NIGHT};

// Index 1 is the field and 11 the hallway. A new place belongs at the end, so that the numbers
// before it keep their texts.
constexpr std::array<TermKey, 12> TextData::Scene::QuestTop::LOCATION_TEXT_DIC {
    CommonTerms::UNKNOWN,      Terms::STATS_PLACE_FIELD,        Terms::STATS_PLACE_CITY,  Terms::STATS_PLACE_INDOOR,
    Terms::STATS_PLACE_CASTLE, Terms::STATS_PLACE_SANDY_BEACH,  Terms::STATS_PLACE_ROCKS, Terms::STATS_PLACE_CAVE,
    Terms::STATS_PLACE_GATE,   Terms::STATS_PLACE_CASTLE_WALLS, Terms::STATS_PLACE_HALL,  Terms::STATS_PLACE_HALLWAY};

// Shares the key for unknown at index 0 with the other three tables of QuestTop; 3 is drizzle.
constexpr std::array<TermKey, 4> TextData::Scene::QuestTop::WEATHER_TEXT_DIC {
    CommonTerms::UNKNOWN, Terms::STATS_WEATHER_SUNNY, Terms::STATS_WEATHER_RAIN, Terms::STATS_WEATHER_DRIZZLE};

// Index 1 is valid, 2 invalid and 3 a decrease.
constexpr std::array<TermKey, 4> TextData::Scene::QuestTop::HORSE_TEXT_DIC {
    CommonTerms::UNKNOWN, Terms::STATS_HORSE_VALID, Terms::STATS_HORSE_INVALID, Terms::STATS_HORSE_DECREASE};

}
