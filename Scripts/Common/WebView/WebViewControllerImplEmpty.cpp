/*
 * Waits a random 0.1 to 1.5 seconds, then reports the address as loaded; the controller's destroy
 * token ends the wait early.
 */
#include "Scripts/Common/WebView/WebViewControllerImplEmpty.h"

#include "Engine/Core/Random.h"
#include "Scripts/Common/WebView/WebViewController.h"

namespace Morvek {

Task<> WebViewControllerImplEmpty::simulateLoad(std::string inUrl)
{
    constexpr float SHORTEST_SECONDS = 0.1f;
    constexpr float LONGEST_SECONDS = 1.5f;
    co_await Delay(Random::Range(SHORTEST_SECONDS, LONGEST_SECONDS), m_webViewController.DestroyToken());
    m_pageLoadFinishedSubject.Send({.URL = inUrl});
}

}
