#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// What the lower floors ask about a type of event. Each type has a row of them in EventConst.cpp; what only screens
// need to know is an answer of its EventKind.
struct EventTraits {
    enum class Course { OnBoard, Survey, TenTurns, Series };
    enum class Cost { Free, Passes, Dice, EarlierDice }; // of a sortie. The last are sold on the earlier quest top only
    enum class Squares { Drawn, Chosen };                // by the player, on each step
    enum class Battles { Harmless, Deadly };        // to swords, as far as the event's row of EventMaster allows it
    enum class Party { Full, Joined };              // by a guest on the first field, where it leaves him a place
    enum class FieldPicture { Own, Shared, Each };  // of the four fields on the tab
    enum class Look { Constant, OfTerm, OfSeason }; // some pictures change with what the event's settings name
    enum class AbsentParts { LeftOut, Empty };      // of the record of a battle, as the server writes them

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
    Trait<Cost> Price;
    Trait<Squares> Steps;
    Trait<Battles> Danger;
    Trait<Party> Members;
    Trait<FieldPicture> Pictures;
    Trait<Look> Appearance;
    Trait<std::optional<int>> SeasonOfOwnSoldiers; // 0 for an event without seasons
    Trait<AbsentParts> Records;
};

}
