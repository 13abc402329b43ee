#pragma once

namespace Morvek {

// Numbers that the walk mode shares with the server and its tables.
class WalkConstants {
public:
    enum class SparrowStatus { EggHatchable = 1, Sparrow, EggUnhatchable, Unavailable };
    enum class TitleCategory { Badge = 1, Medal };
    enum class TitleType { WalkLevel = 1, WalkPoint, SwordCount, SecretaryPoint }; // the condition that counts

    // A pin this close to the newest one, in metres, only the sparrow may carry.
    static constexpr float MAP_BETWEEN_PIN_AND_CURRENTLOCATION_RADIUS = 100;
    // The middle of the town that a phone without a place of its own stands in.
    static constexpr double TOWN_LATITUDE = 35.6812;
    static constexpr double TOWN_LONGITUDE = 139.7671;
    static constexpr float BGM_LOWER_VOLUME = 0.02f; // of the music while a pin's rewards are shown
    static constexpr int DEFAULT_SPARROW_ID = 1000;
    static constexpr int INVALID_SPARROW_ID = 0; // no sparrow: the player placed the pin
    static constexpr const char* SPARROW_EFFECT_PIN_DISAPPEAR = "SparrowEffectPinDisappear";
    static constexpr const char* SPARROW_EFFECT_TOP_HATCH = "SparrowEffectTopHatch";
};

}
