#include "Scripts/Base/Device/PaintedCameras.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Sprite.h"

namespace Morvek {

namespace {

Lens lensBefore(const std::string& inPainting, bool inIsFacingOwner)
{
    const auto seen = std::make_shared<std::optional<Picture>>(); // few players ever look
    return {.name = inPainting,
            .isFacingOwner = inIsFacingOwner,
            .look =
                [=] {
                    if (!*seen)
                        *seen = Resources::Load<Sprite>("Phone/" + inPainting)->GetTexture()->Read();
                    return **seen;
                },
            .isBeforePainting = true};
}

}

void PaintedCameras::GiveToPhone()
{
    Phone::Current().cameras = {lensBefore("BackCamera", false), lensBefore("FrontCamera", true)};
}

}
