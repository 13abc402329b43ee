#include "Engine/UI/UnreadableTexts.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

TEST(UnreadableTexts, AreThoseCutOffOrShrunkTooFar)
{
    GameStage stage;
    for (const auto& [words, fault] :
         std::map<std::string, std::string> {{"width=400 height=30", ""},
                                             {"width=400 height=21", ""},
                                             {"width=100 height=30", "does not fit"},
                                             {"width=100 height=30 isWrapped=no", "does not fit"},
                                             {"width=100 height=30 overflow=Truncate", "does not fit"},
                                             {"width=100 height=30 inactive", ""},
                                             {"width=100 height=20 isWrapped=no minSize=5", "too small"}}) {
        GameObject& view = Clone(stage.ReadView(
            "Canvas\n  Text font=SystemFont size=20 text=\"The forge is cold tonight\" " + words, "Text"));
        const std::vector<std::string> faults = FindUnreadableTexts();
        EXPECT_EQ(faults.size(), fault.empty() ? 0u : 1u) << words;
        EXPECT_TRUE(faults.empty() || faults[0].contains(fault)) << words;
        DestroyNow(&view);
    }
}

}
}
