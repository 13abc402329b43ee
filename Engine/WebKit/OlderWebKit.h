/*
 * Lets the same code build with two interfaces of WebKit. Where the header for network sessions
 * exists, only the property's name is defined; elsewhere the web context takes the part of the
 * session, and inline functions with the newer names lead to the older calls.
 */
#pragma once

#include <wpe/webkit.h>

// Pages are written for the WebKit of Debian 13. This gives that of Debian 12 the same names, and goes with it.
#if __has_include(<wpe/WebKitNetworkSession.h>)

constexpr const char* NETWORK_SESSION_OF_VIEW = "network-session";

#else

using WebKitNetworkSession = WebKitWebContext;
// The property through which WebKitPage gives a new view its session.
constexpr const char* NETWORK_SESSION_OF_VIEW = "web-context";

// The context keeps its own reference to the data manager, so ours is dropped. The caller owns the
// context.
inline WebKitNetworkSession* webkit_network_session_new_ephemeral()
{
    WebKitWebsiteDataManager* const data = webkit_website_data_manager_new_ephemeral();
    WebKitWebContext* const context = webkit_web_context_new_with_website_data_manager(data);
    g_object_unref(data);
    return context;
}

inline void webkit_network_session_set_proxy_settings(WebKitNetworkSession* ioSession, WebKitNetworkProxyMode inMode,
                                                      WebKitNetworkProxySettings* inSettings)
{
    webkit_website_data_manager_set_network_proxy_settings(webkit_web_context_get_website_data_manager(ioSession),
                                                           inMode, inSettings);
}

inline void webkit_network_session_allow_tls_certificate_for_host(WebKitNetworkSession* ioSession,
                                                                  GTlsCertificate* inCertificate, const char* inHost)
{
    webkit_web_context_allow_tls_certificate_for_host(ioSession, inCertificate, inHost);
}

// The unnamed parameters, length, world and source, are ignored: the script must end with a zero
// and runs in the page's main world.
inline void webkit_web_view_evaluate_javascript(WebKitWebView* ioView, const char* inScript, gssize, const char*,
                                                const char*, GCancellable* inCancellable, GAsyncReadyCallback inDone,
                                                void* inData)
{
    webkit_web_view_run_javascript(ioView, inScript, inCancellable, inDone, inData);
}

inline JSCValue* webkit_web_view_evaluate_javascript_finish(WebKitWebView* ioView, GAsyncResult* inResult,
                                                            GError** outError)
{
    WebKitJavascriptResult* const result = webkit_web_view_run_javascript_finish(ioView, inResult, outError);
    if (!result)
        return nullptr;
    JSCValue* const value = webkit_javascript_result_get_js_value(result);
    // The value belongs to the result and would go with it. The caller gets a reference of its own
    // to release.
    g_object_ref(value);
    webkit_javascript_result_unref(result);
    return value;
}

#endif
