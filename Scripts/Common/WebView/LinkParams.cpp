/*
 * Writes links from their two numbers and recognizes event links by their text alone.
 */
#include "Scripts/Common/WebView/LinkParams.h"

#include "Engine/Core/Strings.h"

namespace Morvek {

std::string LinkParams::createLink(int inCategory, int inTopic) { return Format("{:02}_{:02}", inCategory, inTopic); }

// Web pages write such links too, so they can be of any length.
bool LinkParams::IsEventLink(std::string_view inLink)
{
    const auto areTwoDigits = [](std::string_view text) {
        return text.size() == 2 && text.find_first_not_of("0123456789") == text.npos;
    };
    const std::vector<std::string_view> parts = Strings::Split(inLink, '_');
    const auto topic = std::ranges::adjacent_find(parts, [=](std::string_view category, std::string_view number) {
        // Takes the last two characters of one part and the first two of the next: "101_05" gives
        // "01" and "05". The max keeps a part shorter than two from underflowing.
        return areTwoDigits(category.substr(std::max<size_t>(category.size(), 2) - 2))
            && areTwoDigits(number.substr(0, 2));
    });
    return topic != parts.end() && Strings::ToInteger(parts.front()) == int(Categories::Events);
}

}
