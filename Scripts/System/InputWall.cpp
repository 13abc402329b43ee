/*
 * Keeps one source location for each lock and counts as locked while one is left. The clock starts
 * with the first lock and isn't restarted by overlapping ones, so a standing wall is reported
 * once.
 */
#include "Scripts/System/InputWall.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

void InputWall::Lock(std::source_location inHolder)
{
    if (!IsLocked()) {
        m_lockedAt = Time::Scaled();
        m_isReported = false;
    }
    m_holders.push_back(inHolder);
}

void InputWall::Unlock(std::source_location inHolder)
{
    if (!IsLocked())
        return;
    // Compares the file alone, since a lock and its release may stand on different lines.
    const auto isHis = [&](const std::source_location& one) {
        return std::string_view(one.file_name()) == inHolder.file_name();
    };
    const auto his = std::ranges::find_if(m_holders.rbegin(), m_holders.rend(), isHis);
    // A reverse iterator's base is one past its element, hence the step back. The list isn't empty
    // here, so end() - 1 is valid.
    m_holders.erase(his == m_holders.rend() ? m_holders.end() - 1 : his.base() - 1);
}

void InputWall::ReportStanding()
{
    constexpr double PATIENCE = 10;
    if (!IsLocked() || m_isReported || Time::Scaled() < m_lockedAt + PATIENCE)
        return;
    m_isReported = true;
    const std::string holders = Strings::Join(m_holders, ", ", [](const std::source_location& holder) {
        return Format("{}:{}", std::filesystem::path(holder.file_name()).filename().string(), holder.line());
    });
    Log::Warning(Format("Nothing but an error popup could be touched for {} seconds; locked by {}", PATIENCE, holders));
}

}
