#include "Scripts/Common/WebView/LinkParams.h"

using namespace Morvek;

TEST(LinkParams, NamesTopicsAndKnowsThoseOfEvents)
{
    EXPECT_EQ(std::string(LinkParams::Forge::MileageEvent), "09_99");
    EXPECT_EQ(std::string(LinkParams::Events::Koban), "101_01");
    for (const auto& [link, isOfEvent] : std::initializer_list<std::pair<const char*, bool>> {
             {"101_07", true}, {"07_01", false}, {"1010_01", false}, {"101-07", false}, {"", false}, {"101_7", false}})
        EXPECT_EQ(LinkParams::IsEventLink(link), isOfEvent) << link;
    EXPECT_TRUE(LinkParams::IsEventLink("101_" + std::string(1 << 20, '7'))) << "a page can write what it likes";
}
