/*
 * Finds the fox's lines for a tutorial file and cuts them into separate messages. Rows are
 * narrowed by file name first and by device type second, and the first one left supplies the text.
 */
#include "Scripts/MasterData/MasterTable/TutorialFoxTextMasterTable.h"

#include "Engine/Core/Strings.h"
#include "Scripts/MasterData/FoxTextTable.h"

namespace Morvek {

namespace {
constexpr int DEVICE_TYPE = 2;
}

std::vector<std::string> TutorialFoxTextMasterTable::GetFoxTextList(std::string_view inFileName)
{
    const Rows rows = where({{&Row::FileName, inFileName}});
    // Type 0 and DEVICE_TYPE rank alike, so the order of the rows decides: if a row of type 0
    // precedes one of type 2, the former is taken.
    const auto row = std::ranges::find_if(
        rows, [](const Row* one) { return one->DeviceType == 0 || one->DeviceType == DEVICE_TYPE; });
    if (row == rows.end()) {
        orException(
            nullptr,
            noMatch(Format("x.FileName == {} && (x.DeviceType == 0 || x.DeviceType == {}", inFileName, DEVICE_TYPE)));
        // Reached only when orException returns instead of throwing; the caller then gets no
        // messages.
        return {};
    }

    // A text of "a;b" gives two messages, each put through ToFoxText on its own.
    std::vector<std::string> messages;
    for (const std::string_view message : Strings::Split((*row)->Text, ';'))
        messages.push_back(ToFoxText(message));
    return messages;
}

}
