#pragma once

#include "Server/Core/Player.h"

namespace Morvek {
struct SeasonExchangeMaster;
}

// The seasons of trade and the exchanges of a limited time. Their tables name the dates of the first year, and each
// comes back on the same days in every other.
namespace LocalServer {

// The consumables that grow at that time, on the field duty and where some expeditions go. None between two seasons.
std::vector<int> CropsInSeason(Seconds inTime);
// What a shift or an expedition that began then brings home now. Where nothing grows any more, that is what grew when
// it began, or on its screen just before: ClosingTime.h.
std::vector<int> CropsOfWorkSince(const Player& inPlayer, Seconds inStart);

// A season's crops are traded for some days after it has ended, beside those of the next one.
bool IsTraded(const Player& inPlayer, const Morvek::SeasonExchangeMaster& inOffer);
bool IsStillTraded(const Player& inPlayer, const Morvek::SeasonExchangeMaster& inOffer); // ClosingTime.h
bool IsAnythingTraded(const Player& inPlayer);

std::optional<int> OpenLimitedExchange(const Player& inPlayer); // its id

}
