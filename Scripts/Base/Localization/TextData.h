#pragma once

#include "Scripts/Base/Localization/TermKey.h"

namespace Morvek {

// Texts that go by a number.
struct TextData {
    // As the panels of the home screen write it: a trained sword has its mark behind the name. Empty for no sword.
    static std::string GenerateSwordName(int inSwordId); // Player/Swords/SwordName.cpp

    // Parts of numerals in kanji.
    struct Common {
        static const std::array<TermKey, 11> KANJI_NUM_ARRAY;      // 1 to 10; the first is empty
        static const std::array<TermKey, 10> KANJI_NUM_TEXT_ARRAY; // 1 to 9; the first is empty
        static const std::array<TermKey, 10> KANJI_NUM_DIGIT_ARRAY;
        static const std::array<TermKey, 3> KANJI_NUM_PLACE_ARRAY; // one, ten, hundred
    };
    struct Scene {
        // What is known of a field; 0 is unknown.
        struct QuestTop {
            static const std::array<TermKey, 5> TIME_TEXT_DIC;
            static const std::array<TermKey, 12> LOCATION_TEXT_DIC;
            static const std::array<TermKey, 4> WEATHER_TEXT_DIC;
            static const std::array<TermKey, 4> HORSE_TEXT_DIC;
        };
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
