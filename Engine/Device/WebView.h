#pragma once

#include "Engine/Device/WebPage.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Graphic.h"
#include "Engine/UI/Pointer/PointerEvent.h"

namespace Engine {

class Texture;

// What a page says to the program: it goes to an address of a scheme that is listened to, and stays where it is.
//     location.href = "app://open?what=map"   path "open", argument "what"
struct WebMessage {
    std::string raw;
    std::string scheme;
    std::string path;
    std::map<std::string, std::string> arguments;

    static WebMessage Parse(std::string_view inAddress);
};

struct WebLoad {
    std::string address;
    int code = 0;      // the server's answer, or the reason of a failure
    std::string error; // empty unless it failed
};

// Shows a page of the web within an interface, and takes touches and keys for it. Hidden at first.
class WebView final : public Graphic,
                      public IPointerDown,
                      public IPointerUp,
                      public IPotentialDrag,
                      public IDrag,
                      public IScroll,
                      public ISelect,
                      public IKeyInput {
    COMPONENT(WebView, Graphic)
public:
    // Whether pages that are opened from now on may play movies within themselves, not only over the whole screen.
    static void AllowInlinePlayback(bool inIsAllowed);

    // A load that fails leaves a plain page that says so.
    void Load(std::string inAddress);
    // Relative addresses in the text stand below the given one.
    void LoadText(std::string inHtml, std::string inBaseAddress);
    void Reload();
    void Stop();
    const std::string& Address() const { return m_address; }
    bool IsLoading() const { return m_isLoading || m_isFailureLoading; }
    // What the script returns, as text; empty for nothing.
    Task<std::string> RunScript(std::string inScript, CancellationToken inToken);

    // Keeps to that rectangle from now on, wherever it goes.
    void Follow(RectTransform& inFrame);
    // In pixels of the screen, from its upper left.
    void SetFrame(const Rect& inPixels);
    void Show();
    void Hide();
    Task<> Fade(bool inIsShown, double inSeconds, CancellationToken inToken);

    void SetBackground(Color inColor);
    void AddMessageScheme(const std::string& inScheme);
    void RemoveMessageScheme(const std::string& inScheme);
    // The device's key goes back through the pages, and from the first one asks to close the view.
    void SetBackKey(bool inIsUsed) { m_isBackKeyUsed = inIsUsed; }
    void AskToClose() { m_closeAsked.Send(); }
    // A finger that rests finds the link's address below it, or the selected text, or else a word.
    void SetLongPress(bool inIsUsed) { m_isLongPressUsed = inIsUsed; }

    // Beyond its ends the page gives way to the finger and comes back.
    void SetBouncing(bool inIsBouncing) { m_isBouncing = inIsBouncing; }

    const Observable<WebMessage>& MessageReceived() const { return m_messageReceived; }
    const Observable<std::string>& LoadStarted() const { return m_loadStarted; }
    const Observable<WebLoad>& LoadEnded() const { return m_loadEnded; }
    const Observable<Unit>& CloseAsked() const { return m_closeAsked; }
    const Observable<std::string>& TextFound() const { return m_textFound; }

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPotentialDrag(PointerEvent& inEvent) override { inEvent.isWaitingForThreshold = false; }
    void OnDrag(PointerEvent& inEvent) override;
    void OnScroll(PointerEvent& inEvent) override;
    void OnSelect() override;
    void OnDeselect() override;
    void OnKeyInput(const InputEvent& inEvent) override;

private:
    void update() override;
    void lateUpdate() override;
    void onDestroy() override;
    void paint(Painter& inPainter, Color inColor) override;

    WebPage& page();
    void hear(const WebEvent& inEvent);
    void endLoad(const WebEvent& inEvent);
    void forgetPicture();
    void sendSchemes();
    void sendSize();
    void place();
    void placeBetween(Vec2 inLow, Vec2 inHigh); // corners in the parent's coordinates
    void write(std::string inText);
    void touch(WebTouch::Kind inKind, Vec2 inPixel);
    std::pair<int, int> pointAt(Vec2 inPixel) const;
    Task<> askForEnds();
    void bounce(float inWay);
    Task<> findText(Vec2 inPixel);

    std::unique_ptr<WebPage> m_page; // from the first load on
    std::string m_address;
    bool m_isLoading = false;
    bool m_isFailureLoading = false; // the page that tells of a failed load, of which nobody hears
    bool m_isBackKeyUsed = false;
    bool m_isBouncing = false;
    bool m_isLongPressUsed = false;
    bool m_isTouched = false;
    std::optional<Vec2> m_rest; // where a finger has not moved since it came
    double m_restBegin = 0;
    std::optional<Vec2> m_room; // how far the page could be scrolled up and down when it was touched
    float m_way = 0;            // of the finger since then, upwards
    float m_shift = 0;          // of the page beyond its end
    std::string m_composition;
    Color m_background;
    std::vector<std::string> m_schemes;
    Ref<RectTransform> m_frame;
    int m_width = 0;
    int m_height = 0;
    Ref<Texture> m_texture;

    Subject<WebMessage> m_messageReceived;
    Subject<std::string> m_loadStarted;
    Subject<WebLoad> m_loadEnded;
    Subject<> m_closeAsked;
    Subject<std::string> m_textFound;
};

}
