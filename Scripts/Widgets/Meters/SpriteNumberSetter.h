#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

// The pictures of the ten digits in one style.
class SpriteNumberList final : public Component {
    COMPONENT(SpriteNumberList, Component)
public:
    Ref<Sprite> GetSpriteNumber(int inDigit) const; // none for what is no digit

private:
    std::vector<Ref<Sprite>> m_spriteNumberArray;
};

// A number from 0 upwards in a row of pictures. Views: Controls/GoldNumber, Controls/InkNumber.
class SpriteNumberSetter final : public Component {
    COMPONENT(SpriteNumberSetter, Component)
public:
    // Of a number that is too long, the first digits are shown.
    void SetNum(int inNum);
    // Counts from the start to the finish within so many seconds.
    Task<> SetPointAnimation(float inAnimationTime, int inFinishPoint, int inStartPoint, CancellationToken inToken);

    const Ref<SpriteNumberList>& GetSpriteNumberList() const { return m_spriteNumberList; }
    void SetSpriteNumberList(Ref<SpriteNumberList> inList) { m_spriteNumberList = inList; }

protected:
    void awake() override { show(); }

private:
    void show();

    std::vector<Ref<Image>> m_imageArray; // from the left
    Ref<SpriteNumberList> m_spriteNumberList;
    std::string m_digits; // none until a number is set
};

}
