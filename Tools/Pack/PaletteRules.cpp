#include "Tools/Pack/PaletteRules.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Storage/Files.h"
#include "Engine/Views/FieldValue.h"
#include "Engine/Views/ViewText.h"
#include "Scripts/Common/Colors/MorvekColor.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

namespace {

// What a list is about: "titleSceneType". The fields of a parent stand before it.
const Engine::Field& kindOf(const Engine::RecordType& inEntry)
{
    const auto isEnum = [](const Engine::Field& field) { return field.type().kind == Engine::Type::Kind::Enum; };
    return *std::find_if(inEntry.fields.rbegin(), inEntry.fields.rend(), isEnum);
}

}

void CheckPalette(const Workplace& inPlace)
{
    const std::filesystem::path file = inPlace.At("Assetbundle/Common/AlwaysLoad/MorvekColor/MorvekColor.palette");
    std::map<std::string, int> firstLines;
    std::set<std::string> written;
    for (const Engine::ViewLine& line : Engine::ReadViewLines(Engine::Files::ReadText(file), file)) {
        firstLines.emplace(line.type, line.number);
        for (const std::string& word : Engine::SplitViewValue(line.rest))
            written.insert(line.type + ' ' + word);
    }
    for (const Engine::Field& list : Morvek::MorvekColor::Lists::Record().fields) {
        const std::string listName = Engine::ViewNameOf(list);
        const Engine::Field& kind = kindOf(list.type().container->element->record());
        for (const char* const name : kind.type().names.subspan(1)) { // after Empty
            const std::string word = Engine::Format("{}={}", Engine::ViewNameOf(kind), name);
            if (!written.contains(listName + ' ' + word))
                throw Mistake(file, firstLines[listName], Engine::Format("no {} has {}", listName, word));
        }
    }
}

}
