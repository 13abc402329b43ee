/*
 * Shows a web page as a texture on a rectangle of the user interface, and passes touches, wheel
 * and keys on to it. The page is made when it is first needed, and then receives the background,
 * schemes and size that were kept until then. Updates take over a new picture when there is one,
 * and the rectangle is laid over the frame that it follows. A load that fails is replaced by a
 * small page with a link to the same address, whose own start and end are kept from the listeners.
 */
#include "Engine/Device/WebView.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Net/Uri.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Pointer/EventSystem.h"

namespace Engine {

VIEW(WebView)

namespace {

Static<bool> s_isInlinePlaybackAllowed;

constexpr double LONG_PRESS_SECONDS = 0.5;
constexpr float LONG_PRESS_SLACK = 10; // pixels

// Braces are doubled because this text goes through Format, which fills in the point as {0} and
// {1}. A link's address comes first; otherwise the word at the point is selected by going back to
// its start and stretching to its end. A selection that is already there is kept and returned.
constexpr const char* FIND_TEXT = R"((() => {{
    const link = document.elementFromPoint({0}, {1})?.closest('a[href]');
    if (link)
        return link.href;
    const selection = getSelection();
    const place = document.caretRangeFromPoint({0}, {1});
    if (selection.isCollapsed && place) {{
        selection.removeAllRanges();
        selection.addRange(place);
        selection.modify('move', 'backward', 'word');
        selection.modify('extend', 'forward', 'word');
    }}
    return selection.toString().trim();
}})())";

// Without words of its own, since the platform doesn't know the player's language: the reason, and a way to try again.
constexpr const char* FAILURE_PAGE = R"(<meta charset="utf-8">
<body style="margin: 70px 40px; text-align: center; color: #555; font: 18px sans-serif">
<a href="{}" style="font-size: 96px; color: inherit; text-decoration: none">&#x21bb;</a><p>{}</p></body>)";

// The & must come first: done last, it would turn the &lt; made from a < into &amp;lt;.
std::string escaped(std::string_view inText)
{
    return Strings::Replace(Strings::Replace(Strings::Replace(inText, "&", "&amp;"), "<", "&lt;"), "\"", "&quot;");
}

WebKey webKeyOf(Key inKey)
{
    switch (inKey) {
    case Key::Enter:
        return WebKey::Enter;
    case Key::Backspace:
        return WebKey::Backspace;
    case Key::Delete:
        return WebKey::Delete;
    case Key::Left:
        return WebKey::Left;
    case Key::Right:
        return WebKey::Right;
    case Key::Up:
        return WebKey::Up;
    case Key::Down:
        return WebKey::Down;
    case Key::Home:
        return WebKey::Home;
    case Key::End:
        return WebKey::End;
    case Key::Tab:
        return WebKey::Tab;
    default:
        return WebKey::None;
    }
}

}

WebMessage WebMessage::Parse(std::string_view inAddress)
{
    WebMessage message {.raw = std::string(inAddress)};
    const size_t colon = inAddress.find(':');
    message.scheme = inAddress.substr(0, colon);
    std::string_view rest = colon == std::string_view::npos ? std::string_view() : inAddress.substr(colon + 1);
    rest = rest.substr(0, rest.find('#'));
    const size_t question = rest.find('?');
    std::string_view path = rest.substr(0, question);
    while (path.starts_with('/'))
        path.remove_prefix(1);
    while (path.ends_with('/'))
        path.remove_suffix(1);
    message.path = Uri::Unescape(path);
    if (question == std::string_view::npos)
        return message;
    for (const std::string_view part : Strings::Split(rest.substr(question + 1), '&')) {
        // Only the first equals sign divides, so later ones belong to the value. A part without
        // one is left out, and a name that comes twice keeps its last value.
        const size_t equals = part.find('=');
        if (equals != std::string_view::npos)
            message.arguments[Uri::Unescape(part.substr(0, equals))] =
                Uri::Unescape(Strings::Replace(part.substr(equals + 1), "+", " "));
    }
    return message;
}

