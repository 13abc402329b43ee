#pragma once

namespace Morvek {

// Numbers that the walk mode shares with the server and its tables.
class WalkConstants {
public:
    enum class SparrowStatus { EggHatchable = 1, Sparrow, EggUnhatchable, Unavailable };
    enum class TitleCategory { Badge = 1, Medal };
    enum class TitleType { WalkLevel = 1, WalkPoint, SwordCount, SecretaryPoint }; // the condition that counts
};

}
