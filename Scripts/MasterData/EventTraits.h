#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// What the lower floors ask about a type of event. Each type has a row of them in EventConst.cpp; what only screens
// need to know is an answer of its EventKind.
struct EventTraits {
    enum class Course { OnBoard, Survey, TenTurns, Series };
    enum class Cost { Free, Passes, Dice, EarlierDice };
    enum class Squares { Drawn, Chosen };
    enum class Battles { Harmless, Deadly };
    enum class Party { Full, Joined };
    enum class FieldPicture { Own, Shared, Each };
    enum class Look { Constant, OfTerm, OfSeason };
    enum class AbsentParts { LeftOut, Empty };

    // It has no value by default, so that the compiler asks for each one in each row.
    template<class T>
    class Trait {
    public:
        constexpr Trait(T inValue) : m_value(inValue) { }
        constexpr operator T() const { return m_value; }

    private:
        T m_value;
    };

    Trait<const char*> CodeName; // also the folder of the event's assets
    Trait<Course> Sortie;
    Trait<Cost> Price;            // of a sortie; EarlierDice are sold on the earlier quest top only
    Trait<Squares> Steps;         // whether the player chooses each
    Trait<Battles> Danger;        // to swords, as far as the event's row of EventMaster allows it
    Trait<Party> Members;         // whether a guest joins on the first field, where they leave him a place
    Trait<FieldPicture> Pictures; // of the four fields on the tab
    Trait<Look> Appearance;       // whether some pictures change with what the event's settings name
    Trait<std::optional<int>> SeasonOfOwnSoldiers; // 0 for an event without seasons
    Trait<AbsentParts> Records;                    // how the server writes them in a battle's record
};

}
