/*
 * Shows and turns a wheel for as long as the page is loading. Initialize must come before the
 * first lateUpdate, which uses the page without a test.
 */
#include "Scripts/Common/WebView/WebViewSpinner.h"

#include "Engine/Core/Time.h"
#include "Engine/Device/WebView.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Morvek {

VIEW(WebViewSpinner, m_wheel)

void WebViewSpinner::Initialize(WebView& inPage) { m_page = &inPage; }

void WebViewSpinner::lateUpdate()
{
    constexpr double DEGREES_PER_SECOND = 180;
    m_wheel->SetActive(m_page->IsLoading());
    // At 2.5 seconds the product is 450, which leaves 90 and gives an angle of -90. The remainder
    // is taken as a double, before the cast to float, so the turning stays smooth at large times.
    if (m_wheel->IsActiveSelf())
        m_wheel->GetTransform().SetLocalAngles({0, 0, -float(std::fmod(Time::Now() * DEGREES_PER_SECOND, 360))});
}

}
