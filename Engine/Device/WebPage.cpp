/*
 * Runs web pages on a thread of their own, which the main thread steers through a queue of jobs,
 * done in the order in which they were added. What both threads share of a page sits in its line,
 * and the jobs hold on to that line even when the WebPage is gone. Events return to the main
 * thread through the frame loop, while the newest picture waits under a lock until it is taken.
 * Loads are numbered, so that late news of an earlier one can be dropped.
 */
#include "Engine/Device/WebPage.h"

#include <dlfcn.h>

#include <condition_variable>
#include <latch>

#include "Engine/Assets/Media.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"

namespace Engine {

namespace {

std::filesystem::path moduleFile()
{
    return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "libWebPages.so";
}

// The thread of all pages. It lives until the program ends.
class PageThread {
public:
    using Job = std::function<void(WebModule*)>; // none: there is no such module

    static PageThread& Get()
    {
        // Never destroyed: pages are other processes, which end when this one does.
        static auto* const THREAD = new PageThread;
        return *THREAD;
    }

    void Do(Job inJob)
    {
        const std::scoped_lock lock(m_mutex);
        m_jobs.push_back(std::move(inJob));
        m_hasJobs.notify_one();
        // With a module the thread waits inside Iterate, not on the condition variable, so this
        // call is what makes it look at the list. While the library is still loading there is
        // nothing to wake, and the job simply waits.
        if (m_module)
            m_module->Wake();
    }

private:
    PageThread()
    {
        std::thread([this] { run(); }).detach();
        // No library can be opened while the program's end closes them all.
        std::atexit([] { Get().m_opening.wait(); });
    }

    void run()
    {
        // Opened before the lock is taken, so that Do doesn't hold up the main thread while the
        // library loads.
        WebModule* const module = open();
        m_opening.count_down();
        {
            const std::scoped_lock lock(m_mutex);
            m_module = module;
        }
        while (true) {
            // The whole list is taken in one step and its jobs run without the lock, so a job may
            // itself call Do.
            for (const Job& job : takeJobs())
                job(module);
            if (module)
                module->Iterate();
        }
    }

    static WebModule* open()
    {
        // With RTLD_NOW a symbol that can't be resolved makes the loading fail here, not in the
        // middle of a later call.
        void* const library = dlopen(moduleFile().c_str(), RTLD_NOW | RTLD_LOCAL);
        if (!library) {
            Log::Warning(Format("Web pages can't be shown: {}", dlerror()));
            return nullptr;
        }
        return reinterpret_cast<decltype(&MakeWebModule)>(dlsym(library, "MakeWebModule"))();
    }

    std::vector<Job> takeJobs()
    {
        std::unique_lock lock(m_mutex);
        if (!m_module)
            m_hasJobs.wait(lock, [this] { return !m_jobs.empty(); });
        return std::exchange(m_jobs, {});
    }

    std::mutex m_mutex;
    std::condition_variable m_hasJobs;
    std::vector<Job> m_jobs;
    WebModule* m_module = nullptr;
    std::latch m_opening {1}; // also ends where there is no such library
};

}

// What the main thread and the pages' thread share of one page.
struct WebPage::Line {
    std::function<void(const WebEvent&)> tell; // main thread; empty once the page is closed
    std::unique_ptr<WebModulePage> page;       // pages' thread

    std::mutex mutex;
    std::optional<Picture> picture;

    // What is still told of a load when the next one has been asked for is left out.
    int wantedLoad = 0;  // main thread
    // Trails wantedLoad until the job of the newest load runs. After two quick loads wantedLoad is
    // 2, and an end that was posted while this was still 1 is dropped.
    int presentLoad = 0; // pages' thread

    // Virtual time waits for what a page was asked: kept on the main thread.
    bool isLoading = false;
    int questions = 0;

