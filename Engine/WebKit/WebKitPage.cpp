/*
 * Shows a web page without a window: WebKit draws into shared memory, each buffer is copied into a
 * Picture for the listener, and input goes in as events to the view's backend. WebKit's signals
 * become WebEvents. The end of a load is held back until a picture has come or a timer has run
 * out, and m_isLeft and m_pictureTimer decide whether it is told at all. Messages are navigations
 * to one of the page's schemes, which are stopped and told instead of loaded. The view can outlive
 * the page, so the destructor cuts each way back to it.
 */
#include "Engine/WebKit/WebKitPage.h"

#include "Engine/Core/Ranges.h"

#include <wayland-server-core.h>

namespace Engine {

namespace {

// How long a finished page may take to be drawn, in milliseconds, when nothing of it was seen yet or something was.
constexpr guint WAIT_FOR_FIRST_PICTURE = 2000;
constexpr guint WAIT_FOR_LAST_PICTURE = 300;

// The key under which the input method keeps a pointer to the page's m_composed.
constexpr const char* COMPOSED = "composed";

// The page's picture: rows from the top, blue first, multiplied by alpha.
Picture readBuffer(wl_shm_buffer* inBuffer)
{
    const int width = wl_shm_buffer_get_width(inBuffer);
    const int height = wl_shm_buffer_get_height(inBuffer);
    const size_t stride = size_t(wl_shm_buffer_get_stride(inBuffer));
    Picture picture {width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4), true};
    // Until the access ends, Wayland catches the fault that reading would raise if the other
    // process had shrunk the shared memory.
    wl_shm_buffer_begin_access(inBuffer);
    const auto* const data = static_cast<const uint8_t*>(wl_shm_buffer_get_data(inBuffer));
    for (int y = 0; y < height; ++y) {
        // The buffer's rows begin at the bottom: with a height of 640, row 0 of the picture is row
        // 639 here. The stride may be more than width * 4, while the picture's rows are packed.
        const uint8_t* from = data + size_t(height - 1 - y) * stride;
        uint8_t* to = &picture.pixels[size_t(y) * size_t(width) * 4];
        for (int x = 0; x < width; ++x, from += 4, to += 4) {
            // Red and blue change places; green and alpha stay.
            to[0] = from[2];
            to[1] = from[1];
            to[2] = from[0];
            to[3] = from[3];
        }
    }
    wl_shm_buffer_end_access(inBuffer);
    return picture;
}

// Empty if the address can't be parsed or names no host. The host's text belongs to the uri, so it
// is copied before that is released.
std::string hostOf(const char* inAddress)
{
    GUri* const uri = g_uri_parse(inAddress, G_URI_FLAGS_NONE, nullptr);
    const char* const host = uri ? g_uri_get_host(uri) : nullptr;
    const std::string found = host ? host : "";
    if (uri)
        g_uri_unref(uri);
    return found;
}

// Milliseconds cut to 32 bits: they start again from 0 after about 49.7 days, so only differences
// between near times mean something.
uint32_t now() { return uint32_t(g_get_monotonic_time() / 1000); }

uint32_t codeOf(WebKey inKey)
{
    switch (inKey) {
    case WebKey::Enter:
        return WPE_KEY_Return;
    case WebKey::Backspace:
        return WPE_KEY_BackSpace;
    case WebKey::Delete:
        return WPE_KEY_Delete;
    case WebKey::Left:
        return WPE_KEY_Left;
    case WebKey::Right:
        return WPE_KEY_Right;
    case WebKey::Up:
        return WPE_KEY_Up;
    case WebKey::Down:
        return WPE_KEY_Down;
    case WebKey::Home:
        return WPE_KEY_Home;
    case WebKey::End:
        return WPE_KEY_End;
    case WebKey::Tab:
        return WPE_KEY_Tab;
    case WebKey::None:
        break;
    }
    return 0;
}

// What is being composed, for the view to ask for.
void giveComposed(WebKitInputMethodContext* inMethod, char** outText, GList** outLines, guint* outCaret)
{
    // None once the page is closed, as the destructor takes the pointer back; the view may still
    // ask and then gets an empty text.
    const auto* const text = static_cast<const std::string*>(g_object_get_data(G_OBJECT(inMethod), COMPOSED));
    // Counted in characters, not bytes: "né" takes 3 bytes and gives 2. The underline spans the
    // whole text and the caret stands at its end.
    const guint length = text ? guint(g_utf8_strlen(text->c_str(), -1)) : 0;
    if (outText)
        *outText = g_strdup(text ? text->c_str() : "");
    if (outLines)
        *outLines = length ? g_list_append(nullptr, webkit_input_method_underline_new(0, length)) : nullptr;
    if (outCaret)
        *outCaret = length;
}

// Makes an input method whose text comes from giveComposed. The type is registered once for the
// whole program, since GLib refuses a second one of the same name. The caller owns the reference.
WebKitInputMethodContext* makeMethod()
{
    static const GType TYPE = g_type_register_static_simple(
        WEBKIT_TYPE_INPUT_METHOD_CONTEXT, "GameInputMethod", sizeof(WebKitInputMethodContextClass),
        [](void* methods, void*) { static_cast<WebKitInputMethodContextClass*>(methods)->get_preedit = giveComposed; },
        sizeof(WebKitInputMethodContext), nullptr, G_TYPE_FLAG_NONE);
    return static_cast<WebKitInputMethodContext*>(g_object_new(TYPE, nullptr));
}

}