void WebView::AllowInlinePlayback(bool inIsAllowed) { *s_isInlinePlaybackAllowed = inIsAllowed; }

WebPage& WebView::page()
{
    if (m_page)
        return *m_page;
    m_page = std::make_unique<WebPage>([this](const WebEvent& event) { hear(event); });
    // Jobs run in order, so these settings reach the page before any load that the caller asks for
    // next. The playback flag is read only here: changing it later has no effect on a page that
    // exists.
    m_page->Do([color = m_background, isInline = *s_isInlinePlaybackAllowed](WebModulePage& page) {
        page.SetBackground(color);
        page.SetInlinePlayback(isInline);
    });
    sendSchemes();
    sendSize();
    return *m_page;
}

void WebView::hear(const WebEvent& inEvent)
{
    switch (inEvent.kind) {
    case WebEvent::Kind::Started:
        if (m_isFailureLoading)
            return;
        m_address = inEvent.address;
        m_isLoading = true;
        return m_loadStarted.Send(inEvent.address);
    case WebEvent::Kind::Finished:
    case WebEvent::Kind::Failed:
        return endLoad(inEvent);
    case WebEvent::Kind::Message:
        return m_messageReceived.Send(WebMessage::Parse(inEvent.address));
    case WebEvent::Kind::CloseAsked:
        return m_closeAsked.Send();
    }
}

void WebView::endLoad(const WebEvent& inEvent)
{
    // The first end after a failure is that of the failure page. Swallowing it also prevents a
    // loop where no page can be shown at all, since there the failure page fails too.
    if (std::exchange(m_isFailureLoading, false))
        return;
    if (inEvent.kind == WebEvent::Kind::Failed) {
        m_isFailureLoading = true;
        page().LoadText(Format(FAILURE_PAGE, escaped(inEvent.address), escaped(inEvent.text)), inEvent.address);
    }
    m_address = inEvent.address;
    m_isLoading = false;
    // Sent last, because a listener may start the next load at once, and its m_isLoading must not
    // be overwritten.
    m_loadEnded.Send({inEvent.address, inEvent.code, inEvent.text});
}

void WebView::Load(std::string inAddress)
{
    // If a failure page was on its way, the events to come are those of the new load and must be
    // heard again.
    m_isFailureLoading = false;
    m_isLoading = true;
    forgetPicture();
    // Before page(), so that a page made just now knows its size when it starts to load.
    place();
    page().Load(std::move(inAddress));
}

void WebView::LoadText(std::string inHtml, std::string inBaseAddress)
{
    m_isFailureLoading = false;
    m_isLoading = true;
    forgetPicture();
    place();
    page().LoadText(std::move(inHtml), std::move(inBaseAddress));
}

// The page before is gone at once, however long the next one takes.
void WebView::forgetPicture()
{
    // A picture that still waits shows the earlier page, and the next update would bring it back.
    if (m_page)
        m_page->TakePicture();
    Destroy(std::exchange(m_texture, nullptr));
}

void WebView::Reload()
{
    if (m_page)
        m_page->Do([](WebModulePage& page) { page.Reload(); });
}

void WebView::Stop()
{
    m_isLoading = m_isFailureLoading = false;
    if (m_page)
        m_page->Stop();
}

Task<std::string> WebView::RunScript(std::string inScript, CancellationToken inToken)
{
    // Shared with the callback, which may still write to it when this task has been cancelled and
    // its own variables are gone.
    const auto answer = std::make_shared<std::optional<std::string>>();
    page().RunScript(std::move(inScript), [answer](std::string text) { *answer = std::move(text); });
    co_await WaitUntil([answer] { return answer->has_value(); }, inToken);
    co_return **answer;
}

void WebView::Follow(RectTransform& inFrame)
{
    m_frame = &inFrame;
    place();
}