    // Only a change is counted: two loads in a row make one busy worker, and a single end releases
    // it.
    void SetLoading(bool inIsLoading)
    {
        if (std::exchange(isLoading, inIsLoading) != inIsLoading)
            NoteBusyWorkers(inIsLoading ? 1 : -1);
    }
    void Ask(int inChange)
    {
        questions += inChange;
        NoteBusyWorkers(inChange);
    }
};

namespace {

void post(const std::shared_ptr<WebPage::Line>& inLine, WebEvent inEvent)
{
    FrameLoop::Post([line = inLine, load = inLine->presentLoad, event = std::move(inEvent)] {
        const bool isEnd = event.kind == WebEvent::Kind::Finished || event.kind == WebEvent::Kind::Failed;
        if ((isEnd || event.kind == WebEvent::Kind::Started) && load != line->wantedLoad)
            return;
        if (isEnd)
            line->SetLoading(false);
        // A copy, because closing the page empties the original while it would still be running.
        // An event that arrives after the closing finds it empty and is dropped.
        if (const auto tell = line->tell) // which may close the page
            tell(event);
    });
}

}

bool WebPage::IsAvailable() { return !Media::WhatIsLeftOut().pages && std::filesystem::exists(moduleFile()); }

WebPage::WebPage(std::function<void(const WebEvent&)> inTell) : m_line(std::make_shared<Line>())
{
    m_line->tell = std::move(inTell);
    const WebModule::Settings settings {HostMap::Places(), HostMap::Proxy(), HostMap::AuthorityFile()};
    PageThread::Get().Do([line = m_line, settings](WebModule* module) {
        if (!module)
            return;
        // The page belongs to the line, and is closed before it.
        Line* const own = line.get();
        // The line owns the page and the page keeps this function, so a shared pointer here would
        // make them own each other.
        const std::weak_ptr<Line> weak = line;
        line->page = module->Open(settings,
                                  {.tell =
                                       [weak](WebEvent event) {
                                           if (const auto line = weak.lock())
                                               post(line, std::move(event));
                                       },
                                   .draw =
                                       [own](Picture picture) {
                                           const std::scoped_lock lock(own->mutex);
                                           own->picture = std::move(picture);
                                       }});
    });
}

// Gives back at once what this page still counts as busy: with two open questions, Ask(-2) brings
// the count to 0. The page itself is closed by a last job on its own thread, after the jobs that
// were added before.
WebPage::~WebPage()
{
    m_line->tell = {};
    m_line->SetLoading(false);
    m_line->Ask(-m_line->questions);
    PageThread::Get().Do([line = m_line](WebModule*) { line->page.reset(); });
}

void WebPage::Do(std::function<void(WebModulePage&)> inJob)
{
    PageThread::Get().Do([line = m_line, job = std::move(inJob)](WebModule*) {
        if (line->page)
            job(*line->page);
    });
}

void WebPage::load(std::string inAddress, std::function<void(WebModulePage&)> inJob)
{
    m_line->SetLoading(true);
    // The number goes up here on the main thread, so the ends of the load before are out of date
    // from this moment, even if the job has to wait.
    PageThread::Get().Do([line = m_line, load = ++m_line->wantedLoad, address = std::move(inAddress),
                          job = std::move(inJob)](WebModule*) {
        // Set before the page is asked, since what it tells from then on is posted under this
        // number.
        line->presentLoad = load;
        if (line->page)
            job(*line->page);
        else
            post(line, {WebEvent::Kind::Failed, address, 0, "This device can't show web pages"});
    });
}

void WebPage::Load(std::string inAddress)
{
    load(inAddress, [inAddress](WebModulePage& page) { page.Load(inAddress); });
}

void WebPage::LoadText(std::string inHtml, std::string inBaseAddress)
{
    load(inBaseAddress,
         [html = std::move(inHtml), inBaseAddress](WebModulePage& page) { page.LoadText(html, inBaseAddress); });
}

void WebPage::Stop()
{
    m_line->SetLoading(false);
    Do([](WebModulePage& page) { page.Stop(); });
}

void WebPage::RunScript(std::string inScript, std::function<void(std::string)> inDone)
{
    m_line->Ask(1);
    const auto answer = [line = m_line, done = std::move(inDone)](std::string text) {
        FrameLoop::Post([line, done, text = std::move(text)] {
            // The destructor has already taken this question off the count, so it must not be
            // taken off again.
            if (!line->tell)
                return;
            line->Ask(-1);
            done(text);
        });
    };
    PageThread::Get().Do([line = m_line, script = std::move(inScript), answer](WebModule*) {
        if (line->page)
            line->page->RunScript(script, answer);
        else
            answer({});
    });
}

// Hands over the picture and leaves none, so the next call gets nothing until the page has drawn
// again.
std::optional<Picture> WebPage::TakePicture()
{
    const std::scoped_lock lock(m_line->mutex);
    return std::exchange(m_line->picture, {});
}

}
