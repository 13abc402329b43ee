#pragma once

#include "Scripts/MasterData/MasterTable/Events/EventKoikoiHandMasterTable.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"
#include "Server/Core/Common.h"

// What flower cards are worth together. A hand of the tables collects those of its cards that were won, in their order.
namespace LocalServer {

class FlowerHands {
public:
    explicit FlowerHands(const std::vector<int>& inCards);

    struct Hand {
        const EventKoikoiHandMaster* row;
        std::vector<int> cards;

        bool IsComplete() const { return int(cards.size()) >= row->CardNum; }
        // The cards beyond a complete hand count only where each adds to its worth.
        int Additions() const;
        int Worth() const; // 0 until it is complete
    };

    const std::vector<Hand>& All() const { return m_hands; }
    // A complete hand counts unless a better one of its category is complete too.
    bool IsActive(const Hand& inHand) const;
    OrderedMap<int, ControllerKoikoi::RHands> Records() const;

    // The hands that have gained since then.
    OrderedMap<int, ControllerKoikoi::RCompleteHand> GainsSince(const FlowerHands& inBefore) const;
    // Those of them that weren't complete then.
    std::vector<const EventKoikoiHandMaster*> CompletedSince(const FlowerHands& inBefore) const;
    // The active hands that this card would add to.
    std::vector<int> AddedToBy(int inCardId) const;

private:
    int worthOfCategory(int inCategory) const;

    std::vector<Hand> m_hands; // by their ids
};

}
