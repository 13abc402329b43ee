#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Api/Repository/Records/RArtifact.h"
#include "Scripts/Api/Repository/Records/RSword.h"
#include "Scripts/Common/SwordRecords/IArtifactParameters.h"

namespace Morvek {

// One artifact that the player owns.
class ArtifactData : public Counted, public IArtifactParameters {
public:
    enum class LockEnum { Unlocked, Locked, LockedWithFavorite };
    static constexpr int USAGE_SCORE_UPPER_LIMIT = 999999;

    // The sword that wears it may be none. The best usage score comes with the base id of the sword that has it.
    ArtifactData(const RArtifact& inArtifact, const RSwordAndEquip* inEquipSword, int inMaxUsageScoreSwordBaseId,
                 int inMaxUsageScore);

    // Throws when the reply speaks of another artifact.
    void Update(const RArtifact& inArtifact, const RSwordAndEquip* inEquipSword, int inMaxUsageScoreSwordBaseId,
                int inMaxUsageScore);

    bool IsSwordEquip() const { return EquipSwordData.has_value(); }

    // With the inscription of the sword that it is bound to.
    std::string GetArtifactFullName(bool inSeparateNewLine, bool inStripRubyTags) const;
    // Who has used it most, empty for nobody, and that sword's score.
    std::pair<std::string, std::string> GetMaxUsageScoreSwordNameAndValueString() const;

    int ArtifactId = 0;
    std::string Name; // may hold ruby tags
    int Rarity = 0;
    int SerialId = 0;
    int Level = 0;
    int Exp = 0;
    std::string Comment;
    int FixedSwordBaseId = 0; // 0: any sword may wear it
    LockEnum Protect {};
    std::optional<RSwordAndEquip> EquipSwordData;
    int MaxUsageScoreSwordBaseId = 0;
    int MaxUsageScore = 0;
};

}
