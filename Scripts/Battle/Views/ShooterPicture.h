#pragma once

#include "Engine/UI/Image.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Those who shoot in a volley. One view serves all battles: a rival's are people, those of a sortie shadows.
class ShooterPicture final : public Image {
    COMPONENT(ShooterPicture, Image)

public:
    ShooterPicture() { m_isCatchingTouches = false; }

protected:
    void awake() override;

private:
    OptionalRef<Sprite> m_sparringSprite; // in place of the usual one
};

}
