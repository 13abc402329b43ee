#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

TEST(Stream, EndsWithItsOwnerAndFlowsThroughOperators)
{
    Stage stage;
    GameObject& owner = GameObject::Create("Owner");
    Subject<int> numbers;
    std::vector<int> heard;
    const auto hear = [&heard](const int& value) { heard.push_back(value); };
    numbers.Where([](const int& value) { return value % 2 == 0; })
        .Select<int>([](const int& value) { return value * 10; })
        .Merge(numbers)
        .Subscribe(owner, hear);
    numbers.Send(1);
    numbers.Send(2);
    EXPECT_EQ(heard, (std::vector {1, 20, 2}));
    DestroyNow(&owner);
    numbers.Send(4);
    EXPECT_EQ(heard.size(), 3u);
    EXPECT_EQ(numbers.SubscriberCount(), 0u);

    int next = 0;
    const Task<> waiting = numbers.Next(next);
    numbers.Send(9);
    EXPECT_TRUE(waiting.IsDone()) << "whoever awaits goes on inside the call that sends";
    EXPECT_EQ(next, 9);
}

}
}
