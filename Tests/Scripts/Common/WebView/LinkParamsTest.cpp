/*
 * Checks the names of help topics, by their form and against the real guide pages in three
 * languages.
 */
#include "Scripts/Common/WebView/LinkParams.h"

#include "Engine/Storage/Files.h"
#include "Tests/Support/ProjectFolder.h"

using namespace Morvek;

TEST(LinkParams, NamesTopicsAndKnowsThoseOfEvents)
{
    EXPECT_EQ(std::string(LinkParams::Forge::MileageEvent), "09_99");
    EXPECT_EQ(std::string(LinkParams::Events::Koban), "101_01");
    // An event's link has three digits, an underscore and at least two digits more; 101_7 and
    // 1010_01 each fail by one digit.
    for (const auto& [link, isOfEvent] : std::initializer_list<std::pair<const char*, bool>> {
             {"101_07", true}, {"07_01", false}, {"1010_01", false}, {"101-07", false}, {"", false}, {"101_7", false}})
        EXPECT_EQ(LinkParams::IsEventLink(link), isOfEvent) << link;
    // Over a million digits: a matcher that recurses for each character would run out of stack.
    EXPECT_TRUE(LinkParams::IsEventLink("101_" + std::string(1 << 20, '7'))) << "a page can write what it likes";
}

// Journeys look whether the guide has the topic of each help button, but in one language only.
TEST(LinkParams, LeadToTheSameTopicsInEachLanguage)
{
    const auto topicsIn = [](const char* language, const char* page) {
        const std::string guide =
            Engine::Files::ReadText(ProjectFolder() / "Server/Pages" / language / "orientation" / page);
        const std::string_view id = "id=\"";
        std::set<std::string> topics;
        for (size_t at = guide.find(id); at != guide.npos; at = guide.find(id, at)) {
            at += id.size();
            // The position is just behind the opening quote, so the length is the distance to the
            // closing one.
            topics.insert(guide.substr(at, guide.find('"', at) - at));
        }
        return topics;
    };
    for (const char* const page : {"index.html", "event.html"}) {
        std::set<std::string> topics = topicsIn("ja", page);
        topics.erase(LinkParams::Collection::Bgm); // secretaries have music in Japanese only
        // The sets are compared whole, so a topic too many fails as well as a missing one.
        EXPECT_EQ(topicsIn("en", page), topics);
        EXPECT_EQ(topicsIn("zhtw", page), topics);
    }
}
