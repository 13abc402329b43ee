#include "Bench/OwnSecondsOfDrawing.h"

#include "Bench/SecondsOf.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Renderer.h"

using namespace Engine;

namespace {

bool s_isMeasured = false;
double s_ownSeconds = 0;

// Bench/ is linked before Engine/, so this drawer comes first and meets whatever has changed since the last picture.
[[maybe_unused]] const bool s_isAdded = Screen::AddDrawer([](Painter& painter) {
    if (!s_isMeasured)
        return;
    std::vector<const Camera*> cameras {nullptr}; // none draws what needs none
    for (const auto& camera : Scenes::FindComponents<Camera>())
        cameras.push_back(&*camera);
    const double deviceBefore = painter.GetCounts().deviceSeconds;
    const double whole = ProcessorSecondsOf([&] {
        for (const Camera* camera : cameras) {
            for (Renderer* renderer : Renderer::SortedFor(camera))
                renderer->DrawTo(painter);
        }
    });
    s_ownSeconds = whole - (painter.GetCounts().deviceSeconds - deviceBefore);
});

}

double OwnSecondsOfDrawing()
{
    s_isMeasured = true;
    Screen::Capture();
    s_isMeasured = false;
    return s_ownSeconds;
}
