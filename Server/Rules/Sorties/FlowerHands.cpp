/*
 * Sorts won cards into the hands of the table and values them. The constructor does the sorting,
 * and the other methods only read the result. To learn what a capture has brought, build one
 * object from the cards before it and one from those after, and give the earlier one to GainsSince
 * or CompletedSince. Within a category the complete hand of the highest priority displaces the
 * lower ones.
 */
#include "Server/Rules/Sorties/FlowerHands.h"

#include "Server/Core/Tables.h"

namespace LocalServer {

int FlowerHands::Hand::Additions() const
{
    // A hand of 5 with 7 cards has 2 additions, but 0 if its row pays nothing for more. With 5
    // points and 1 for each addition it is worth 7.
    return IsComplete() && row->AdditionalPoint != 0 ? int(cards.size()) - row->CardNum : 0;
}

int FlowerHands::Hand::Worth() const { return IsComplete() ? row->Point + row->AdditionalPoint * Additions() : 0; }

FlowerHands::FlowerHands(const std::vector<int>& inCards)
{
    for (const EventKoikoiHandMaster& row : Tables::All<EventKoikoiHandMaster>()) {
        // Rows without a single won card get a hand too, so two objects have the same hands at the
        // same places. CompletedSince relies on that.
        Hand& hand = m_hands.emplace_back(&row);
        std::ranges::copy_if(inCards, std::back_inserter(hand.cards),
                             [&](int cardId) { return Contains(row.CardIds, cardId); });
    }
}

bool FlowerHands::IsActive(const Hand& inHand) const
{
    // An incomplete hand passes at once. Equal priorities don't displace each other, so two such
    // hands can both be active.
    return !inHand.IsComplete() || std::ranges::none_of(m_hands, [&](const Hand& other) {
        return other.IsComplete() && other.row->Category == inHand.row->Category
            && other.row->Priority > inHand.row->Priority;
    });
}

OrderedMap<int, ControllerKoikoi::RHands> FlowerHands::Records() const
{
    OrderedMap<int, ControllerKoikoi::RHands> records;
    for (const Hand& hand : m_hands) {
        const size_t shown = std::min(hand.cards.size(), size_t(hand.row->CardNum));
        records.Set(hand.row->HandId,
                    {.card_ids {hand.cards.begin(), hand.cards.begin() + ptrdiff_t(shown)},
                     .addition = hand.Additions(),
                     .is_complete = hand.IsComplete(),
                     .is_active = IsActive(hand)});
    }
    return records;
}

int FlowerHands::worthOfCategory(int inCategory) const
{
    int worth = 0;
    for (const Hand& hand : m_hands) {
        if (hand.row->Category == inCategory && IsActive(hand))
            worth = std::max(worth, hand.Worth());
    }
    return worth;
}

OrderedMap<int, ControllerKoikoi::RCompleteHand> FlowerHands::GainsSince(const FlowerHands& inBefore) const
{
    OrderedMap<int, ControllerKoikoi::RCompleteHand> gains;
    for (const Hand& hand : m_hands) {
        // Measured against the whole category, not this hand alone: where a lesser hand was worth
        // 5 and a better one now has 8, the gain is 3.
        const int gain = hand.Worth() - inBefore.worthOfCategory(hand.row->Category);
        if (!hand.IsComplete() || !IsActive(hand) || gain <= 0)
            continue;
        // Only a complete hand gets here, so at least CardNum cards are there and the iterator
        // stays in range.
        const auto middle = hand.cards.begin() + hand.row->CardNum;
        gains.Set(hand.row->HandId,
                  {.card_ids {hand.cards.begin(), middle},
                   .addition {middle, middle + hand.Additions()},
                   .base_point = hand.Worth(),
                   .hand_point = gain});
    }
    return gains;
}

std::vector<const EventKoikoiHandMaster*> FlowerHands::CompletedSince(const FlowerHands& inBefore) const
{
    std::vector<const EventKoikoiHandMaster*> completed;
    for (size_t i = 0; i < m_hands.size(); ++i) {
        if (m_hands[i].IsComplete() && !inBefore.m_hands[i].IsComplete() && IsActive(m_hands[i]))
            completed.push_back(m_hands[i].row);
    }
    return completed;
}

std::vector<int> FlowerHands::AddedToBy(int inCardId) const
{
    std::vector<int> handIds;
    for (const Hand& hand : m_hands) {
        // A complete hand without points for additions gains nothing from another card.
        const bool hasPlace = !hand.IsComplete() || hand.row->AdditionalPoint != 0;
        if (Contains(hand.row->CardIds, inCardId) && hasPlace && IsActive(hand))
            handIds.push_back(hand.row->HandId);
    }
    return handIds;
}

}
