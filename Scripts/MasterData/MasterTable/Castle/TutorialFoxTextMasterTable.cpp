/*
 * Finds the tutorial text for a file name and this device type, and cuts it into the messages that
 * the fox says one after another. Without a row the list is empty.
 */
#include "Scripts/MasterData/MasterTable/Castle/TutorialFoxTextMasterTable.h"

#include "Engine/Core/Strings.h"
#include "Scripts/MasterData/FoxTextTable.h"

namespace Morvek {

namespace {
constexpr int DEVICE_TYPE = 2;
}

std::vector<std::string> TutorialFoxTextMasterTable::GetFoxTextList(std::string_view inFileName)
{
    // A row for every device and one for DEVICE_TYPE are equally good, so where both exist the
    // first one found is used.
    const auto isMeant = [=](const Row& row) {
        return row.FileName == inFileName && (row.DeviceType == 0 || row.DeviceType == DEVICE_TYPE);
    };
    const Row* const row =
        firstOrException(isMeant,
                         createNoMatchPredicateMessage(Format(
                             "x.FileName == {} && (x.DeviceType == 0 || x.DeviceType == {}", inFileName, DEVICE_TYPE)));
    if (!row)
        return {};
    std::vector<std::string> messages;
    // Cut before the conversion, so that ToFoxText gets one message at a time: "a;b" becomes two
    // calls.
    for (const std::string_view message : Strings::Split(row->Text, ';'))
        messages.push_back(ToFoxText(message));
    return messages;
}

}
