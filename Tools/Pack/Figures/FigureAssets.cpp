/*
 * Lists the assets of all figures without drawing them. AddFigureAssets goes through the roles for
 * what each one has, then through tables and stories for what only some have. RoleFiles ties one
 * role to the shared list and appends an Asset per call, whose make function runs later, when a
 * Cache is there. That function therefore carries its own copy of the Studio and of the shot or
 * mount.
 */
#include "Engine/Core/Ranges.h"
#include "Scripts/MasterData/MasterTable/Castle/SwordBgmMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/CostumeItemMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Tools/Pack/Atlas.h"
#include "Tools/Pack/Figures/Studio.h"
#include "Tools/Pack/ForEachRow.h"
#include "Tools/Pack/Stories.h"

// The one recipe: which files a character has. Each is a line here, at the path that the game itself builds.
namespace Pack {

using namespace Morvek;
using enum Figure::Framing;

namespace {

constexpr Vec2 FACE {128, 128}, ENEMY_FACE {256, 256}, CARD {400, 560}, IN_ROOM {720, 405}, DUEL {1136, 256};

constexpr Mount ON_STAGE {.size = 900, .faceAbove = 160, .hasHitMask = true}; // on a screen, down to the knees
// Takes its measures from ON_STAGE, so that a figure stands alike in both, but asks for no hit
// mask.
constexpr Mount IN_STORIES {.size = ON_STAGE.size, .faceAbove = ON_STAGE.faceAbove};
constexpr Mount IN_ALBUM {.size = 620};
constexpr Mount IN_ALBUM_CLOSE {.size = 1240, .faceAbove = 130, .isFaceCentred = true};
constexpr Mount IN_PAIR {.size = 820, .faceAbove = 140};
constexpr Mount IN_PAIR_CLOSE {.size = 1500, .faceAbove = 90, .isFaceCentred = true};

constexpr std::string_view FIGHTING_POSES[] = {"Battle", "Injury", "Serious"};
// The order counts: AddPose derives the numbers in the album paths from it, so a pose put in
// between would rename the files of those after it.
constexpr std::string_view ALBUM_POSES[] = {"Normal", "Battle", "Injury", "Serious", "Work", "Yukata"};
constexpr std::string_view OUTFITS[] = {"Normal", "Work", "Yukata", "Battle"}; // for photographs
// By their names in the atlas. So small a face says "battle" only with the blade before it.
constexpr std::pair<std::string_view, std::string_view> FACES[] = {
    {"Normal", "Normal"}, {"Battle", "Glare"}, {"Injury", "Injury"}, {"Serious", "Serious"}};
constexpr std::string_view MEDALS[] = {"Medal/Bronze", "Medal/Silver", "Medal/Gold"};
constexpr int MEDAL_CATEGORY = 2; // of a title earned on walks

// Pictures in one texture: their names, and who makes them.
using Gallery = std::vector<std::tuple<std::string, Studio, Shot>>;

// The gallery and the source are captured by value, since the role's helper is gone by the time
// the lambda runs. Each picture is then drawn through the cache and all are joined into one
// texture.
Asset atlasAt(std::string_view inPath, const Role& inRole, Gallery inGallery)
{
    return AssetAt(inPath, "spriteatlas", inRole,
                   [gallery = std::move(inGallery), source = inRole.file](const Cache& cache) {
                       std::vector<std::pair<std::string, Drawing>> drawings;
                       for (const auto& [name, studio, shot] : gallery)
                           drawings.emplace_back(name, Drawing {studio.Picture(shot, cache)});
                       return JoinAtlas(drawings, source, cache);
                   });
}

// Lives just long enough to append the files of one role. It refers to the role inside the cast
// and to the caller's list, so both must outlive it.
class RoleFiles {
public:
    RoleFiles(const Cast& inCast, int inId, std::vector<Asset>& ioAssets)
        : m_role(inCast.Find(inId)), m_studio(inCast.pieces, m_role), m_assets(ioAssets),
          m_isSample(inId == inCast.roles.begin()->first)
    {
    }

    void AddPicture(std::string_view inPath, Shot inShot)
    {
        m_assets.push_back(AssetAt(inPath, "sprite", m_role, std::bind_front(&Studio::Picture, m_studio, inShot)));
    }
    void AddEmblem(std::string_view inPath, std::string_view inPiece, float inSize)
    {
        // The piece's name is stored as a view, so it must outlive the list; the callers here pass
        // literals or entries of MEDALS.
        m_assets.push_back(
            AssetAt(inPath, "sprite", m_role, std::bind_front(&Studio::Emblem, m_studio, inPiece, inSize)));
    }
    void AddTemplate(std::string_view inPath, std::string_view inPose, Mount inMount)
    {
        m_assets.push_back(
            AssetAt(inPath, "view", m_role, std::bind_front(&Studio::Template, m_studio, inPose, inMount)));
        m_assets.back().isChecked = m_isSample;
    }
    void AddFaces(std::string_view inPath)
    {
        Gallery faces;
        for (const auto& [name, pose] : FACES)
            faces.emplace_back(name, m_studio, Shot {pose, Face, FACE});
        m_assets.push_back(atlasAt(inPath, m_role, std::move(faces)));
    }