WebKitPage::WebKitPage(std::shared_ptr<WebKitNet> inNet, Listener inListener)
    : m_listener(std::move(inListener)), m_net(std::move(inNet))
{
    static const wpe_view_backend_exportable_fdo_client CLIENT {.export_shm_buffer = exportBuffer};
    // The canvas, not the page, is what the backend's callbacks get, since it lives as long as the
    // view does.
    m_canvas = new Canvas {this, nullptr};
    // The size until SetSize is called.
    m_canvas->exportable = wpe_view_backend_exportable_fdo_create(&CLIENT, m_canvas, 1136, 640);
    m_backend = wpe_view_backend_exportable_fdo_get_view_backend(m_canvas->exportable);
    WebKitWebViewBackend* const backend = webkit_web_view_backend_new(
        m_backend,
        [](void* data) {
            // Runs when the view lets go of its backend. The canvas is freed at the end of the
            // block, after its exportable has been destroyed.
            const std::unique_ptr<Canvas> canvas(static_cast<Canvas*>(data));
            wpe_view_backend_exportable_fdo_destroy(canvas->exportable);
        },
        m_canvas);
    m_view = WEBKIT_WEB_VIEW(
        g_object_new(WEBKIT_TYPE_WEB_VIEW, "backend", backend, NETWORK_SESSION_OF_VIEW, m_net->Session(), nullptr));
    g_signal_connect(m_view, "load-changed", G_CALLBACK(onLoadChanged), this);
    g_signal_connect(m_view, "load-failed", G_CALLBACK(onLoadFailed), this);
    g_signal_connect(m_view, "load-failed-with-tls-errors", G_CALLBACK(onUntrusted), this);
    g_signal_connect(m_view, "decide-policy", G_CALLBACK(onDecide), this);
    g_signal_connect(m_view, "web-process-terminated", G_CALLBACK(onProcessEnded), this);
    m_method = makeMethod();
    // This points into the page itself, so the destructor has to take it back.
    g_object_set_data(G_OBJECT(m_method), COMPOSED, &m_composed);
    webkit_web_view_set_input_method_context(m_view, m_method);
    // The view holds a reference of its own, which keeps m_method valid as long as the view.
    g_object_unref(m_method);
    // WebKit takes a page for hidden unless it is told otherwise, and may then hold back its
    // drawing.
    wpe_view_backend_add_activity_state(m_backend,
                                        wpe_view_activity_state_visible | wpe_view_activity_state_focused
                                            | wpe_view_activity_state_in_window);
}

// The timer, the canvas, the signals and the composed text all lead to this object. They are cut
// off before the view is released, as an unanswered script may keep the view alive.
WebKitPage::~WebKitPage()
{
    forgetEnd();
    m_canvas->page = nullptr;
    g_signal_handlers_disconnect_by_data(m_view, this);
    g_object_set_data(G_OBJECT(m_method), COMPOSED, nullptr);
    webkit_web_view_terminate_web_process(m_view); // else it is kept for a next page
    g_object_unref(m_view);
}

