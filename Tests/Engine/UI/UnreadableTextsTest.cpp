/*
 * Checks which texts FindUnreadableTexts reports, by building one small view per case and counting
 * the faults. Text is at fault when it does not fit its box, is shown too small, or is cut off by
 * a window that cannot be scrolled.
 */
#include "Engine/UI/UnreadableTexts.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

TEST(UnreadableTexts, AreThoseCutOffOrShrunkTooFar)
{
    GameStage stage;
    // Each case pairs the words added to the text's line with the fault expected, where an empty
    // one means none. Scale counts towards the size: 20 * 0.6 = 12 is too small, yet at 0.1
    // nothing is reported.
    for (const auto& [words, fault] :
         std::map<std::string, std::string> {{"width=400 height=30", ""},
                                             {"width=400 height=21", ""},
                                             {"width=100 height=30", "does not fit"},
                                             {"width=100 height=30 isWrapped=no", "does not fit"},
                                             {"width=100 height=30 overflow=Truncate", "does not fit"},
                                             {"width=100 height=30 inactive", ""},
                                             {"width=100 height=20 isWrapped=no minSize=5", "too small"},
                                             {"width=400 height=30 scale=0.6", "too small"},
                                             {"width=400 height=30 scale=0.1", ""}}) {
        GameObject& view = Clone(stage.ReadView(
            "Canvas\n  Text font=SystemFont size=20 text=\"The forge is cold tonight\" " + words, "Text"));
        const std::vector<std::string> faults = FindUnreadableTexts();
        EXPECT_EQ(faults.size(), fault.empty() ? 0u : 1u) << words;
        EXPECT_TRUE(faults.empty() || faults[0].contains(fault)) << words;
        // The search takes no argument, so a view left standing would be counted in the next case.
        DestroyNow(&view);
    }
}

// Three lines in a window of two.
TEST(UnreadableTexts, AreThoseThatAWindowCutsOffWhereNobodyCanScroll)
{
    GameStage stage;
    const std::string image = "    + Image  color=Clear\n", scrolling = "    + ScrollView  content=Words\n";
    // The text is excused only if the window has both a ScrollView and an Image; the Image may be
    // of the colour Clear.
    for (const auto& [parts, count] :
         std::map<std::string, size_t> {{"", 1}, {image, 1}, {scrolling, 1}, {image + scrolling, 0}}) {
        GameObject& view = Clone(stage.ReadView("Canvas\n  Object Notice size=300x60\n    + ClipRect\n" + parts
                                                    + "    Text Words left=0 right=0 top=0 height=100 font=SystemFont "
                                                      "size=20 text=\"One\\nTwo\\nThree\"",
                                                "Notice"));
        EXPECT_EQ(FindUnreadableTexts().size(), count) << parts;
        DestroyNow(&view);
    }
}

}
}
