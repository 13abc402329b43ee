/*
 * Gives the phone a back and a front camera whose pictures are paintings chosen by the device's
 * clock. Each lens works out the painting's name at every look and reads the picture again only
 * when that name has changed. The back camera depends on month and hour, the front one on the hour
 * alone.
 */
#include "Scripts/Base/Device/PaintedCameras.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Device/DeviceClock.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Sprite.h"

namespace Morvek {

namespace {

std::string seasonOf(int inMonth)
{
    constexpr const char* SEASONS[] {"Winter", "Spring", "Summer", "Autumn"};
    // The remainder puts December before January: 12 and 2 give 0, Winter; 3 gives 1, Spring; 11
    // gives 3, Autumn.
    return SEASONS[inMonth % 12 / 3];
}

// By the hours of the walk.
std::string timeOf(int inHour) { return inHour < 5 || inHour >= 19 ? "Night" : inHour < 16 ? "Day" : "Evening"; }

Lens lensBefore(const std::string& inName, bool inIsFacingOwner, std::function<std::string(DateTimeParts)> inPainting)
{
    // Held by a shared pointer, so that copies of the look function share one remembered picture.
    struct Seen {
        std::string painting;
        Picture picture;
    };
    return {.name = inName,
            .isFacingOwner = inIsFacingOwner,
            .look =
                [seen = std::make_shared<Seen>(), paintingAt = std::move(inPainting)] {
                    const std::string painting = paintingAt(DateTimeParts(DeviceNow()));
                    // The remembered name starts empty, which no painting's name is, so the first
                    // look always reads.
                    if (std::exchange(seen->painting, painting) != painting)
                        seen->picture = Resources::Load<Sprite>("Phone/" + painting)->GetTexture()->Read();
                    return seen->picture;
                },
            .isBeforePainting = true};
}

}

void PaintedCameras::GiveToPhone()
{
    // In July at 16 o'clock this gives "SummerEvening", and the study "StudyEvening".
    const auto garden = [](const DateTimeParts& inNow) { return seasonOf(inNow.month) + timeOf(inNow.hour); };
    const auto study = [](const DateTimeParts& inNow) { return "Study" + timeOf(inNow.hour); };
    Phone::Current().cameras = {lensBefore("BackCamera", false, garden), lensBefore("FrontCamera", true, study)};
}

}
