/*
 * Tests streams of values that run from a Subject through operators to subscribers tied to an
 * owner. Send runs the handlers, and even a task that awaits the next value, before it returns,
 * while Throttle and the Counter's tasks need the Stage to move time on. Destroying the owner ends
 * its subscriptions.
 */
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Stage.h"
#include "Engine/Streams/Throttle.h"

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
    // 1 is odd and comes by Merge alone; 2 comes through the filter as 20 first, then plain, in
    // the order the branches were joined.
    EXPECT_EQ(heard, (std::vector {1, 20, 2}));
    DestroyNow(&owner);
    numbers.Send(4);
    EXPECT_EQ(heard.size(), 3u);
    EXPECT_EQ(numbers.SubscriberCount(), 0u);

    const Task<int> waiting = numbers.Next();
    numbers.Send(9);
    ASSERT_TRUE(waiting.IsDone()) << "whoever awaits goes on inside the call that sends";
    EXPECT_EQ(waiting.State()->result, 9);
}

class Counter final : public Component {
    COMPONENT(Counter, Component)
public:
    void Listen(const Observable<int>& inOrders)
    {
        answer(inOrders, &Counter::serve);
        answer(inOrders, [this] { ++heard; });
    }

    std::vector<int> served;
    int heard = 0;

private:
    Task<> serve(int inOrder, CancellationToken inToken)
    {
        co_await Frames(2, inToken);
        if (inOrder < 0)
            throw std::runtime_error("no such order");
        served.push_back(inOrder);
    }
};
VIEW(Counter)

TEST(Answer, AReportTellsWhoseHandlerHasFailed)
{
    Stage stage;
    const Subject<int> orders;
    orders.Subscribe(GameObject::Create("Counter").AddComponent<Counter>(),
                     [](int) { throw std::runtime_error("no such order"); });
    orders.Send(1);
    stage.Frame();
    EXPECT_TRUE(stage.TakeReports().at(0).contains("Counter"));
}

TEST(Answer, IgnoresWhatComesWhileItsTaskIsAtWork_AndEndsWithItsComponent)
{
    Stage stage;
    Subject<int> orders;
    const Shared<Counter> counter = &GameObject::Create("Counter").AddComponent<Counter>();
    counter->Listen(orders);
    // 99 arrives while serve still waits its 2 frames and is dropped; 3 frames are enough to
    // finish. The failing -1 makes one report and doesn't keep 3 from being served.
    for (const int order : {1, -1, 3}) {
        orders.Send(order);
        orders.Send(99);
        stage.Frame(3);
    }
    EXPECT_EQ(stage.TakeReports().size(), 1u);

    orders.Send(4);
    DestroyNow(&counter->GetGameObject());
    orders.Send(5);
    stage.Frame(3);
    // 4 was being served when the counter was destroyed, and 5 came too late; heard has 3 times 2
    // plus the 4.
    EXPECT_EQ(counter->served, (std::vector {1, 3}));
    EXPECT_EQ(counter->heard, 7);
}

TEST(Stream, AThrottledOnePassesTheLastValueWhenAllIsQuiet)
{
    Stage stage;
    GameObject& owner = GameObject::Create("Owner");
    Subject<int> numbers;
    std::vector<int> heard;
    const auto hear = [&heard](const int& value) { heard.push_back(value); };
    Subscription first = Throttle(numbers, 1).Subscribe(owner, hear);
    // Gaps of 0.7 are under the 1 second of quiet, so 1 and 2 are replaced; 3 comes out within 0.7
    // + 0.4 = 1.1 seconds.
    for (const int number : {1, 2, 3}) {
        numbers.Send(number);
        stage.Pass(0.7);
    }
    EXPECT_TRUE(heard.empty());
    stage.Pass(0.4);
    EXPECT_EQ(heard, std::vector {3});

    numbers.Send(4);
    // Ending the subscription drops the 4 that still waits, while completing the stream below lets
    // the 5 through.
    first.End();
    Throttle(numbers, 1).Subscribe(owner, hear);
    numbers.Send(5);
    numbers.Complete();
    stage.Pass(2);
    EXPECT_EQ(heard, (std::vector {3, 5}));
}

}
}
