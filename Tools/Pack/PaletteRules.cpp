#include "Tools/Pack/PaletteRules.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Storage/Files.h"
#include "Engine/Views/FieldValue.h"
#include "Engine/Views/ViewText.h"
#include "Scripts/Common/Colors/MorvekColor.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

namespace {

using Engine::Type;

// What a list is about: "titleSceneType". The fields of a parent stand before it.
const Engine::Field& kindOf(const Engine::RecordType& inEntry)
{
    const auto isEnum = [](const Engine::Field& field) { return field.type().kind == Type::Kind::Enum; };
    return *std::find_if(inEntry.fields.rbegin(), inEntry.fields.rend(), isEnum);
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
        const auto names = kind.type().names.subspan(1); // after Empty
        std::set<std::string> missing(names.begin(), names.end());
        std::vector<Engine::ViewLine> ownLines;
        std::ranges::copy_if(lines, std::back_inserter(ownLines),
                             [&](const Engine::ViewLine& line) { return line.type == listName; });
        for (const Engine::ViewLine& line : ownLines) {
            for (const Engine::Field& field : entry.fields) {
                const std::string name = Engine::ViewNameOf(field);
                const auto word = std::ranges::find(line.properties, name, &Engine::ViewLine::Property::name);
                if (word == line.properties.end() && field.type().kind != Type::Kind::Object)
                    throw Mistake(file, line.number, Engine::Format("{} needs a {}", listName, name));
                if (&field == &kind)
                    missing.erase(word->value);
            }
        }
        if (!missing.empty())
            throw Mistake(file, ownLines.empty() ? 0 : ownLines.front().number,
                          Engine::Format("no {} has {}={}", listName, Engine::ViewNameOf(kind), *missing.begin()));
    }
}

}
