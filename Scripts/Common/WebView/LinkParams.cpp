#include "Scripts/Common/WebView/LinkParams.h"

#include <regex>

namespace Morvek {

std::string LinkParams::createLink(int inCategory, int inTopic) { return Format("{:02}_{:02}", inCategory, inTopic); }

bool LinkParams::IsEventLink(std::string_view inLink)
{
    static const std::regex LINK(R"(\d{2,3}_\d{2,})");
    if (!std::regex_search(inLink.begin(), inLink.end(), LINK))
        return false;
    const std::string_view category = inLink.substr(0, inLink.find('_'));
    int number = 0;
    const auto [end, error] = std::from_chars(category.data(), category.data() + category.size(), number);
    return error == std::errc() && end == category.data() + category.size() && number == int(Categories::Events);
}

}
