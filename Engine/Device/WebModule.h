#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Net/HostMap.h"

// Between the program and the module that draws web pages. The module is a library of its own, because what it stands
// on is large: it is loaded when the first page is opened. All of it is called on the pages' own thread.
namespace Engine {

// What a page tells. Addresses are as the page gives them.
struct WebEvent {
    enum class Kind { Started, Finished, Failed, Message, CloseAsked };

    Kind kind = Kind::Started;
    std::string address;
    int code = 0; // of Finished: the server's answer, of Failed: the reason
    std::string text;
};

struct WebTouch {
    enum class Kind { Down, Move, Up };

    Kind kind = Kind::Down;
    int x = 0; // from the upper left
    int y = 0;
};

enum class WebKey { None, Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab };

class WebModulePage {
public:
    struct Listener {
        std::function<void(WebEvent)> tell;
        std::function<void(Picture)> draw;
    };

    virtual ~WebModulePage() = default;
    virtual void Load(const std::string& inAddress) = 0;
    virtual void LoadText(const std::string& inHtml, const std::string& inBaseAddress) = 0;
    virtual void Reload() = 0;
    virtual void Stop() = 0;
    virtual void GoBack() = 0; // asks to be closed when there is nothing to go back to
    virtual void SetSize(int inWidth, int inHeight) = 0;
    virtual void SetBackground(Color inColor) = 0;
    virtual void SetInlinePlayback(bool inIsAllowed) = 0;
    virtual void SetMessageSchemes(std::vector<std::string> inSchemes) = 0;
    virtual void RunScript(const std::string& inScript, std::function<void(std::string)> inDone) = 0;
    virtual void Touch(const WebTouch& inTouch) = 0;
    virtual void Scroll(int inX, int inY, Vec2 inWay) = 0; // of a wheel, in steps
    virtual void Press(WebKey inKey) = 0;
    virtual void Write(const std::string& inText) = 0;   // in place of what is being composed or selected
    virtual void Compose(const std::string& inText) = 0; // what is being composed now; it replaces the last
};

class WebModule {
public:
    struct Settings {
        std::map<std::string, HostMap::Place> places;
        std::string proxy;
        std::string authorityFile;
        bool operator==(const Settings&) const = default;
    };

    virtual ~WebModule() = default;
    virtual std::unique_ptr<WebModulePage> Open(const Settings& inSettings, WebModulePage::Listener inListener) = 0;
    virtual void Iterate() = 0; // works until something has happened
    virtual void Wake() = 0;    // ends an Iterate early; on any thread
};

// The one thing that the library exports.
extern "C" WebModule* MakeWebModule();

}
