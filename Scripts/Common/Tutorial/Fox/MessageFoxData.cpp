/*
 * Builds requests for the fox from given strings or from the text tables, with the other settings
 * left at their defaults. The setters by guide type change an existing request and return it, so
 * they can be chained.
 */
#include "Scripts/Common/Tutorial/Fox/MessageFoxData.h"

#include "Engine/Data/JsonValue.h"
#include "Scripts/MasterData/MasterTable/Castle/TutorialFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"
#include "Scripts/Records/Rows/RGuide.h"

namespace Morvek {

MessageFoxData MessageFoxData::Create(std::vector<std::string> inMessageTextList)
{
    return {.MessageTextList = std::move(inMessageTextList)};
}

MessageFoxData MessageFoxData::Create(std::string inMessageText)
{
    return Create(std::vector {std::move(inMessageText)});
}

MessageFoxData MessageFoxData::Create(const JsonValue& inMessageData)
{
    std::vector<std::string> fileNames;
    std::ranges::transform(inMessageData["file_name"].Elements(), std::back_inserter(fileNames), &JsonValue::ToText);
    return FromEventTexts(fileNames);
}

MessageFoxData MessageFoxData::FromEventTexts(const std::vector<std::string>& inFileNames)
{
    MessageFoxData data;
    // Adds one page for each name, in the order given, whereas FromTutorialTexts gets all its
    // pages from a single name.
    std::ranges::transform(inFileNames, std::back_inserter(data.MessageTextList), EventFoxTextMasterTable::GetFoxText);
    return data;
}

MessageFoxData MessageFoxData::FromTutorialTexts(std::string_view inFileName)
{
    return Create(TutorialFoxTextMasterTable::GetFoxTextList(inFileName));
}

MessageFoxData& MessageFoxData::SetBlackFox(int inType)
{
    using enum GuideType;
    const auto type = GuideType(inType);
    // Black and recorded are separate choices: varkosiNeedRecord is both, varkosiNoNeedRecord is
    // black but not recorded, and PellamiroNeedRecord is recorded but not black.
    return set(IsBlackFox, type == varkosiNeedRecord || type == varkosiNoNeedRecord || type == VarkosiNoUpdateRecord);
}

MessageFoxData& MessageFoxData::SetSendRecord(int inType)
{
    const auto type = GuideType(inType);
    // Other types give false, which replaces the default of true.
    return set(IsSendRecord, type == GuideType::PellamiroNeedRecord || type == GuideType::varkosiNeedRecord);
}

}
