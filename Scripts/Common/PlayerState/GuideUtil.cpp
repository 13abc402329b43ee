/*
 * Turns the file names in guide records into texts and folder paths. GuideUtil gives a guide's
 * texts as a flat list or grouped by the page number in the file name, and reports a guide as
 * recorded. GetFoxText works on the first info record alone, so InfoCheck should pass before the
 * methods that read from it.
 */
#include "Scripts/Common/PlayerState/GuideUtil.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Api/Repository/GuideApiRepository.h"
#include "Scripts/MasterData/MasterTable/EventFoxTextMasterTable.h"

namespace Morvek {

namespace {

int pageOf(std::string_view inFileName)
{
    // The third part is the page, counted from 1 in the name and from 0 in the result: "ev_12_3_1"
    // gives page 2. A missing or unreadable number throws.
    const std::vector<std::string_view> parts = Strings::Split(inFileName, '_');
    const std::optional<int64_t> page = parts.size() > 2 ? Strings::ToInteger(parts[2]) : std::nullopt;
    if (!page)
        throw std::invalid_argument(Format("The guide text \"{}\" names no page", inFileName));
    return int(*page) - 1;
}

}

std::vector<std::string> GuideUtil::GetGuideMessages(const Maybe<RGuide>& inGuide)
{
    std::vector<std::string> messages;
    if (inGuide)
        std::ranges::transform(inGuide->file_name, std::back_inserter(messages), EventFoxTextMasterTable::GetFoxText);
    return messages;
}

GuideUtil::Pages GuideUtil::GetGuideMessageDic(const Maybe<RGuide>& inGuide)
{
    Pages pages;
    if (inGuide) {
        // Texts that share a page keep the order they have in the record.
        for (const std::string& fileName : inGuide->file_name)
            pages[pageOf(fileName)].push_back(EventFoxTextMasterTable::GetFoxText(fileName));
    }
    return pages;
}

Task<> GuideUtil::RecordGuideNumber(RGuide inGuide, CancellationToken inToken)
{
    return GuideApiRepository::Record(inGuide.guide_no, inToken);
}

bool GetFoxText::InfoCheck(const std::vector<RInfoForSituation>& inInfo)
{
    // The test for empty comes first, because the first record is read next.
    return !inInfo.empty() && (inInfo[0].type == 1 || inInfo[0].type == 2);
}

std::vector<std::string> GetFoxText::ReturnFileName(const std::vector<RInfoForSituation>& inInfo)
{
    // Throws on an empty list, as at() checks the range.
    return inInfo.at(0).file_name;
}

std::string GetFoxText::ReturnFolderPath(const std::vector<RInfoForSituation>& inInfo)
{
    return CheckFolderPath(inInfo.at(0).file_name.at(0));
}

std::string GetFoxText::CheckFolderPath(std::string_view inFileName)
{
    // Must come before the next test, since such a name also contains "ep_".
    if (inFileName.contains("ep_6_4"))
        return EP_6_4;
    // Cuts off the last part of the name: "ep_2_1_3" becomes "swr_ep_2_1".
    if (inFileName.contains("ep_"))
        return Format("swr_{}", inFileName.substr(0, inFileName.rfind('_')));
    return inFileName.contains("ev_") ? EventEP : "";
}

}
