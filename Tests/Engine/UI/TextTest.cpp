#include "Engine/UI/Text.h"

#include "Engine/Stage.h"
#include "Tests/Engine/UI/Scenery.h"

namespace Engine {
namespace {

TEST(Text, DigitsStandStillOnceTheyCount)
{
    Stage stage;
    const Ref<Font> font = Font::Open("System", "/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc");
    Text& text = GameObject::Create("Number", &MakeCanvas().GetGameObject()).AddComponent<Text>();
    text.SetFont(font);
    const auto widthOf = [&](const std::string& number) {
        text.SetText(number);
        return text.GetLayout().Size().x;
    };
    const float usual = widthOf("+1,111");
    const float even = widthOf("+1,098");
    EXPECT_EQ(widthOf("+1,111"), even);
    EXPECT_GT(even, usual);
    DestroyNow(font);
}

}
}
