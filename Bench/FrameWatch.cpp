/*
 * Records the main thread's processor time for each frame, with the place it was spent in. The
 * frame loop calls note at its input step, where one frame ends and the next begins. The list of
 * frames is shared by the whole file and exists only while a FrameWatch lives, so there can be one
 * watch at a time.
 */
#include "Bench/FrameWatch.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Popups/AbstractPopup.h"

using namespace Engine;

namespace {

struct Frame {
    double seconds = 0;
    std::string place;
};
std::vector<Frame>* s_frames = nullptr;
double s_begin = 0;

// The game takes pictures of itself, and here a processor does the graphics device's work: those frames tell nothing.
bool s_isDrawn = false;
const bool s_isDrawer = Screen::AddDrawer([](Painter&) { s_isDrawn = true; });

double processorSeconds()
{
    timespec now {};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

void note()
{
    // Reading the flag also clears it, so a drawn frame is left out and the next one counts again.
    if (s_frames && !std::exchange(s_isDrawn, false)) {
        std::string place = Scenes::CurrentName();
        if (const auto popups = Scenes::FindComponents<Morvek::AbstractPopup>(); !popups.empty())
            place += "/" + popups.back()->GetGameObject().Name();
        s_frames->push_back({processorSeconds() - s_begin, std::move(place)});
    }
    // Read anew after the bookkeeping, so that finding the popups isn't charged to the next frame.
    s_begin = processorSeconds();
}

[[maybe_unused]] const bool s_isSystem = FrameLoop::AddSystem(FrameLoop::Step::Input, note);

// Needs a living watch and at least one recorded frame.
const Frame& worst() { return *std::ranges::max_element(*s_frames, {}, &Frame::seconds); }

}

FrameWatch::FrameWatch()
{
    s_frames = new std::vector<Frame>;
    s_begin = processorSeconds(); // what was prepared before is no part of a frame
}

FrameWatch::~FrameWatch()
{
    if (std::getenv("LONGEST_FRAMES")) {
        std::ranges::sort(*s_frames, std::greater(), &Frame::seconds);
        for (size_t i = 0; i < std::min<size_t>(s_frames->size(), 12); ++i)
            std::fprintf(stderr, "%.1f ms %s\n", (*s_frames)[i].seconds * 1000, (*s_frames)[i].place.c_str());
    }
    // The null pointer makes note stop recording.
    delete std::exchange(s_frames, nullptr);
}

double FrameWatch::WorstSeconds() const { return worst().seconds; }
std::string FrameWatch::WorstPlace() const { return worst().place; }
