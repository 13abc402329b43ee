#pragma once

#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Scenes/Organization/OrganizationPossessionInfoView.h"

namespace Morvek {

// What the profile shows, from the record book's reply, the player and the tables.
struct OrganizationChartData {
    static constexpr int LEADER_COUNT = 5;

    struct NameData {
        std::string Name;
        bool IsChange = false; // it may be changed now
        int ChangeCount = 0;   // changes that are left
    };
    struct AvailableData {
        PossessionData Sword, Equip, Horse, Party, Forge, RepairSlot, Artifact, ArtifactType;
    };
    struct SwordIconData {
        static constexpr int NO_PARTY = -1, NO_LEADER = 0;

        int Id = NO_PARTY; // of the sword whose portrait it shows
        std::string Name;
        int Rarity = 0;
        bool IsKiwame = false;
    };

    explicit OrganizationChartData(const OrganizationIndexApi& inReply);

    void UpdateSecretaryData(int inSerialId);
    int ElapseDays() const; // since the castle was founded

    NameData CastleNameData, UserNameData;
    std::string PracticeMessage; // the player's introduction
    std::string UserId, ServerName;
    DateTime CreatedAt;
    int Level = 0;
    PossessionData ExpData; // within the level; 0 of 0 at the highest
    int AutomaticResourceRecoveryNum = 0;
    AvailableData Available;

    SwordIconData SecretaryData, FirstSwordData;
    std::array<SwordIconData, LEADER_COUNT> LeaderData;

    // Of all swords that there are: how many the player has met, and then how many stand in the castle in each form.
    PossessionData AllSword, Dagger, Short, Sword, Long, Large, Spear, Halberd, Tsurugi;
    PossessionData UbuSword, KiwameSword;

private:
    void updateLevelData();
    void updateAvailableData(const OrganizationIndexApi::RChart::RAvailable& inAvailable);
    void updateSwordData(const OrganizationIndexApi::RChart::RComplete& inComplete);
    void setPossessionSwordData(const OrganizationIndexApi::RSword& inOwned);
    void setChartLeadersData(const OrganizationIndexApi::RSword& inOwned);
};

}
