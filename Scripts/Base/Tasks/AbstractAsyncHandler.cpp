#include "Scripts/Base/Tasks/AbstractAsyncHandler.h"

namespace Morvek {

Task<> AsyncHandler::WaitForDone(CancellationToken inToken) const
{
    if (!IsDone())
        co_await WaitUntil([this] { return IsDone(); }, inToken);
}

}
