/*
 * Hands out the frame by dereferencing it unchecked, so the layout must have been bound before.
 */
#include "Scripts/Common/WebView/AbstractWebViewPopupTabView.h"

#include "Engine/Scenes/Transform.h"

namespace Morvek {

VIEW(AbstractWebViewPopupTabView, m_webViewFrameRT)
VIEW(WebViewPopupTabDefaultView)

RectTransform& AbstractWebViewPopupTabView::WebViewFrameRT() const { return *m_webViewFrameRT; }

}
