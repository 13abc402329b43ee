/*
 * Lists each StaticBase as it is constructed and resets them newest first.
 */
#include "Engine/Core/Static.h"

namespace Engine {

namespace {
std::vector<StaticBase*>& all()
{
    // Made on first use, whichever file's statics register first.
    static auto* s_all = new std::vector<StaticBase*>;
    return *s_all;
}
}

StaticBase::StaticBase() { all().push_back(this); }

void StaticBase::ResetAll()
{
    for (auto one = all().rbegin(); one != all().rend(); ++one)
        (*one)->reset();
}

}
