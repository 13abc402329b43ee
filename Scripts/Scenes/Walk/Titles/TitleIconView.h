#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
}

namespace Morvek {

class MorvekText;
class VisibleAnimator;

// One title in a row of them. One that isn't earned shows another picture, and can't be chosen.
class TitleIconView final : public Component {
    COMPONENT(TitleIconView, Component)
public:
    const Observable<Unit>& ClickObservable() const;
    void SetActive(bool inIsActive);
    void SetData(bool inIsGet, Ref<Sprite> inTitle, const std::string& inCondition);
    void Select(bool inIsSelected);

private:
    Ref<Image> m_titleImage;
    Ref<Image> m_noGetImage;
    Ref<Button> m_iconButton;
    Ref<MorvekText> m_conditionText;
    Ref<VisibleAnimator> m_selectAnimator;
};

}