void WebView::SetFrame(const Rect& inPixels)
{
    const Transform* const parent = GetRectTransform().Parent();
    if (!parent || !parent->AsRect())
        return;
    // Otherwise place() would move the view straight back over the frame that it followed before.
    m_frame = nullptr;
    // The rectangle is measured from the top of the screen, canvas points from the bottom. On a
    // screen 1080 high, y 100 and height 200 give an upper edge of 980 and a lower one of 780.
    const float top = float(Screen::Height()) - inPixels.y;
    placeBetween(Canvas::PointIn(*parent->AsRect(), {inPixels.x, top - inPixels.height}),
                 Canvas::PointIn(*parent->AsRect(), {inPixels.x + inPixels.width, top}));
    place();
}

void WebView::Show()
{
    SetAlpha(1);
    GetGameObject().SetActive(true);
    place();
}

void WebView::Hide() { GetGameObject().SetActive(false); }

Task<> WebView::Fade(bool inIsShown, double inSeconds, CancellationToken inToken)
{
    if (inIsShown)
        Show();
    const double begin = Time::Now();
    while (Time::Now() < begin + inSeconds) {
        const float part = float((Time::Now() - begin) / inSeconds);
        SetAlpha(inIsShown ? part : 1 - part);
        co_await NextFrame(inToken);
    }
    // Full again even after fading out, so that the view isn't left invisible when its object is
    // made active by other means. Hiding follows without a frame between, so nothing flashes up.
    SetAlpha(1);
    if (!inIsShown)
        Hide();
}

void WebView::SetBackground(Color inColor)
{
    m_background = inColor;
    if (m_page)
        m_page->Do([inColor](WebModulePage& page) { page.SetBackground(inColor); });
}

void WebView::AddMessageScheme(const std::string& inScheme)
{
    AddOnce(m_schemes, inScheme);
    sendSchemes();
}

void WebView::RemoveMessageScheme(const std::string& inScheme)
{
    std::erase(m_schemes, inScheme);
    sendSchemes();
}

void WebView::sendSchemes()
{
    // The whole list is sent each time. Before there is a page it is only kept, and page() sends
    // it later.
    if (m_page)
        m_page->Do([schemes = m_schemes](WebModulePage& page) { page.SetMessageSchemes(schemes); });
}

// Over its frame, with a page of as many pixels as that has points.
void WebView::place()
{
    RectTransform& own = GetRectTransform();
    const Transform* const parent = own.Parent();
    if (m_frame && parent) {
        const auto corners = m_frame->WorldCorners();
        placeBetween(parent->PointFromWorld(corners[0]).XY(), parent->PointFromWorld(corners[2]).XY());
    }
    const int width = int(std::round(own.Size().x));
    const int height = int(std::round(own.Size().y));
    // An empty size is never sent, and an unchanged one isn't repeated, as this runs again and
    // again: going from 300.4 to 299.8 still rounds to 300 and sends nothing.
    if (width <= 0 || height <= 0 || (width == m_width && height == m_height))
        return;
    m_width = width;
    m_height = height;
    sendSize();
}

void WebView::placeBetween(Vec2 inLow, Vec2 inHigh)
{
    RectTransform& own = GetRectTransform();
    if (own.Size() != inHigh - inLow)
        own.SetSize(inHigh - inLow);
    own.SetLocalPosition({(inLow.x + inHigh.x) / 2, (inLow.y + inHigh.y) / 2, 0});
}

// A width of 0 means that no usable size has been found yet; place() sends the first one when it
// has.
void WebView::sendSize()
{
    if (m_page && m_width > 0)
        m_page->Do([width = m_width, height = m_height](WebModulePage& page) { page.SetSize(width, height); });
}

