/*
 * Checks the conversion between enum values and their names in both directions, including values
 * without a name.
 */
#include "Engine/Core/Enum.h"
#include "Engine/Animation/Ease.h"

namespace Engine {
namespace {

enum class Fruit : uint8_t { Apple, Pear, Quince = 4 };

TEST(Enum, HasTheNamesThatItsValuesHave)
{
    // The list is indexed by value, so the unused 2 and 3 leave empty places.
    EXPECT_TRUE(std::ranges::equal(EnumNames<Fruit>(), std::array {"Apple", "Pear", "", "", "Quince"}));
    EXPECT_EQ(EnumName(Fruit::Quince), "Quince");
    EXPECT_EQ(EnumName(Fruit(200)), "");
    EXPECT_EQ(EnumValue<Fruit>("Pear"), Fruit::Pear);
    EXPECT_EQ(EnumValue<Fruit>(""), std::nullopt);
    EXPECT_EQ(EnumValue<Ease>("in-out-quad"), Ease::InOutQuad) << "some have words of their own";
}

}
}
