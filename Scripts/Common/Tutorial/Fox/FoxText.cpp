#include "Scripts/Common/Tutorial/Fox/FoxText.h"

#include "Scripts/MasterData/MasterTable/EventFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/TutorialFoxTextMasterTable.h"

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
