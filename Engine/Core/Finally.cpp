/*
 * Runs the scope's action and reports its failure, since a throwing destructor terminates.
 */
#include "Engine/Core/Finally.h"

#include "Engine/Core/Log.h"

namespace Engine {

Finally::~Finally()
{
    try {
        if (m_action)
            m_action();
    } catch (...) {
        ReportFailure(std::current_exception(), "the end of a scope");
    }
}

}