void WebView::update()
{
    if (m_page && m_isBackKeyUsed && EventSystem::WasPressed(Key::Back))
        m_page->Do([](WebModulePage& page) { page.GoBack(); });
    // m_rest is set only while the finger has stayed near where it came down. Taking it out here
    // makes a long press count once, however long it lasts.
    if (m_rest && Time::Now() >= m_restBegin + LONG_PRESS_SECONDS) {
        m_isTouched = false; // the page hears no release, which would follow the link
        findText(*std::exchange(m_rest, {})).Forget();
    }
    std::optional<Picture> picture = m_page ? m_page->TakePicture() : std::nullopt;
    if (!picture)
        return;
    // A picture of the same size goes into the texture that is there; only another size needs a
    // new one.
    if (m_texture && m_texture->Size() == Vec2 {float(picture->width), float(picture->height)})
        return m_texture->Update(std::move(*picture));
    Destroy(m_texture);
    m_texture = new Texture(std::move(*picture));
}

void WebView::lateUpdate()
{
    constexpr float SECONDS_TO_COME_BACK = 0.08f;
    place();
    // Shrinks by the time passed, not by the frame, so the speed is the same at any frame rate: a
    // shift of 40 is down to about 15 after 0.08 seconds.
    if (!m_isTouched)
        m_shift *= std::exp(-float(Time::Delta()) / SECONDS_TO_COME_BACK);
}

void WebView::onDestroy()
{
    // The page goes first, since its callback holds this view. Once it is closed, no more events
    // come.
    m_page.reset();
    Destroy(m_texture);
}

void WebView::paint(Painter& inPainter, Color inColor)
{
    const Rect& rect = GetRectTransform().GetRect();
    inPainter.DrawRect(rect, inColor * m_background);
    if (!m_texture)
        return;
    // With a height of 400 and a shift of 100, hidden is 0.25: the picture is drawn 100 higher but
    // only 300 high, from the part 0 to 0.75 of the texture, and the background fills the strip
    // below. A shift beyond the height is cut to 1, which hides all of it.
    const float hidden = std::min(std::abs(m_shift), rect.height) / rect.height;
    const float below = m_shift < 0 ? hidden : 0;
    const float above = m_shift > 0 ? hidden : 0;
    inPainter.DrawRect({rect.x, rect.y + above * rect.height, rect.width, rect.height * (1 - hidden)}, inColor,
                       m_texture.Get(), {0, below, 1, 1 - hidden});
}

// Asks how far the page can still scroll: "120,480" means 120 upwards, kept as x, and 480
// downwards, kept as y. Until the answer is here, or if it has no comma, m_room is empty and
// nothing is shifted.
Task<> WebView::askForEnds()
{
    m_room.reset();
    m_way = 0;
    const std::string ends = co_await RunScript(
        "var d = document.scrollingElement; d.scrollTop + ',' + (d.scrollHeight - d.clientHeight - d.scrollTop)",
        DestroyToken());
    const size_t comma = ends.find(',');
    if (comma != std::string::npos)
        m_room = Vec2 {Strings::ToFloat(ends.substr(0, comma)).value_or(0),
                       Strings::ToFloat(ends.substr(comma + 1)).value_or(0)};
}

void WebView::bounce(float inWay)
{
    constexpr float GIVE = 0.4f;
    // Added up even before the room is known, so the first part of a drag isn't lost.
    m_way += inWay;
    // Only the way beyond an end counts, and 0.4 of it: at the very top, with no room above,
    // dragging by -50 gives a shift of -20, while a drag within the room gives 0.
    if (m_room)
        m_shift = GIVE * (std::max(m_way - m_room->y, 0.0f) + std::min(m_way + m_room->x, 0.0f));
}

Task<> WebView::findText(Vec2 inPixel)
{
    const auto [x, y] = pointAt(inPixel);
    const std::string text = co_await RunScript(Format(FIND_TEXT, x, y), DestroyToken());
    if (!text.empty())
        m_textFound.Send(text);
}

std::pair<int, int> WebView::pointAt(Vec2 inPixel) const
{
    const Rect& rect = GetRectTransform().GetRect();
    const Vec2 point = Canvas::PointIn(GetRectTransform(), inPixel);
    // The page counts downwards from its upper left corner, the rectangle upwards: with an upper
    // edge at 100, a point at 70 is 30 from the top.
    return {int(point.x - rect.x), int(rect.Max().y - point.y)};
}

