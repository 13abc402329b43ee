/*
 * Checks what is read from the names of text files: the folder that holds them, and the page of a
 * guide that they belong to.
 */
#include "Scripts/Common/Tutorial/GuideUtil.h"
#include "Engine/Data/Json.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"
#include "Scripts/Player/Sortie/GetFoxText.h"
#include "Tests/Support/MasterRows.h"

using namespace Morvek;

TEST(GetFoxText, FindsTheFolderByTheNameOfTheFile)
{
    const Stage stage;
    const GetFoxText& texts = GameObject::Create("Fox").AddComponent<GetFoxText>();
    // An ep name loses its last number and gains swr_ in front, an ev name leads to EventFox, and
    // an unknown name gives an empty string.
    for (const auto& [file, folder] : std::initializer_list<std::pair<const char*, const char*>> {
             {"ep_6_4_2", "swr_ep_6_4"}, {"ep_2_1_3", "swr_ep_2_1"}, {"ev_71_1", "EventFox"}, {"other", ""}})
        EXPECT_EQ(texts.CheckFolderPath(file), folder) << file;
}

TEST(GuideUtil, TurnsThePagesThatTheFilesName)
{
    const Stage stage;
    LoadRows<EventFoxTextMasterTable>({{{"FileName", "home_first_1"}, {"Text", "Welcome"}},
                                       {{"FileName", "home_second_1"}, {"Text", "home"}},
                                       {{"FileName", "home_third_2"}, {"Text", "Rest"}}});
    const std::string_view reply =
        R"({"guide":{"guide_no":25,"file_name":["home_first_1","home_second_1","home_third_2"]}})";
    const JsonValue tree = JsonValue::Parse(reply);
    EXPECT_TRUE(GuideUtil::HasGuideData(tree));
    EXPECT_EQ(GuideUtil::GetGuideNo(tree), 25);
    const GuideUtil::Pages pages = GuideUtil::GetGuideMessageDic(tree);
    // The last number of a file's name is its page, counted from 1, while the dictionary counts
    // from 0: the two names that end in _1 share page 0.
    ASSERT_EQ(pages.Count(), 2u);
    EXPECT_EQ(pages.Get(0), (std::vector<std::string> {"Welcome", "home"}));
    EXPECT_EQ(pages.Get(1), (std::vector<std::string> {"Rest"}));
    // The parsed tree and the typed RGuide have to give equal pages.
    EXPECT_EQ(GuideUtil::GetGuideMessageDic(Json::Read<RGuide>(tree["guide"].Write())), pages);
}
