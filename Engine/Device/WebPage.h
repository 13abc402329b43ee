#pragma once

#include "Engine/Device/WebModule.h"

namespace Engine {

// A page of the web that is drawn into pictures. Pages live in processes of their own; the first one starts what they
// need, beside the running frames. Everything is told on the main thread.
class WebPage {
public:
    // False on a device that lacks what draws pages: there every load fails.
    static bool IsAvailable();

    explicit WebPage(std::function<void(const WebEvent&)> inTell);
    ~WebPage();
    WebPage(const WebPage&) = delete;

    void Load(std::string inAddress);
    void LoadText(std::string inHtml, std::string inBaseAddress);
    void Stop();
    void RunScript(std::string inScript, std::function<void(std::string)> inDone);
    // All else that a page can do.
    void Do(std::function<void(WebModulePage&)> inJob);

    // What it looks like now, if that has changed.
    std::optional<Picture> TakePicture();

    struct Line;

private:
    void load(std::string inAddress, std::function<void(WebModulePage&)> inJob);

    std::shared_ptr<Line> m_line;
};

}
