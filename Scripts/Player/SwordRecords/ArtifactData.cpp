#include "Scripts/Player/SwordRecords/ArtifactData.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelParameterMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

namespace Morvek {

AbstractArtifactData::AbstractArtifactData(int inArtifactId) : ArtifactId(inArtifactId)
{
    if (const ArtifactMaster* const master = ArtifactMasterTable::GetData(ArtifactId)) {
        Name = master->Name;
        Rarity = master->Rarity;
    }
}

void AbstractArtifactData::takeFirstLevelParameters()
{
    if (const IArtifactParameters* const parameters = ArtifactLevelParameterMasterTable::GetData(ArtifactId, 1))
        static_cast<IArtifactParameters&>(*this) = *parameters;
}

ArtifactData::ArtifactData(const RArtifact& inArtifact, const RSwordAndEquip* inEquipSword,
                           int inMaxUsageScoreSwordBaseId, int inMaxUsageScore)
    : AbstractArtifactData(inArtifact.artifact_id), SerialId(inArtifact.serial_id)
{
    Update(inArtifact, inEquipSword, inMaxUsageScoreSwordBaseId, inMaxUsageScore);
}

ArtifactData::ArtifactData(int inArtifactId, int inSerialId, bool inIsNew)
    : AbstractArtifactData(inArtifactId), SerialId(inSerialId), Level(1),
      Protect(inIsNew ? LockEnum::Locked : LockEnum::Unlocked)
{
    takeFirstLevelParameters();
}

void ArtifactData::Update(const RArtifact& inArtifact)
{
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
    MaxUsageScore = inArtifact.usage_score.IsEmpty() ? 0 : inArtifact.usage_score.begin()->second;
}

void ArtifactData::Update(const RArtifact& inArtifact, const RSwordAndEquip* inEquipSword,
                          int inMaxUsageScoreSwordBaseId, int inMaxUsageScore)
{
    Update(inArtifact);
    FixedSwordBaseId = inArtifact.fixed_sword_base_id;
    EquipSwordData = inEquipSword ? std::optional(*inEquipSword) : std::nullopt;
    MaxUsageScoreSwordBaseId = inMaxUsageScoreSwordBaseId;
    MaxUsageScore = inMaxUsageScore;
}

bool ArtifactData::IsMaxLevel() const { return Level >= ArtifactLevelParameterMasterTable::GetMaxLevel(ArtifactId); }

std::string ArtifactData::GetArtifactFullName(bool inSeparateNewLine, bool inStripRubyTags) const
{
    namespace Terms = LocalizationKeys::SCENE::ARTIFACT;
    const std::string name = (inStripRubyTags ? StringUtil::StripRuby(Name) : Name) + (inSeparateNewLine ? "\n" : "");
    const std::string inscription = FixedSwordBaseId == 0
        ? ""
        : Format(Terms::INSCRIPTION1_FORMAT, SwordMasterTable::GetSwordNameBySwordBaseId(FixedSwordBaseId));
    // In English it begins with a blank, which a line of its own doesn't need.
    return Format(Terms::ARTIFACT_NAME_FULLFORMAT, name, inSeparateNewLine ? Strings::Trim(inscription) : inscription,
                  "");
}

std::pair<std::string, std::string> ArtifactData::GetMaxUsageScoreSwordNameAndValueString() const
{
    const std::string sword = MaxUsageScoreSwordBaseId == 0
        ? ""
        : Format(LocalizationKeys::SCENE::ARTIFACT::USAGESCORE_MAX_SWORD_FORMAT,
                 SwordMasterTable::GetSwordNameBySwordBaseId(MaxUsageScoreSwordBaseId));
    if (MaxUsageScore > USAGE_SCORE_UPPER_LIMIT)
        return {sword, Format(LocalizationKeys::COMMON::TEXT::VALUE_OVER_UPPER_LIMIT, USAGE_SCORE_UPPER_LIMIT)};
    return {sword, std::to_string(MaxUsageScore)};
}

}
