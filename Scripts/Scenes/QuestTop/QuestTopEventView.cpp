#include "Scripts/Scenes/QuestTop/QuestTopEventView.h"

#include "Scripts/Common/Utility/UsageErrors.h"

namespace Morvek {

VIEW(QuestTopEventView)

Task<Shared<QuestMapArguments>> QuestTopEventView::StartQuest(int, CancellationToken)
{
    throw InvalidOperationException("No event has a tab");
}

}
