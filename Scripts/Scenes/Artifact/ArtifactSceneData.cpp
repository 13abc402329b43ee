/*
 * Fills and changes the list of artifacts that the tabs share. The index reply is turned into
 * objects once, and later changes find them by serial id. Sorting works on a copy, so the stored
 * order stays as it was.
 */
#include "Scripts/Scenes/Artifact/ArtifactSceneData.h"

namespace Morvek {

// Appends to both lists without clearing them, so a second call on the same object would double
// the entries.
void ArtifactSceneData::SetupData(const ArtifactIndexApi& inReply)
{
    for (const auto& [serialId, artifact] : inReply.artifact) {
        // The first score in the map is taken as the best one, which leans on the map's order.
        // With no scores, sword and score are both 0.
        const auto [bestSword, bestScore] =
            artifact.usage_score.IsEmpty() ? std::pair(0, 0) : *artifact.usage_score.begin();
        m_possessionList.push_back(
            Make<ArtifactData>(artifact, inReply.sword.Find(artifact.equip_sword_serial_id), bestSword, bestScore));
    }
    ArtifactPossessionMax = inReply.max_artifact;
    if (inReply.guide) {
        GuideNo = inReply.guide->guide_no;
        GuideFileNameList = inReply.guide->file_name;
    }
    for (const auto& [artifactId, kind] : inReply.create_artifact_list)
        CreationList.push_back(Make<ArtifactCreateData>(artifactId, kind.is_create));
}

Shared<ArtifactData> ArtifactSceneData::GetData(int inSerialId) const
{
    if (Shared<ArtifactData> artifact = FindBySerialId(m_possessionList, inSerialId))
        return artifact;
    throw std::out_of_range(Format("artifact {} is not held", inSerialId));
}

void ArtifactSceneData::AddData(int inArtifactId, int inSerialId, bool inIsNew)
{
    // Lookups go by serial id, so a second entry with the same one would make them ambiguous.
    if (FindBySerialId(m_possessionList, inSerialId))
        throw std::invalid_argument(Format("artifact {} is held already", inSerialId));
    m_possessionList.push_back(Make<ArtifactData>(inArtifactId, inSerialId, inIsNew));
}

void ArtifactSceneData::UpdateData(const RArtifact& inArtifact)
{
    // Changes the object in place, so whoever holds the same pointer sees the new values.
    if (const Shared<ArtifactData> artifact = FindBySerialId(m_possessionList, inArtifact.serial_id))
        artifact->Update(inArtifact);
}

void ArtifactSceneData::RemoveData(int inSerialId)
{
    std::erase_if(m_possessionList, [=](const Shared<ArtifactData>& one) { return one->SerialId == inSerialId; });
}

ArtifactList ArtifactSceneData::Sorted(ArtifactList inArtifacts, ScrollviewSortAscDesc::SortOrderEnum inOrder)
{
    // The minus makes the lower kind the greater key. At equal level and experience, kind 2 gives
    // -2 and kind 3 gives -3, so kind 2 comes last here and first once the list is reversed.
    std::ranges::sort(inArtifacts, {}, [](const Shared<ArtifactData>& one) {
        return std::tuple(one->Level, one->Exp, -one->ArtifactId, one->SerialId);
    });
    if (inOrder == ScrollviewSortAscDesc::SortOrderEnum::Descending)
        std::ranges::reverse(inArtifacts);
    return inArtifacts;
}

}
