/*
 * Answers questions about an event type from one table in which each type has a row of traits.
 * Traits finds the row by the type's number, and the questions below it compare a single trait
 * with one value. Some take the type from the caller; the others go through RunningTraits, which
 * asks EventMasterTable for the current type on each call. So a new type needs a row here rather
 * than a change to the questions.
 */
#include "Scripts/MasterData/EventConst.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

// The type is the row number, so the rows must keep the order of the enum: TOSA_TYPE is 9 and
// finds the tenth row, "Tosa". Numbers below 1 or from TYPE_COUNT on, here 17, get row 0 instead
// of reading past the array. The table is static, so the returned reference stays valid.
const EventTraits& EventConst::Traits(int inType)
{
    using enum EventTraits::Course;
    using enum EventTraits::Cost;
    using enum EventTraits::Squares;
    using enum EventTraits::Battles;
    using enum EventTraits::Party;
    using enum EventTraits::FieldPicture;
    using enum EventTraits::Look;
    using enum EventTraits::AbsentParts;
    // NEVER is an empty optional and so differs from ALWAYS, which holds 0. Whoever compares the
    // season has to keep the two apart.
    constexpr std::optional<int> NEVER, ALWAYS = 0, IN_THIRD_SEASON = 3;

    // clang-format off
    static constexpr std::array<EventTraits, TYPE_COUNT> TRAITS {{
    //   CodeName     Sortie    Price        Steps   Danger    Members Pictures Appearance SeasonOfOwnSoldiers Records
        {"",          OnBoard,  Free,        Drawn,  Deadly,   Full,   Own,     Constant,  NEVER,              LeftOut},
        {"Koban",     OnBoard,  Free,        Drawn,  Deadly,   Full,   Own,     Constant,  NEVER,              LeftOut},
        {"Power",     OnBoard,  Free,        Drawn,  Deadly,   Full,   Each,    Constant,  NEVER,              LeftOut},
        {"Treasure",  OnBoard,  Passes,      Drawn,  Harmless, Full,   Shared,  Constant,  NEVER,              LeftOut},
        {"Rentaisen", Series,   Passes,      Drawn,  Harmless, Full,   Shared,  OfSeason,  IN_THIRD_SEASON,    LeftOut},
        {"Edo",       OnBoard,  Passes,      Chosen, Harmless, Full,   Shared,  Constant,  NEVER,              LeftOut},
        {"Tsukimi",   OnBoard,  Free,        Chosen, Deadly,   Full,   Own,     Constant,  NEVER,              LeftOut},
        {"Setsubun",  OnBoard,  Free,        Chosen, Deadly,   Full,   Own,     Constant,  ALWAYS,             LeftOut},
        {"Jurakudai", Survey,   EarlierDice, Chosen, Deadly,   Full,   Own,     Constant,  NEVER,              LeftOut},
        {"Tosa",      Survey,   Dice,        Chosen, Deadly,   Joined, Own,     Constant,  NEVER,              LeftOut},
        {"TempoEdo",  Survey,   EarlierDice, Chosen, Deadly,   Full,   Own,     Constant,  NEVER,              Empty},
        {"Kumamoto",  Survey,   EarlierDice, Chosen, Deadly,   Full,   Own,     Constant,  NEVER,              LeftOut},
        {"Hanabi",    OnBoard,  Free,        Drawn,  Deadly,   Full,   Own,     Constant,  NEVER,              LeftOut},
        {"Koikoi",    OnBoard,  Passes,      Chosen, Deadly,   Full,   Shared,  Constant,  NEVER,              LeftOut},
        {"Kofu",      Survey,   Dice,        Chosen, Deadly,   Full,   Own,     Constant,  NEVER,              LeftOut},
        {"Kunren",    TenTurns, Passes,      Drawn,  Deadly,   Full,   Each,    OfTerm,    NEVER,              LeftOut},
        {"Raid",      TenTurns, Passes,      Drawn,  Deadly,   Full,   Own,     Constant,  NEVER,              LeftOut},
    }};
    // clang-format on
    return TRAITS[inType > NONE_TYPE && inType < TYPE_COUNT ? size_t(inType) : size_t(NONE_TYPE)];
}

const EventTraits& EventConst::RunningTraits() { return Traits(EventMasterTable::GetEventQuestType()); }

bool EventConst::IsTegataEvent(int inType) { return Traits(inType).Price == EventTraits::Cost::Passes; }
bool EventConst::GetIsResearchEvent(int inType) { return Traits(inType).Sortie == EventTraits::Course::Survey; }
bool EventConst::IsDefensiveBattleEvent(int inType) { return Traits(inType).Sortie == EventTraits::Course::TenTurns; }
bool EventConst::IsMultiPartyBattleEvent(int inType) { return Traits(inType).Sortie == EventTraits::Course::Series; }

bool EventConst::IsTapTileEvent() { return RunningTraits().Steps == EventTraits::Squares::Chosen; }

// The third value, Own, makes both this and GetIsFourFieldBySeveralImageType false, as for Koban,
// so neither is the opposite of the other.
bool EventConst::GetIsFourFieldByOneImageType()
{
    return RunningTraits().Pictures == EventTraits::FieldPicture::Shared;
}

bool EventConst::GetIsFourFieldBySeveralImageType()
{
    return RunningTraits().Pictures == EventTraits::FieldPicture::Each;
}

}
