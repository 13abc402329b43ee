#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Player/SwordRecords/IArtifactParameters.h"
#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// What an owned artifact and one that can be created have in common.
class AbstractArtifactData : public Counted, public IArtifactParameters {
public:
    int ArtifactId = 0;
    std::string Name; // may hold ruby tags
    int Rarity = 0;   // from 1

protected:
    explicit AbstractArtifactData(int inArtifactId); // name and rarity come from the master data
    void takeFirstLevelParameters();
};

// One artifact that the player owns.
class ArtifactData : public AbstractArtifactData {
public:
    enum class LockEnum { Unlocked, Locked, LockedWithFavorite };
    static constexpr int USAGE_SCORE_UPPER_LIMIT = 999999;

    // The sword that wears it may be none. The best usage score comes with the base id of the sword that has it.
    ArtifactData(const RArtifact& inArtifact, const RSwordAndEquip* inEquipSword, int inMaxUsageScoreSwordBaseId,
                 int inMaxUsageScore);
    // As it is created. The first of its kind comes locked.
    ArtifactData(int inArtifactId, int inSerialId, bool inIsNew);

    // Both throw when the reply speaks of another artifact. The first keeps wearer, inscription and best user.
    void Update(const RArtifact& inArtifact);
    void Update(const RArtifact& inArtifact, const RSwordAndEquip* inEquipSword, int inMaxUsageScoreSwordBaseId,
                int inMaxUsageScore);

    bool IsSwordEquip() const { return EquipSwordData.has_value(); }
    bool IsMaxLevel() const;

    // With its inscription.
    std::string GetArtifactFullName(bool inSeparateNewLine, bool inStripRubyTags) const;
    // Who has used it most, empty for nobody, and that sword's score.
    std::pair<std::string, std::string> GetMaxUsageScoreSwordNameAndValueString() const;

    int SerialId = 0;
    int Level = 0;
    int Exp = 0;
    std::string Comment;
    int FixedSwordBaseId = 0; // whose name is inscribed on it; 0 is nobody
    LockEnum Protect {};
    std::optional<RSwordAndEquip> EquipSwordData;
    int MaxUsageScoreSwordBaseId = 0;
    int MaxUsageScore = 0;
};

}
