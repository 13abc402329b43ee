/*
 * Turns a text source into the pages the fox says: the tutorial table gives a list for one key,
 * while the other two sources give exactly one page.
 */
#include "Scripts/Common/Tutorial/Fox/FoxText.h"

#include "Scripts/MasterData/MasterTable/Castle/TutorialFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"

namespace Morvek {

std::vector<std::string> FoxText::Pages() const
{
    switch (TextSource) {
    case TextSourceEnum::TextKey:
        return {TextKey};
    case TextSourceEnum::TutorialFoxTextMaster:
        return TutorialFoxTextMasterTable::GetFoxTextList(TextKey);
    case TextSourceEnum::EventFoxTextMaster:
        return {EventFoxTextMasterTable::GetFoxText(TextKey)};
    }
    return {};
}

}
