#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

// Texts that replies name by a number.
struct TextData {
    // What is known of a field on the quest top; 0 is unknown.
    struct QuestTop {
        static const std::string& TimeText(int inTime);
        static const std::string& LocationText(int inLocation);
        static const std::string& WeatherText(int inWeather);
        static const std::string& HorseText(int inHorse);
    };
};

// Keys of terms that are made as the game runs: each has the place of a number.
struct LocalizeCustomTerms {
    struct Sword {
        static constexpr const char* PARTY = "SWORD-COMMON-PARTY_{0}";
    };
    struct Register {
        static constexpr const char* SWORD_NAME_FORMAT = "SCENE-REGISTER-SWORD_NAME_{0}";
        static constexpr const char* SWORD_RUBY_NAME_FORMAT = "SCENE-REGISTER-SWORD_RUBY_NAME_{0}";
        static constexpr const char* SWORD_EXPLANATION_FORMAT = "SCENE-REGISTER-SWORD_EXPLANATION_{0}";
    };
    struct World {
        static constexpr const char* SERVER_MAIN_TITLE_FORMAT = "SCENE-WORLD-WORLD_MAIN_TITLE_{0}";
        static constexpr const char* SERVER_SUB_TITLE_FORMAT = "SCENE-WORLD-WORLD_SUB_TITLE_{0}";
    };
};

}
