#include "Scripts/Common/PlayerState/TextData.h"

#include "Scripts/Common/Localization/LocalizationKeys.h"

namespace Morvek {

namespace Words = LocalizationKeys::SCENE::QUESTTOP;
static constexpr TermKey UNKNOWN = LocalizationKeys::COMMON::TEXT::UNKNOWN;

const std::string& TextData::QuestTop::TimeText(int inTime)
{
    static constexpr std::array TEXTS {UNKNOWN, Words::STATS_TIME_MORNING, Words::STATS_TIME_DAY,
                                       Words::STATS_TIME_EVENING, Words::STATS_TIME_NIGHT};
    return TEXTS.at(size_t(inTime)).Text();
}

const std::string& TextData::QuestTop::LocationText(int inLocation)
{
    static constexpr std::array TEXTS {UNKNOWN,
                                       Words::STATS_PLACE_FIELD,
                                       Words::STATS_PLACE_CITY,
                                       Words::STATS_PLACE_INDOOR,
                                       Words::STATS_PLACE_CASTLE,
                                       Words::STATS_PLACE_SANDY_BEACH,
                                       Words::STATS_PLACE_ROCKS,
                                       Words::STATS_PLACE_CAVE,
                                       Words::STATS_PLACE_GATE,
                                       Words::STATS_PLACE_CASTLE_WALLS,
                                       Words::STATS_PLACE_HALL,
                                       Words::STATS_PLACE_HALLWAY};
    return TEXTS.at(size_t(inLocation)).Text();
}

const std::string& TextData::QuestTop::WeatherText(int inWeather)
{
    static constexpr std::array TEXTS {UNKNOWN, Words::STATS_WEATHER_SUNNY, Words::STATS_WEATHER_RAIN,
                                       Words::STATS_WEATHER_DRIZZLE};
    return TEXTS.at(size_t(inWeather)).Text();
}

const std::string& TextData::QuestTop::HorseText(int inHorse)
{
    static constexpr std::array TEXTS {UNKNOWN, Words::STATS_HORSE_VALID, Words::STATS_HORSE_INVALID,
                                       Words::STATS_HORSE_DECREASE};
    return TEXTS.at(size_t(inHorse)).Text();
}

}
