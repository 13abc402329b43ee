/*
 * Pins down the edge cases of the list, map and property helpers: empty input, missing keys,
 * duplicates and values of a wrong type. The list test goes on working with one vector, so its
 * later expectations depend on the steps before them.
 */
#include "Engine/Core/Random.h"
#include "Engine/Stage.h"
#include "Scripts/Base/Utility/EnumerableExtensions.h"
#include "Scripts/Base/Utility/ListExtensions.h"
#include "Scripts/Base/Utility/PropertyAccessor.h"

namespace Morvek {
namespace {

using Numbers = std::vector<int>;

TEST(EnumerableExtensions, WorksOnLists)
{
    Stage stage;
    EXPECT_TRUE(EnumerableExtensions::IsNullOrEmpty(std::optional<Numbers>()));
    EXPECT_FALSE(EnumerableExtensions::IsNullOrEmpty(Numbers {0}));
    // The first element is taken even if it is an empty text; "second" is not looked for.
    EXPECT_EQ(EnumerableExtensions::FirstOrEmpty({"", "second"}), "");
    EXPECT_THROW(EnumerableExtensions::RandomAt(Numbers()), std::out_of_range);
    EXPECT_EQ(IReadOnlyListExtension::FindIndex(Numbers {5, 6, 6}, [](int one) { return one == 6; }), 1);
    EXPECT_EQ(IReadOnlyListExtension::FindIndex(Numbers(), [](int) { return true; }), -1);

    Numbers numbers {1, 2};
    ListExtensions::AddRangeDistinct(numbers, {2, 3, 3});
    // New values are compared only with what the list held before: 2 is left out, but both 3s come
    // in.
    EXPECT_EQ(numbers, (Numbers {1, 2, 3, 3}));
    Random::SetSeed(7);
    Numbers shuffled = EnumerableExtensions::Shuffle(numbers);
    EXPECT_TRUE(std::ranges::is_permutation(shuffled, numbers));
    // The old content is replaced. The set hands over its values sorted, hence 8 before 9.
    EnumerableExtensions::Reset(numbers, std::set {9, 8});
    EXPECT_EQ(numbers, (Numbers {8, 9}));

    // These point into the vector, so it must not grow or be refilled from here on.
    const std::vector<const int*> some {nullptr, &numbers[0], &numbers[1]};
    // Null pointers are dropped before the condition runs, which may therefore dereference its
    // argument.
    EXPECT_EQ(EnumerableExtensions::ExceptNullWhere(some, [](const int* one) { return *one > 8; }),
              (std::vector<const int*> {&numbers[1]}));
    std::list<int> linked {1, 2, 3};
    // The result points to the element inside the list and not to a copy, so the addresses are
    // compared.
    EXPECT_EQ(LinkedListExtensions::Find(linked, [](int one) { return one > 1; }), &*std::next(linked.begin()));
}

TEST(EnumerableExtensions, WorksOnMaps)
{
    std::map<std::string, int> ages {{"fox", 300}};
    EXPECT_EQ(EnumerableExtensions::SafeGet(ages, "cat"), 0);
    EnumerableExtensions::AddRange(ages, std::vector<std::pair<std::string, int>> {{"cat", 12}});
    EXPECT_EQ(EnumerableExtensions::SafeGet(ages, "cat"), 12);
    // Keys that are already there make it throw instead of being overwritten.
    EXPECT_THROW(EnumerableExtensions::AddRange(ages, std::map(ages)), std::invalid_argument);
}

TEST(PropertyAccessor, SetsOnlyValuesOfItsType)
{
    struct Row {
        int id = 0;
    } row;
    const auto accessor = AccessorExtension::ToAccessor("Id", &Row::id);
    EXPECT_EQ(accessor->Name(), "Id");
    EXPECT_EQ(accessor->Type(), typeid(int));
    accessor->SetValue(&row, 5);
    // The type must match exactly: an int64_t is not narrowed to int, and an empty value is
    // refused too. The row keeps its 5 after both.
    EXPECT_THROW(accessor->SetValue(&row, int64_t(6)), std::bad_any_cast);
    EXPECT_THROW(accessor->SetValue(&row, {}), std::bad_any_cast);
    EXPECT_EQ(row.id, 5);
}

}
}
