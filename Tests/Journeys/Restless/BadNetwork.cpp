/*
 * Decides which requests fail and records what passes. Plan arms a trouble, FaultOf gives each
 * path it meets its own count of failures, and TakeTraffic hands over the record. One mutex guards
 * it all, since requests arrive on other threads.
 */
#include "Tests/Journeys/Restless/BadNetwork.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

using Fault = EmbeddedServer::Fault;

void BadNetwork::Plan(const Trouble& inTrouble)
{
    const std::scoped_lock lock(m_mutex);
    m_trouble = inTrouble;
    m_isSpreading = true;
    m_triesLeft.clear();
}

void BadNetwork::Mend()
{
    const std::scoped_lock lock(m_mutex);
    m_isSpreading = false;
    m_triesLeft.clear();
}

BadNetwork::Traffic BadNetwork::TakeTraffic()
{
    const std::scoped_lock lock(m_mutex);
    // A plan that has met no path stays armed; otherwise no new paths join, but those already met
    // still use up their tries.
    m_isSpreading = m_isSpreading && m_triesLeft.empty();
    return std::exchange(m_traffic, {});
}

Fault BadNetwork::FaultOf(const LocalServer::Request& inRequest)
{
    const std::scoped_lock lock(m_mutex);
    if (inRequest.path == "/error/client_report") {
        m_traffic.reports.push_back(inRequest.Field("error_message"));
        return Fault::None;
    }
    const bool isBundle = inRequest.path.ends_with(".bundle");
    if (inRequest.method != "POST" && !isBundle)
        return Fault::None; // pages, banners, and what only the start fetches
    const Fault planned = isBundle ? m_trouble.ofBundles : m_trouble.ofRequests;
    // A running count is left alone: with 2 tries, a path fails twice and its third request
    // passes.
    if (m_isSpreading && planned != Fault::None)
        m_triesLeft.try_emplace(inRequest.path, m_trouble.tries);
    const auto left = Find(m_triesLeft, inRequest.path);
    Fault fault = Fault::None;
    if (left && (*left)-- > 0) {
        fault = planned;
        m_traffic.hasFault = true;
        m_traffic.hasFatalFault |= m_trouble.isFatal;
    }
    // A lost reply still counts as carried out.
    if (!isBundle && (fault == Fault::None || fault == Fault::ReplyLost))
        m_traffic.requests.push_back(inRequest.path);
    return fault;
}

}
