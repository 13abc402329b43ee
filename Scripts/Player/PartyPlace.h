#pragma once

#include <compare>

namespace Morvek {

class PartyNumber;

// One of the player's parties. Lists and pages count them from 0, the server and the screens' texts from 1. Neither
// count passes for the other, nor does a plain number for either: they convert by name alone.
class PartyPlace {
public:
    constexpr explicit PartyPlace(int inFromZero) : m_fromZero(inFromZero) { }
    constexpr int FromZero() const { return m_fromZero; }
    constexpr PartyNumber Number() const;
    constexpr auto operator<=>(const PartyPlace&) const = default;

private:
    int m_fromZero;
};

class PartyNumber {
public:
    constexpr explicit PartyNumber(int inFromOne) : m_fromOne(inFromOne) { }
    constexpr int FromOne() const { return m_fromOne; }
    constexpr PartyPlace Place() const { return PartyPlace(m_fromOne - 1); }
    constexpr auto operator<=>(const PartyNumber&) const = default;

private:
    int m_fromOne;
};

constexpr PartyNumber PartyPlace::Number() const { return PartyNumber(m_fromZero + 1); }

constexpr PartyPlace FIRST_PARTY {0};

}