void WebKitPage::exportBuffer(void* inCanvas, wpe_fdo_shm_exported_buffer* inBuffer)
{
    const Canvas& canvas = *static_cast<Canvas*>(inCanvas);
    if (canvas.page)
        canvas.page->draw(inBuffer);
    // Done for a closed page too: the buffer has to go back to its owner, and the view waits for
    // the completed frame before it draws the next.
    wpe_view_backend_exportable_fdo_dispatch_release_shm_exported_buffer(canvas.exportable, inBuffer);
    wpe_view_backend_exportable_fdo_dispatch_frame_complete(canvas.exportable);
}

void WebKitPage::draw(wpe_fdo_shm_exported_buffer* inBuffer)
{
    if (wl_shm_buffer* const buffer = wpe_fdo_shm_exported_buffer_get_shm_buffer(inBuffer))
        m_listener.draw(readBuffer(buffer));
    m_isDrawn = true;
    // The load has already ended and only a picture was missing, so the end is told now rather
    // than when the timer runs out.
    if (m_pictureTimer)
        finish();
}

std::string WebKitPage::address() const
{
    // Null as long as nothing was loaded.
    const char* const address = webkit_web_view_get_uri(m_view);
    return address ? address : "";
}

void WebKitPage::Load(const std::string& inAddress)
{
    // The page being left must not report its end any more; the start of the new load lifts this
    // again.
    forgetEnd();
    webkit_web_view_load_uri(m_view, inAddress.c_str());
}

void WebKitPage::LoadText(const std::string& inHtml, const std::string& inBaseAddress)
{
    forgetEnd();
    webkit_web_view_load_html(m_view, inHtml.c_str(), inBaseAddress.empty() ? nullptr : inBaseAddress.c_str());
}

void WebKitPage::Stop()
{
    // Set before the load is stopped, so that onLoadFailed sees that the program wanted it and
    // doesn't keep the address. An address kept earlier is dropped too, else the next message
    // would load it.
    m_isStopped = true;
    m_interrupted.clear();
    webkit_web_view_stop_loading(m_view);
}

void WebKitPage::GoBack()
{
    // With no earlier page to return to, the program is asked to close this one.
    if (webkit_web_view_can_go_back(m_view))
        webkit_web_view_go_back(m_view);
    else
        m_listener.tell({.kind = WebEvent::Kind::CloseAsked, .address = address()});
}

void WebKitPage::SetSize(int inWidth, int inHeight)
{
    wpe_view_backend_dispatch_set_size(m_backend, uint32_t(inWidth), uint32_t(inHeight));
}

void WebKitPage::SetBackground(Color inColor)
{
    WebKitColor color {inColor.r, inColor.g, inColor.b, inColor.a};
    webkit_web_view_set_background_color(m_view, &color);
}

void WebKitPage::SetInlinePlayback(bool inIsAllowed)
{
    webkit_settings_set_media_playback_allows_inline(webkit_web_view_get_settings(m_view), inIsAllowed);
}

void WebKitPage::RunScript(const std::string& inScript, std::function<void(std::string)> inDone)
{
    // The answer comes later from the main loop, perhaps after the page is closed, so the callback
    // lives on the heap and nothing here uses the page. It is called once, with an empty text if
    // the script fails or gives undefined or null.
    webkit_web_view_evaluate_javascript(
        m_view, inScript.c_str(), -1, nullptr, nullptr, nullptr,
        [](GObject* view, GAsyncResult* result, void* data) {
            const std::unique_ptr<std::function<void(std::string)>> done(
                static_cast<std::function<void(std::string)>*>(data));
            std::string text;
            if (JSCValue* const value =
                    webkit_web_view_evaluate_javascript_finish(WEBKIT_WEB_VIEW(view), result, nullptr)) {
                if (!jsc_value_is_undefined(value) && !jsc_value_is_null(value)) {
                    char* const words = jsc_value_to_string(value);
                    text = words;
                    g_free(words);
                }
                g_object_unref(value);
            }
            (*done)(std::move(text));
        },
        new std::function<void(std::string)>(std::move(inDone)));
}

