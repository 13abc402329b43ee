#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

// Soldiers march across the screen as a party sets out. View: Quest/QuestStartAnimation.
class QuestStartAnimation final : public Component {
    COMPONENT(QuestStartAnimation, Component)
public:
    struct SpriteArray {
        std::vector<Ref<Sprite>> Sprites;

        RECORD(SpriteArray, Sprites)
    };

    // Gives each row of soldiers one of the sets of pictures, by chance, and sounds the start.
    void Initialize();
    Task<> WaitForAnimationComplete(CancellationToken inToken);

private:
    std::vector<Ref<GameObject>> m_soldierImageArray; // rows, each with as many images as a set has pictures
    std::vector<SpriteArray> m_soldierSpritesArray;
    Ref<AudioClip> m_startSe;
};

}
