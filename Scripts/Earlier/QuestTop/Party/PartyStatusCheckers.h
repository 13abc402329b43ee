#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"

namespace Morvek {

class QuestTopPartyScrollController;

struct PartyStatusCheckResult {
    std::string WarningText;             // empty: the party may set out
    std::vector<int> RestrictIndexArray; // slots of swords that may not join
};

// Says whether the party that a QuestTopPartyScrollController shows may set out. Each event can have rules of its own.
class IPartyStatusCheckable : public Counted {
public:
    // The swords stand by slot; an empty one is none.
    virtual PartyStatusCheckResult Validate(PartyPlace inParty, const SwordBaseList& inSwords,
                                            int inAliveCount) const = 0;
};

// The rules of every sortie.
class QuestTopPartyStatusChecker final : public IPartyStatusCheckable {
public:
    explicit QuestTopPartyStatusChecker(QuestTopPartyScrollController& inParties) : m_parties(&inParties) { }
    PartyStatusCheckResult Validate(PartyPlace inParty, const SwordBaseList& inSwords, int inAliveCount) const override;

private:
    Ref<QuestTopPartyScrollController> m_parties;
};

// Only the first party may go. The text has a place for the other party's number.
class FirstPartyStatusChecker : public IPartyStatusCheckable {
public:
    PartyStatusCheckResult Validate(PartyPlace inParty, const SwordBaseList& inSwords, int inAliveCount) const override;

protected:
    FirstPartyStatusChecker(QuestTopPartyScrollController& inParties, std::string inWarning)
        : m_warning(std::move(inWarning)), m_usualRules(inParties)
    {
    }

private:
    const std::string m_warning;
    const QuestTopPartyStatusChecker m_usualRules;
};

class EventRaidPartyStatusChecker final : public FirstPartyStatusChecker {
public:
    explicit EventRaidPartyStatusChecker(QuestTopPartyScrollController& inParties);
};

class EventKunrenPartyStatusChecker final : public FirstPartyStatusChecker {
public:
    explicit EventKunrenPartyStatusChecker(QuestTopPartyScrollController& inParties);
};

// A survey leaves the secretary at home, may bar some swords, and may ask for an exact number of them.
class EventResearchPartyStatusChecker final : public IPartyStatusCheckable {
public:
    EventResearchPartyStatusChecker(int inMemberCount, std::vector<int> inRestrictSwordIds, // 0: any number
                                    QuestTopPartyScrollController& inParties)
        : m_restrictMemberCount(inMemberCount), m_restrictSwordIdArray(std::move(inRestrictSwordIds)),
          m_usualRules(inParties)
    {
    }
    PartyStatusCheckResult Validate(PartyPlace inParty, const SwordBaseList& inSwords, int inAliveCount) const override;

private:
    const int m_restrictMemberCount;
    const std::vector<int> m_restrictSwordIdArray;
    const QuestTopPartyStatusChecker m_usualRules;
};

}
