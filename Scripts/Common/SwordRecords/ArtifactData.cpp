/*
 * Fills an artifact's record from the server's reply and completes it from the master data. The
 * constructor fixes the two ids and then goes through Update, which later replies use as well.
 * Name and rarity are read once, at construction, and stay empty and 0 if the master table has no
 * such artifact.
 */
#include "Scripts/Common/SwordRecords/ArtifactData.h"

#include "Scripts/MasterData/MasterTable/ArtifactMasterTable.h"

namespace Morvek {

ArtifactData::ArtifactData(const RArtifact& inArtifact, const RSwordAndEquip* inEquipSword,
                           int inMaxUsageScoreSwordBaseId, int inMaxUsageScore)
    : ArtifactId(inArtifact.artifact_id), SerialId(inArtifact.serial_id)
{
    Update(inArtifact, inEquipSword, inMaxUsageScoreSwordBaseId, inMaxUsageScore);
    if (const ArtifactMaster* const master = ArtifactMasterTable::GetData(ArtifactId)) {
        Name = master->Name;
        Rarity = master->Rarity;
    }
}

void ArtifactData::Update(const RArtifact& inArtifact, const RSwordAndEquip* inEquipSword,
                          int inMaxUsageScoreSwordBaseId, int inMaxUsageScore)
{
    // Checked before anything is written, so a reply for another artifact throws and leaves this
    // record as it was.
    if (inArtifact.artifact_id != ArtifactId || inArtifact.serial_id != SerialId)
        throw std::invalid_argument("inArtifactApiDataの宝物IDやシリアルIDが内部のIDと一致していません");
    Level = inArtifact.level;
    Exp = inArtifact.exp;
    Comment = inArtifact.comment;
    Protect = LockEnum(inArtifact.protect);
    Hp = inArtifact.hp;
    Atk = inArtifact.atk;
    Def = inArtifact.def;
    Mobile = inArtifact.mobile;
    Back = inArtifact.back;
    Scout = inArtifact.scout;
    Hide = inArtifact.hide;
    Loyalties = inArtifact.loyalties;
    FixedSwordBaseId = inArtifact.fixed_sword_base_id;
    // Keeps a copy of the wearer's record; null clears it, and IsSwordEquip then says no.
    EquipSwordData = inEquipSword ? std::optional(*inEquipSword) : std::nullopt;
    MaxUsageScoreSwordBaseId = inMaxUsageScoreSwordBaseId;
    MaxUsageScore = inMaxUsageScore;
}

}
