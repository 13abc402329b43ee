#pragma once

#include "Scripts/Events/Research/ResultResearch.h"

namespace Morvek {

class TempoEdoData;

// After a battle of the search: what the enemy has hidden, or that it was nothing.
class ResultTempoEdo final : public ResultResearch {
public:
    using ResultResearch::ResultResearch;

    bool IsRewardAvailable() const override;

private:
    bool getCanShowSpecialEffect() const override { return hasBossDirection(); }
    bool tellsOfCheckpoint() const override { return false; }
    void setWinNormalEnemyState() override;
    std::string setMiddleBossMessage(const std::string& inPartyName) const override;
    Task<> commonEffect(CancellationToken inToken) override;
    Task<> playFinalResult(CancellationToken inToken) override;

    static int presentSquare();
    bool isSearched() const; // so that there is always something to say
    void addDiscoveryMessage() const;
    // Empty for a square that has become nothing special.
    std::string newSquareText(const TermKey& inWords, const std::string& inBeginning) const;
    bool checkSecondRoundOverMineSweepBossBattleAfter() const;
    TempoEdoData& tempoEdo() const;
};

}
