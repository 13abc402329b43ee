#pragma once

#include "Scripts/Base/Logger/MorvekException.h"

namespace Morvek {

// The game's exception that is being handled, whatever its kind, to be passed on after the handler:
//     } catch (const MorvekException& failure) {
//         held = HoldException(failure);
//     }
inline std::shared_ptr<const MorvekException> HoldException(const MorvekException& inCaught)
{
    return {std::make_shared<std::exception_ptr>(std::current_exception()), &inCaught};
}

}
