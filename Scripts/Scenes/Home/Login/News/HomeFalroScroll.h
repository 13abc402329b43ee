#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
class Button;
class Image;
}

namespace Morvek {

class ListScroll;

// Notice pictures to swipe through, any number of them on three images. View: Banner/NoticeViewer.
class HomeFalroScroll final : public Component {
    COMPONENT(HomeFalroScroll, Component)
public:
    // Once. The callback may be empty.
    void InitializeScroll(std::vector<Ref<Sprite>> inNotices, std::function<void()> inOnClose,
                          Ref<AudioClip> inSwipeSe);

private:
    void updatePageNumber();

    Ref<ListScroll> m_scrollClass;
    std::vector<Ref<Image>> m_scrollNodeImageArray; // the previous page, the present one, the next
    Ref<GameObject> m_arrowLeft;
    Ref<GameObject> m_arrowRight;
    Ref<Button> m_closeButton;

    std::vector<Ref<Sprite>> m_noticeSpriteList;
    Ref<AudioClip> m_swipeSe;
};

}
