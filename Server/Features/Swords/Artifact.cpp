/*
 * Serves the artifact screen and changes the player's artifacts. Creation has two paths: create
 * usually pays and adds the artifact at once through make, but when a guide is offered it only
 * notes the kind in GuidedCreation, and finishGuidedCreation makes it while the tutorial's reply
 * is put together. Both paths ask canCreate first, because make itself doesn't check for room.
 * Uniting removes artifacts of one kind one by one and feeds each to the base as experience.
 */
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Swords/ArtifactApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Stories.h"
#include "Server/Rules/Tallies.h"

// Artifacts: made of pieces and a binding agent, united, locked and annotated.
namespace LocalServer {

namespace {

constexpr size_t MOST_MATERIALS = 4;
constexpr size_t LONGEST_COMMENT = 15;
constexpr int PROTECTIONS = 3; // open, locked, favourite

// The first creation is paid and granted only when the fox has spoken about it.
struct GuidedCreation {
    // 0 when no creation is waiting for its guide.
    int artifact_id = 0;

    RECORD(GuidedCreation, artifact_id)
};

const ArtifactMaster& artifactRow(int inArtifactId)
{
    return Tables::Get<ArtifactMaster>({{&ArtifactMaster::ArtifactId, inArtifactId}});
}

// RequiredItems is a JSON array of which just the first entry counts. An empty array makes at(0)
// throw.
RArtifactPiece piecesOf(const ArtifactMaster& inRow)
{
    return JsonValue::Parse(inRow.RequiredItems).To<std::vector<RArtifactPiece>>().at(0);
}

bool hasRoom(const Player& inPlayer)
{
    // With a maximum of 100, the player may make one more at 99 but not at 100.
    return int(inPlayer.Get<Army>().artifacts.Count()) < inPlayer.Get<Profile>().max_artifact;
}

// Asks for what make pays, the pieces and a binding agent, and for room besides. A change to the
// price must be made in both.
bool canCreate(const Player& inPlayer, int inArtifactId)
{
    const RArtifactPiece pieces = piecesOf(artifactRow(inArtifactId));
    return hasRoom(inPlayer) && CountItem(inPlayer, pieces.consumable_id) >= pieces.num
        && CountItem(inPlayer, ItemData::ID_BINDING_AGENT) > 0;
}

// Lists the pieces of every kind, including those the player has none of. The counts are those of
// the moment, so payments and grants must come first.
void writePieces(const Player& inPlayer, auto& outReply)
{
    for (const ArtifactMaster& row : Tables::All<ArtifactMaster>()) {
        const int itemId = piecesOf(row).consumable_id;
        outReply.artifact_piece.Set(itemId, {itemId, CountItem(inPlayer, itemId)});
    }
    outReply.binding_agent_num = CountItem(inPlayer, ItemData::ID_BINDING_AGENT);
}

// The first of a kind comes locked.
void make(Player& ioPlayer, int inArtifactId, auto& outReply)
{
    const RArtifactPiece pieces = piecesOf(artifactRow(inArtifactId));
    PayItem(ioPlayer, pieces.consumable_id, pieces.num);
    PayItem(ioPlayer, ItemData::ID_BINDING_AGENT);
    outReply.artifact_id = inArtifactId;
    // Asked before AddArtifact, so that the new artifact can't count as an earlier one of its
    // kind.
    outReply.is_new = !Contains(ioPlayer.Get<Collection>().artifacts, inArtifactId);
    outReply.artifact_serial_id = AddArtifact(ioPlayer, inArtifactId);
    // unite takes only materials with 0 here. A first artifact starts at 1, so it needs two calls
    // of protect, to 2 and then to 0, before it can be used up.
    GetArtifact(ioPlayer, outReply.artifact_serial_id).protect = outReply.is_new ? 1 : 0;
    AddTally(ioPlayer, Tally::ArtifactsMade);
    writePieces(ioPlayer, outReply);
}

// Not before the story that opens the parallel past: the request that ends these guides would count it as seen.
Maybe<RGuide> offer(Player& ioPlayer, int inGuideNo)
{
    // Without room the guided creation couldn't be carried out. The caller gets an empty result
    // and goes on without a guide.
    if (!HasSeenScene(ioPlayer, PARALLEL_PAST_OPENING_SCENE) || !hasRoom(ioPlayer))
        return {};
    // The texts are named after the guide: number 7 would use guide_7_1 and guide_7_2.
    return OfferGuide(ioPlayer,
                      {inGuideNo,
                       GuideType::PellamiroNoNeedRecord,
                       {},
                       {Format("guide_{}_1", inGuideNo), Format("guide_{}_2", inGuideNo)}});
}

ArtifactIndexApi showArtifacts(Call& ioCall)
{
    Player& player = ioCall.player;
    ArtifactIndexApi reply {.artifact = ArtifactRecords(player),
                            .sword = SwordRecords(player),
                            .party = PartyRecords(player),
                            .max_artifact = player.Get<Profile>().max_artifact,
                            .guide = offer(player, GuideNo::ARTIFACT)};
    if (reply.guide) { // it has the player create the first kind, and the fox brings what that takes
        const RArtifactPiece pieces = piecesOf(Tables::All<ArtifactMaster>().front());
        GrantItem(player, pieces.consumable_id, pieces.num);
        GrantItem(player, ItemData::ID_BINDING_AGENT);
    }
    reply.duty = SwordsOnDuty(player);
    for (const ArtifactMaster& row : Tables::All<ArtifactMaster>())
        reply.create_artifact_list.Set(row.ArtifactId, {player.Get<Progress>().is_parallel_past_open});
    // Comes after the fox's gifts, so that the counts include them.
    writePieces(player, reply);
    return reply;
}

ArtifactCreateApi create(Call& ioCall)
{
    Player& player = ioCall.player;
    const int artifactId = ioCall.form.Int("artifact_id");
    Require(player.Get<Progress>().is_parallel_past_open, "artifacts aren't open");
    // Checked even if a guide follows and nothing is paid yet, so a guided creation begins only
    // when it could be carried out.
    Require(canCreate(player, artifactId), "pieces, a binding agent or room are missing");
    ArtifactCreateApi reply {.artifact_id = artifactId, .guide = offer(player, GuideNo::ARTIFACT_CREATED)};
    // Written on both paths: a creation without a guide also clears a kind that was still waiting
    // from before.
    player.Get<GuidedCreation>().artifact_id = reply.guide ? artifactId : 0;
    if (reply.guide)
        writePieces(player, reply);
    else
        make(player, artifactId, reply);
    return reply;
}

void finishGuidedCreation(Call& ioCall, TutorialUpdateParallelPastApi& ioReply)
{
    // Reading the note also clears it, so a repeated tutorial request makes no second artifact.
    const int artifactId = std::exchange(ioCall.player.Get<GuidedCreation>().artifact_id, 0);
    // Checked again because pieces or room may have gone since create. In that case the creation
    // lapses and the reply carries no artifact.
    if (artifactId != 0 && canCreate(ioCall.player, artifactId))
        make(ioCall.player, artifactId, ioReply.artifact.emplace());
}

void addExperience(Artifact& ioArtifact, const ArtifactMaster& inRow)
{
    // The table's levels count from 0.
    const auto levels = Tables::Where<ArtifactLevelMaster>({{&ArtifactLevelMaster::Rarity, inRow.Rarity}});
    // The rows must come in rising order, as back() is taken for the last level. An artifact's
    // level is one more than its row's: if the table ends at 5, an artifact at 5 can still grow
    // and one at 6 can't.
    Require(ioArtifact.level <= levels.back()->Level, "the artifact is at its highest level");
    // Experience beyond the last row is dropped.
    ioArtifact.exp = std::min(ioArtifact.exp + inRow.MaterialExp, levels.back()->Exp);
    // The last row reached wins, so one material can raise several levels. With rows at 0, 100 and
    // 300, an experience of 150 passes the first two and gives level 2.
    for (const ArtifactLevelMaster* level : levels) {
        if (ioArtifact.exp >= level->Exp)
            ioArtifact.level = level->Level + 1;
    }
}

ArtifactUnionApi unite(Call& ioCall)
{
    Player& player = ioCall.player;
    const int baseId = ioCall.form.Int("base_artifact_serial_id");
    const ArtifactMaster& row = artifactRow(GetArtifact(player, baseId).artifact_id);
    Sword* const wearer = FindWearer(player, baseId);
    // Taken before the artifact grows, since KeepWounds needs the wearer's old maximum to compare
    // with the new one.
    const int wearersHealth = wearer ? MostHealth(player, *wearer) : 0;
    if (wearer) {
        const SwordStatus status = StatusOf(player, *wearer);
        Require(status != SwordStatus::Quest && status != SwordStatus::Conquest, "its wearer is away");
    }
    const std::vector<int> materials = ioCall.form.DistinctInts("material_artifact_serial_ids");
    Require(!materials.empty() && materials.size() <= MOST_MATERIALS, "too few or too many materials");
    for (const int serialId : materials) {
        const Artifact& material = GetArtifact(player, serialId);
        Require(serialId != baseId && material.artifact_id == row.ArtifactId, "that is no other of its kind");
        Require(material.protect == 0 && !FindWearer(player, serialId), "the material is locked or worn");
        RemovePiece(player, serialId);
        // The base is looked up again for each material, so no reference to it is held across
        // RemovePiece. A material that comes after the highest level is reached is refused, not
        // used up for nothing.
        addExperience(GetArtifact(player, baseId), row);
    }
    if (wearer)
        KeepWounds(player, *wearer, wearersHealth);
    return {.union_artifact = ArtifactRecord(player, GetArtifact(player, baseId)), .artifact = ArtifactRecords(player)};
}

ArtifactProtectApi protect(Call& ioCall)
{
    Artifact& artifact = GetArtifact(ioCall.player, ioCall.form.Int("artifact_serial_id"));
    // Goes round from 0 to 1 to 2 and back to 0.
    artifact.protect = (artifact.protect + 1) % PROTECTIONS;
    return {artifact.serial_id, artifact.protect};
}

ArtifactEditCommentApi editComment(Call& ioCall)
{
    Artifact& artifact = GetArtifact(ioCall.player, ioCall.form.Int("artifact_serial_id"));
    const std::string& comment = ioCall.form.Text("comment", LONGEST_COMMENT);
    // A forbidden text is answered with true and the old comment stays.
    if (IsForbiddenText(comment))
        return {artifact.serial_id, true};
    artifact.comment = comment;
    return {artifact.serial_id, false};
}

// Ties the second half of a guided creation to the tutorial's reply. Without it the noted kind
// would never be made.
const ReplyAddition GUIDED_CREATION {finishGuidedCreation};

const Route ROUTES[] {
    {"/artifact/index", showArtifacts}, {"/artifact/create", create},           {"/artifact/union", unite},
    {"/artifact/protect", protect},     {"/artifact/editcomment", editComment},
};

}

}
