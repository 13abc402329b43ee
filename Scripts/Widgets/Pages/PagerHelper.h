#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

// One button of a number bar: a page's number or dot, or an arrow to another page.
class PagerHelper final : public Component {
    COMPONENT(PagerHelper, Component)
public:
    int CurrentPageId = 0; // the page that it stands for

    void Initialize(std::function<void()> inOnClick);
    // From now on it is a dot, without a number.
    void UpdateTemplate(Ref<Sprite> inNormal, Ref<Sprite> inHighlight, Ref<Sprite> inDisabled);
    void SetCurrentSelectedRoundObject(bool inIsSelected);
    void SetText(int inPageId, Color inColor); // people count from 1

    bool ButtonIntaractable() const;
    void SetButtonInterractable(bool inIsInteractable);
    bool ButtonActive() const;
    void SetButtonActive(bool inIsActive);

private:
    Ref<Button> m_pageButton;
    Ref<Image> m_pageImage;
    OptionalRef<Text> m_pageText;
    Ref<Sprite> m_storeNormalSprite;
    Ref<Sprite> m_storePressedSprite;
};

// A page's number by itself, in one look for the present page and another for the rest.
class PagerParam final : public Component {
    COMPONENT(PagerParam, Component)
public:
    void SetNumber(const std::string& inNumber);
    void ActiveChenge(bool inIsActive);

private:
    Ref<GameObject> m_activeObj;
    Ref<Text> m_activeText;
    Ref<GameObject> m_noActiveObj;
    Ref<Text> m_noActiveText;
};

}