void WebView::touch(WebTouch::Kind inKind, Vec2 inPixel)
{
    if (!m_page)
        return;
    const auto [x, y] = pointAt(inPixel);
    m_page->Do([touch = WebTouch {inKind, x, y}](WebModulePage& page) { page.Touch(touch); });
}

void WebView::OnPointerDown(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    // Giving up the selection calls OnDeselect, which writes the unfinished word before the touch
    // can move the caret.
    if (!m_composition.empty())
        EventSystem::Select(nullptr); // the word stays where it was begun
    EventSystem::Select(&GetGameObject());
    touch(WebTouch::Kind::Down, inEvent.position);
    m_isTouched = true;
    if (m_isLongPressUsed && m_page) {
        m_rest = inEvent.position;
        m_restBegin = Time::Now();
    }
    if (m_isBouncing && m_page)
        askForEnds().Forget();
}

void WebView::OnPointerUp(PointerEvent& inEvent)
{
    m_rest.reset();
    // After a long press m_isTouched is already false, so the page isn't told of this release.
    if (inEvent.IsPrimary() && std::exchange(m_isTouched, false))
        touch(WebTouch::Kind::Up, inEvent.position);
}

void WebView::OnDrag(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary() || !m_isTouched)
        return;
    // A trembling finger still rests; beyond 10 pixels from the first point it is a drag, and no
    // long press can come of it.
    if (m_rest && (inEvent.position - *m_rest).Length() > LONG_PRESS_SLACK)
        m_rest.reset();
    touch(WebTouch::Kind::Move, inEvent.position);
    if (m_isBouncing) {
        const RectTransform& rect = GetRectTransform();
        // Both ends of the step are converted, so the difference is in the view's own units, as
        // m_shift and the page's room are.
        bounce(Canvas::PointIn(rect, inEvent.position).y - Canvas::PointIn(rect, inEvent.position - inEvent.delta).y);
    }
}

void WebView::OnScroll(PointerEvent& inEvent)
{
    if (!m_page)
        return;
    const auto [x, y] = pointAt(inEvent.position);
    m_page->Do([x, y, way = inEvent.wheel](WebModulePage& page) { page.Scroll(x, y, way); });
}

void WebView::OnSelect()
{
    const auto corners = GetRectTransform().WorldCorners();
    if (const auto canvas = Canvas::Of(GetGameObject()))
        Screen::StartTextInput(Rect::Between(canvas->ToScreen(corners[0]), canvas->ToScreen(corners[2])));
}

void WebView::OnDeselect()
{
    if (m_page && !m_composition.empty())
        write(m_composition); // as a text field does
    Screen::StopTextInput();
}

void WebView::write(std::string inText)
{
    // The page must exist here, which the callers check. The text is taken by value because
    // OnDeselect passes m_composition itself, which is emptied now.
    m_composition.clear();
    m_page->Do([text = std::move(inText)](WebModulePage& page) { page.Write(text); });
}

void WebView::OnKeyInput(const InputEvent& inEvent)
{
    using Kind = InputEvent::Kind;
    if (!m_page)
        return;
    if (inEvent.kind == Kind::Text)
        return write(inEvent.text);
    if (inEvent.kind == Kind::Composition) {
        m_composition = inEvent.text;
        return m_page->Do([text = inEvent.text](WebModulePage& page) { page.Compose(text); });
    }
    // While a word is being composed, the keys belong to the input method: a Backspace sent to the
    // page as well would delete twice.
    if (inEvent.kind != Kind::KeyDown || !m_composition.empty())
        return;
    // Handled here because the text comes from the phone's clipboard, which the view writes into
    // the page itself.
    if (inEvent.key == Key::V && inEvent.isControlDown)
        return write(Phone::Current().clipboard);
    if (const WebKey key = webKeyOf(inEvent.key); key != WebKey::None)
        m_page->Do([key](WebModulePage& page) { page.Press(key); });
}

}