    // The picture with its template, and for a sword the two that show it in the album.
    void AddPose(std::string_view inPose)
    {
        // Home shows its secretary large, and all day.
        const float scale = !m_role.isEnemy && inPose == "Normal" ? 1.5f : 1;
        const Shot shot {.pose = inPose, .size = Shot().size * scale};
        AddPicture(SwordData::GetSpritePath(m_role.id, inPose), shot);
        // Relies on AddPicture having just appended its asset at the end. A sword's "Normal" gets
        // "scale=1.5", everything else "scale=1".
        m_assets.back().file.settings = Format("scale={}", scale);
        Mount onStage = ON_STAGE;
        // The template must know the enlarged size as well, or it would not match its picture.
        onStage.pixels = shot.size;
        // Enemies are never photographed, nor are swords in the poses "Injury" and "Serious".
        onStage.isPhotographed = !m_role.isEnemy && Engine::Contains(OUTFITS, inPose);
        AddTemplate(SwordData::GetPrefabPath(m_role.id, inPose), inPose, onStage);
        if (m_role.isEnemy)
            return;
        // Each pose takes two numbers: "Normal" is 02 and 03, "Battle" 04 and 05, "Work" 10 and
        // 11. A pose passed to AddPose must be in ALBUM_POSES, or it would be numbered as if it
        // stood after the last.
        const auto number = 2 + 2 * (std::ranges::find(ALBUM_POSES, inPose) - ALBUM_POSES); // the card is the first
        AddTemplate(SwordData::GetAlbumSpPrefabPath(m_role.id, Format("{:02}_{}", number, inPose)), inPose, IN_ALBUM);
        AddTemplate(SwordData::GetAlbumSpPrefabPath(m_role.id, Format("{:02}_{}BustUp", number + 1, inPose)), inPose,
                    IN_ALBUM_CLOSE);
    }

private:
    const Role& m_role;
    Studio m_studio;
    std::vector<Asset>& m_assets;
    bool m_isSample; // his templates are checked for all
};

// What swords and enemies have in common; addSword adds to it.
void addFighter(int inId, RoleFiles& ioFiles)
{
    ioFiles.AddPose("Normal");
    for (const std::string_view pose : FIGHTING_POSES)
        ioFiles.AddPose(pose);
    ioFiles.AddPicture(SwordData::GetSpritePath(inId, "SeriousGlow"), {.pose = "Serious", .inking = Inking::Glow});
    // A template of its own path, which shows the "Injury" pose again.
    ioFiles.AddTemplate(SwordData::GetPrefabPath(inId, "Break"), "Injury", ON_STAGE);
    ioFiles.AddPicture(SwordData::GetOneOnOneSpritePath(inId), {"Duel", Eyes, DUEL});
}

// Expects addFighter to have run for the same role, which brings "Normal" and the fighting poses.
void addSword(int inId, RoleFiles& ioFiles)
{
    ioFiles.AddPose("Work");
    ioFiles.AddPicture(SwordData::GetSpritePath(inId, "Kneel"), {"Kneel"});
    ioFiles.AddPicture(SwordData::GetSpritePath(inId, "NormalShadow"), {.pose = "Normal", .inking = Inking::Shadow});
    ioFiles.AddTemplate(SwordData::GetPrefabPath(inId, "NormalShadow"), "Normal", IN_STORIES);
    ioFiles.AddFaces(SwordData::GetIconAtlasPath(inId));
    ioFiles.AddPicture(SwordData::GetCardPath(inId, SwordData::CARD_NORMAL), {"Card", Bust, CARD});
    ioFiles.AddPicture(SwordData::GetCardPath(inId, SwordData::CARD_INJURY), {"InjuryCard", Bust, CARD});
    for (const std::string_view pose : FIGHTING_POSES) {
        // Two templates for each pose, such as "Battle" and "BattleBig", the second closer to the
        // face.
        ioFiles.AddTemplate(SwordData::GetTwoSwordPrefabPath(inId, pose), pose, IN_PAIR);
        ioFiles.AddTemplate(SwordData::GetTwoSwordPrefabPath(inId, Format("{}Big", pose)), pose, IN_PAIR_CLOSE);
    }
    ioFiles.AddPicture(SwordData::GetSDSpritePath(inId), {"Walk", Whole, {320, 320}});
    ioFiles.AddPicture(SwordData::GetPinSpritePath(inId), {"Normal", Face, FACE});
}

// What all forms of a sword share.
void addCrests(int inId, RoleFiles& ioFiles)
{
    ioFiles.AddEmblem(SwordData::GetCrestPath(inId) + "Small.png", "Crest/Badge", 96);
    ioFiles.AddEmblem(SwordData::GetCrestPath(inId) + "Large.png", "Crest/Badge", 400);
}

void addNamePlates(const Cast& inCast, std::vector<Asset>& ioAssets)
{
    // The table is read anew for each language, because the name in the row depends on it. Plates
    // are made for base forms alone.
    for (const std::string_view language : LANGUAGES) {
        const auto add = [&](const SwordMaster& row) {
            const Role& role = inCast.Find(row.SwordId);
            if (role.IsBase() && !role.isEnemy)
                ioAssets.push_back(
                    AssetAt(Format("{}/Card/{}/Name.png", SwordData::GetSwordFolderPath(role.id), language), "sprite",
                            role, std::bind_front(&Studio::NamePlate, std::string(row.Name), language)));
        };
        ForEachRow<SwordMasterTable>(inCast.place, add, language);
    }
}

void addPortraits(const Cast& inCast, std::vector<Asset>& ioAssets)
{
    // Ids may share a portrait path; grouping by path first yields one atlas for each instead of
    // several assets at the same place.
    std::map<std::string, Gallery> atlases;
    for (const auto& [id, role] : inCast.roles) {
        if (!role.isEnemy)
            atlases[SwordData::GetPortraitPath(id)].emplace_back(
                SwordData::GetStringId(id), Studio(inCast.pieces, role), Shot {"Normal", Face, FACE});
    }
    for (auto& [path, faces] : atlases)
        ioAssets.push_back(atlasAt(path, inCast.roles.begin()->second, std::move(faces)));
}

void addStoryFaces(const Cast& inCast, std::vector<Asset>& ioAssets)
{
    for (const auto& [id, face] : FacesInStories(inCast.place)) {
        if (face == "Normal")
            continue; // everyone has that one
        RoleFiles files(inCast, id, ioAssets);
        files.AddPicture(SwordData::GetSpritePath(id, face), {face});
        files.AddTemplate(SwordData::GetPrefabPath(id, face), face, IN_STORIES);
    }
}

// What only those have whom a table names.
void addOffers(const Cast& inCast, std::vector<Asset>& ioAssets)
{
    // Holds base ids, so a costume for one form dresses them all: if row 12 has base 11, each role
    // with base 11 gets the files below. Repeated rows change nothing.
    std::set<int> dressed;
    ForEachRow<CostumeItemMasterTable>(inCast.place,
                                       [&](auto& row) { dressed.insert(inCast.Find(row.SwordId).baseId); });
    for (const auto& [id, role] : inCast.roles) {
        if (!dressed.contains(role.baseId))
            continue;
        RoleFiles files(inCast, id, ioAssets);
        files.AddPose("Yukata");
        files.AddPicture(SwordData::GetFurnitureSpritePath(id, "Yukata"), {"Yukata", Bust, IN_ROOM});
    }
    ForEachRow<SwordBgmMasterTable>(inCast.place, [&](auto& row) {
        // Unlike the costumes, this goes to the very form that the row names, not to its siblings.
        RoleFiles(inCast, row.SwordId, ioAssets)
            .AddPicture(SwordData::GetFurnitureSpritePath(row.SwordId, "Furniture"), {"Normal", Bust, IN_ROOM});
    });
    ForEachRow<WalkTitleMasterTable>(inCast.place, [&](auto& row) {
        // Ranks outside 1 to 3 take the nearest medal: 0 gives bronze, 5 gives gold. The path
        // below keeps the rank as the table has it.
        const std::string_view medal = MEDALS[std::clamp<int>(row.Rank, 1, std::size(MEDALS)) - 1];
        if (row.Category == MEDAL_CATEGORY)
            RoleFiles(inCast, row.TargetId, ioAssets)
                .AddEmblem(SwordData::GetMedalSpritePath(row.TargetId, row.Rank), medal, 192);
    });
}

}

void AddFigureAssets(const Cast& inCast, std::vector<Asset>& ioAssets)
{
    for (const auto& [id, role] : inCast.roles) {
        RoleFiles files(inCast, id, ioAssets);
        addFighter(id, files);
        if (role.isEnemy)
            files.AddPicture(SwordData::GetIconAtlasPath(id), {"Normal", Head, ENEMY_FACE});
        else
            addSword(id, files);
        // Crests are added from the base form alone, so each sword lists them once.
        if (!role.isEnemy && role.IsBase())
            addCrests(id, files);
    }
    addNamePlates(inCast, ioAssets);
    addPortraits(inCast, ioAssets);
    addStoryFaces(inCast, ioAssets);
    addOffers(inCast, ioAssets);
}

}
