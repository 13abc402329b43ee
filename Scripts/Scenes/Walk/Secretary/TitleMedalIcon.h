#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekButton;

// A title's picture that opens its details: a medal of the secretary, or a badge on the mission board.
class TitleMedalIcon final : public Component {
    COMPONENT(TitleMedalIcon, Component)
public:
    const Observable<Unit>& SelectObservable() const;
    void SetSprite(Ref<Sprite> inSprite);
    void SetActive(bool inIsActive);

private:
    Ref<Image> m_medalImage;
    Ref<MorvekButton> m_button;
};

}