void WebKitPage::Touch(const WebTouch& inTouch)
{
    // Whatever is neither Down nor Move lifts the finger. There is a single touch point, with the
    // id 0.
    const auto type = inTouch.kind == WebTouch::Kind::Down ? wpe_input_touch_event_type_down
        : inTouch.kind == WebTouch::Kind::Move             ? wpe_input_touch_event_type_motion
                                                           : wpe_input_touch_event_type_up;
    const wpe_input_touch_event_raw point {type, now(), 0, inTouch.x, inTouch.y};
    wpe_input_touch_event event {&point, 1, type, 0, point.time, 0};
    wpe_view_backend_dispatch_touch_event(m_backend, &event);
}

void WebKitPage::Scroll(int inX, int inY, Vec2 inWay)
{
    constexpr double STEP = 60;
    // The 2d mask tells the receiver that base is the start of a larger event with a value for
    // each axis. A way of (0, -2) becomes 0 and -120.
    wpe_input_axis_2d_event event {
        {wpe_input_axis_event_type(wpe_input_axis_event_type_mask_2d | wpe_input_axis_event_type_motion_smooth), now(),
         inX, inY, 0, 0, 0},
        inWay.x * STEP,
        inWay.y * STEP};
    wpe_view_backend_dispatch_axis_event(m_backend, &event.base);
}

void WebKitPage::Press(WebKey inKey)
{
    // A whole keystroke: the same event goes out twice, first pressed and then released.
    wpe_input_keyboard_event event {now(), codeOf(inKey), 0, true, 0};
    wpe_view_backend_dispatch_keyboard_event(m_backend, &event);
    event.pressed = false;
    wpe_view_backend_dispatch_keyboard_event(m_backend, &event);
}

void WebKitPage::Write(const std::string& inText)
{
    // Ends a running composition first, so that its text doesn't stay beside the one that is
    // written.
    Compose("");
    g_signal_emit_by_name(m_method, "committed", inText.c_str());
}

void WebKitPage::Compose(const std::string& inText)
{
    // The text is exchanged before the signals go out, because the view answers them by asking
    // giveComposed for it. From "" to "ka" the view hears started and changed, from "ka" to "kan"
    // changed, from "kan" to "" changed and finished, and from "" to "" nothing.
    const bool wasComposing = !std::exchange(m_composed, inText).empty();
    if (!wasComposing && !inText.empty())
        g_signal_emit_by_name(m_method, "preedit-started");
    if (wasComposing || !inText.empty())
        g_signal_emit_by_name(m_method, "preedit-changed");
    if (wasComposing && inText.empty())
        g_signal_emit_by_name(m_method, "preedit-finished");
}

void WebKitPage::onLoadChanged(WebKitWebView*, WebKitLoadEvent inEvent, WebKitPage* inSelf)
{
    if (inEvent == WEBKIT_LOAD_STARTED) {
        inSelf->forgetEnd(); // it would be told as that of this page
        // forgetEnd has just set m_isLeft, so it must be lifted after that call, or this page's
        // end would never be told.
        inSelf->m_isLeft = inSelf->m_isStopped = false;
        inSelf->m_interrupted.clear();
        inSelf->m_listener.tell({.kind = WebEvent::Kind::Started, .address = inSelf->address()});
    } else if (inEvent == WEBKIT_LOAD_COMMITTED) {
        // Pictures up to here showed the page before, so they don't count for the new one.
        inSelf->m_isDrawn = false;
    } else if (inEvent == WEBKIT_LOAD_FINISHED && !inSelf->m_isLeft && !inSelf->m_pictureTimer) {
        // Whoever hears of it expects to see the page.
        inSelf->m_pictureTimer = g_timeout_add(inSelf->m_isDrawn ? WAIT_FOR_LAST_PICTURE : WAIT_FOR_FIRST_PICTURE,
                                               onWaitedForPicture, inSelf);
    }
}

gboolean WebKitPage::onWaitedForPicture(void* inSelf)
{
    // No picture came in time; the end is told without one.
    static_cast<WebKitPage*>(inSelf)->finish();
    return G_SOURCE_CONTINUE; // it is removed there
}

// The present page's load is no longer told to have ended.
void WebKitPage::forgetEnd()
{
    // Stops both ways to an end: one that WebKit has yet to report, and one that waits for its
    // picture.
    m_isLeft = true;
    if (m_pictureTimer)
        g_source_remove(std::exchange(m_pictureTimer, 0));
}

