/*
 * Joins the rows of the sword table with the characters described in the pieces. The constructor
 * first collects a Role per character under its "id" value, then gives each row a copy of the one
 * that its BaseId names. Later lookups go through Find, which throws instead of returning nothing.
 */
#include "Tools/Pack/Figures/Cast.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Tools/Pack/Figures/Pieces.h"
#include "Tools/Pack/ForEachRow.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

using namespace Morvek;

const std::string& Role::Value(std::string_view inName) const
{
    const auto found = Engine::Find(values, inName);
    if (!found)
        throw Mistake(file, 0, Format("{} needs a value for {}", character, inName));
    return *found;
}

Cast::Cast(const Workplace& inPlace) : place(inPlace), pieces(Pieces::Of(inPlace.content))
{
    std::map<std::string, Role> characters;
    for (const std::string& name : pieces.Characters()) {
        const Role role {
            .character = name, .file = *pieces.Find(name)->file, .values = Sketch::Of(pieces, name, {}).values};
        // emplace keeps the first holder of an id and returns it, so the message can name both
        // characters.
        if (const auto [other, isNew] = characters.emplace(role.Value("id"), role); !isNew)
            throw Mistake(role.file, 0, Format("{} has the id of {}", name, other->second.character));
    }
    ForEachRow<SwordMasterTable>(place, [&](const SwordMaster& row) {
        // Ids are compared as text: BaseId 3 finds "3", but not "03".
        const auto character = Engine::Find(characters, std::to_string(row.BaseId));
        if (!character)
            throw std::out_of_range(Format("{} has no figure, and so no {}: no character in Figures/ has id={}",
                                           row.Name, SwordData::GetSpritePath(row.SwordId, "Normal"), row.BaseId));
        // The copy brings character, file and values, and would overwrite the fields below if it
        // came after them.
        Role& role = roles[row.SwordId] = *character;
        role.id = row.SwordId;
        role.baseId = row.BaseId;
        // Kiwame is asked first, so a row that answers yes to both is "Awakened".
        role.form = row.IsKiwame() ? "Awakened" : row.IsToku() ? "Tempered" : "Plain";
        role.isEnemy = row.SwordId >= SwordData::ENEMY_START_ID;
    });
}

const Role& Cast::Find(int inId) const
{
    const auto role = Engine::Find(roles, inId);
    if (!role)
        throw std::out_of_range(Format("there is no warrior {}", inId));
    return *role;
}

Asset AssetAt(std::string_view inPath, std::string_view inKind, const Role& inRole,
              std::function<std::filesystem::path(const Cache&)> inMake)
{
    // The character's file becomes the source, and "Morvek/A.png" becomes "Assets/Morvek/A.png".
    return {.source = inRole.file,
            .file = {.path = Format("Assets/{}", inPath), .kind = std::string(inKind)},
            .make = std::move(inMake)};
}

}
