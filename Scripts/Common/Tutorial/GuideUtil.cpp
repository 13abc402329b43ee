/*
 * Turns the guide of a reply, given as a JSON tree or as a record, into the fox's texts, either
 * flat or grouped by page. Both paged forms go through readPages, which takes the page from each
 * file name and the text from the event table.
 */
#include "Scripts/Common/Tutorial/GuideUtil.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Api/Repository/Account/GuideApiRepository.h"
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"

namespace Morvek {

namespace {

// "guide_5_2" splits into "guide", "5" and "2", and gives page 1, as pages count from 0. Fewer
// than three parts, or a third that is no number, throws.
int pageOf(std::string_view inFileName)
{
    const std::vector<std::string_view> parts = Strings::Split(inFileName, '_');
    const std::optional<int64_t> page = parts.size() > 2 ? Strings::ToInteger(parts[2]) : std::nullopt;
    if (!page)
        throw std::invalid_argument(Format("The guide text \"{}\" names no page", inFileName));
    return int(*page) - 1;
}

GuideUtil::Pages readPages(const std::vector<std::string>& inFileNames)
{
    GuideUtil::Pages pages;
    // Files of the same page share one entry, in the order of the list: "a_1_1", "a_1_2" and
    // "b_1_1" give two texts on page 0 and one on page 1.
    for (const std::string& fileName : inFileNames)
        pages[pageOf(fileName)].push_back(EventFoxTextMasterTable::GetFoxText(fileName));
    return pages;
}

}

bool GuideUtil::HasGuideData(const JsonValue& inReply) { return inReply["guide"].Count() > 0; }
int GuideUtil::GetGuideNo(const JsonValue& inReply) { return inReply["guide"]["guide_no"].Int(); }
int GuideUtil::GetGuideCategory(const JsonValue& inReply) { return inReply["guide"]["category"].Int(); }

GuideUtil::Pages GuideUtil::GetGuideMessageDic(const JsonValue& inReply)
{
    std::vector<std::string> fileNames;
    std::ranges::transform(inReply["guide"]["file_name"].Elements(), std::back_inserter(fileNames), &JsonValue::ToText);
    return readPages(fileNames);
}

std::vector<std::string> GuideUtil::GetGuideMessages(const Maybe<RGuide>& inGuide)
{
    // Page numbers play no part here, so a file name without one is accepted. No guide gives no
    // messages.
    std::vector<std::string> messages;
    if (inGuide)
        std::ranges::transform(inGuide->file_name, std::back_inserter(messages), EventFoxTextMasterTable::GetFoxText);
    return messages;
}

GuideUtil::Pages GuideUtil::GetGuideMessageDic(const Maybe<RGuide>& inGuide)
{
    return inGuide ? readPages(inGuide->file_name) : Pages();
}

Task<> GuideUtil::RecordGuideNumber(RGuide inGuide, CancellationToken inToken)
{
    return GuideApiRepository::Record(inGuide.guide_no, inToken);
}

}
