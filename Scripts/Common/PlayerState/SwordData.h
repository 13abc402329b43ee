/*
 * Numbers the states a sword can be in; 0 is the normal one, so none is -1.
 */
#pragma once

namespace Morvek {

class SwordData {
public:
    enum class SwordStatusEnum {
        None = -1,
        Normal = 0,
        Repair = 1,
        Leave = 2, // on its training journey
        Conquest = 3,
        Quest = 4,
        Temporary = 5,
        Unknown = 6,
        NotSally = 7,
    };
};

}