// Called by draw and by the timer, in both cases while the timer is set: its id must not be 0
// here. The id is cleared before the listener hears of the end, so a load begun from there finds
// no old timer.
void WebKitPage::finish()
{
    g_source_remove(std::exchange(m_pictureTimer, 0));
    WebKitWebResource* const resource = webkit_web_view_get_main_resource(m_view);
    WebKitURIResponse* const response = resource ? webkit_web_resource_get_response(resource) : nullptr;
    // 0 where there is no response to take a status from.
    const int code = response ? int(webkit_uri_response_get_status_code(response)) : 0;
    m_listener.tell({.kind = WebEvent::Kind::Finished, .address = address(), .code = code});
}

// What the view then shows is for the program to say.
gboolean WebKitPage::onLoadFailed(WebKitWebView*, WebKitLoadEvent, const char* inAddress, GError* inError,
                                  WebKitPage* inSelf)
{
    // WebKit reports a load as finished after its failure, too; this keeps that from being told as
    // a success.
    inSelf->m_isLeft = true;
    const bool isCancelled = g_error_matches(inError, WEBKIT_NETWORK_ERROR, WEBKIT_NETWORK_ERROR_CANCELLED);
    // Kept for onDecide, which loads it again once the message has been told. What Stop has ended
    // stays ended.
    if (isCancelled && !inSelf->m_isStopped)
        inSelf->m_interrupted = inAddress;
    // What becomes a message or is replaced by another page is no failure.
    const bool isIntended = isCancelled
        || g_error_matches(inError, WEBKIT_POLICY_ERROR, WEBKIT_POLICY_ERROR_FRAME_LOAD_INTERRUPTED_BY_POLICY_CHANGE);
    if (!isIntended)
        inSelf->m_listener.tell({WebEvent::Kind::Failed, inAddress, inError->code, inError->message});
    return TRUE;
}

// The system doesn't know who vouches for the server; the program may.
gboolean WebKitPage::onUntrusted(WebKitWebView* inView, const char* inAddress, GTlsCertificate* inCertificate,
                                 GTlsCertificateFlags, WebKitPage* inSelf)
{
    // Trust has the session accept this certificate for the host, so the second load of the same
    // address gets past this point.
    if (!inSelf->m_net->Trust(hostOf(inAddress), inCertificate))
        return FALSE; // it ends as a failure
    // The end of the first attempt is not told; the start of the second lifts this.
    inSelf->m_isLeft = true;
    webkit_web_view_load_uri(inView, inAddress);
    return TRUE;
}

void WebKitPage::onProcessEnded(WebKitWebView*, WebKitWebProcessTerminationReason, WebKitPage* inSelf)
{
    // A timer may still run for the page that broke down, and would report a finish after the
    // failure. The destructor disconnects this handler before it ends the process itself, so
    // closing a page tells no failure.
    inSelf->forgetEnd();
    inSelf->m_listener.tell({WebEvent::Kind::Failed, inSelf->address(), 0, "The page has broken down"});
}

gboolean WebKitPage::onDecide(WebKitWebView*, WebKitPolicyDecision* inDecision, WebKitPolicyDecisionType inType,
                              WebKitPage* inSelf)
{
    // FALSE leaves the decision to WebKit, here for new windows and responses, and below for
    // addresses that are no messages.
    if (inType != WEBKIT_POLICY_DECISION_TYPE_NAVIGATION_ACTION)
        return FALSE;
    WebKitNavigationAction* const action =
        webkit_navigation_policy_decision_get_navigation_action(WEBKIT_NAVIGATION_POLICY_DECISION(inDecision));
    const std::string address = webkit_uri_request_get_uri(webkit_navigation_action_get_request(action));
    // The scheme is what stands before the first colon: "game:close?x=1" gives "game", which must
    // be among m_schemes just as it is written.
    if (!Contains(inSelf->m_schemes, address.substr(0, address.find(':'))))
        return FALSE;
    // The view stays on its page. The failure that this may raise is one that onLoadFailed takes
    // as intended.
    webkit_policy_decision_ignore(inDecision);
    inSelf->m_listener.tell({.kind = WebEvent::Kind::Message, .address = address});
    // A page sends its message by going there, which cancels the load of the page that is to follow it.
    if (!inSelf->m_interrupted.empty())
        inSelf->Load(std::exchange(inSelf->m_interrupted, {}));
    return TRUE;
}

}
