/*
 * Holds the palette file against the record types that the game reads it into. Each field of Lists
 * names one sort of line; lines of that sort must give every field but pictures, and together they
 * must cover each value of the sort's enum except the first. The check changes nothing and ends at
 * the first breach with a Mistake.
 */
#include "Tools/Pack/PaletteRules.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Storage/Files.h"
#include "Engine/Views/FieldValue.h"
#include "Engine/Views/ViewText.h"
#include "Scripts/Widgets/Colors/MorvekColor.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

namespace {

using Engine::Type;

// What a list is about: "titleSceneType". The fields of a parent stand before it.
const Engine::Field& kindOf(const Engine::RecordType& inEntry)
{
    const auto isEnum = [](const Engine::Field& field) { return field.type().kind == Type::Kind::Enum; };
    // Searching from the back passes over enums that a parent declares. The result is dereferenced
    // unchecked, so each entry type needs an enum field.
    return *std::find_if(inEntry.fields.rbegin(), inEntry.fields.rend(), isEnum);
}

// What a line gives this field. Only a picture may be left out.
const std::string* wordFor(const Engine::Field& inField, const Engine::ViewLine& inLine,
                           const std::filesystem::path& inFile)
{
    const std::string name = Engine::ViewNameOf(inField);
    if (const auto word = Engine::Find(inLine.properties, name, &Engine::ViewLine::Property::name))
        return &word->value;
    if (inField.type().kind != Type::Kind::Object)
        throw Mistake(inFile, inLine.number, Engine::Format("{} needs a {}", inLine.type, name));
    return nullptr;
}

}

void CheckPalette(const Workplace& inPlace)
{
    const std::filesystem::path file = inPlace.At("Assetbundle/Common/AlwaysLoad/MorvekColor/MorvekColor.palette");
    const std::vector<Engine::ViewLine> lines = Engine::ReadViewLines(Engine::Files::ReadText(file), file);
    for (const Engine::Field& list : Morvek::MorvekColor::Lists::Record().fields) {
        const std::string listName = Engine::ViewNameOf(list);
        const Engine::RecordType& entry = list.type().container->element->record();
        const Engine::Field& kind = kindOf(entry);
        const auto names = Engine::EnumNames(kind.type().names).subspan(1); // after Empty
        std::set<std::string> missing(names.begin(), names.end());
        for (const Engine::ViewLine& line : lines) {
            if (line.type != listName)
                continue;
            // Called for its throw alone; the words themselves don't matter here.
            for (const Engine::Field& field : entry.fields)
                wordFor(field, line, file);
            // Never null, since the kind is an enum and wordFor returns null for objects only. A
            // second line of the same kind erases nothing and passes.
            missing.erase(*wordFor(kind, line, file));
        }
        const auto first = Engine::Find(lines, listName, &Engine::ViewLine::type);
        if (!missing.empty())
            throw Mistake(file, first ? first->number : 0,
                          Engine::Format("no {} has {}={}", listName, Engine::ViewNameOf(kind), *missing.begin()));
    }
}

}
