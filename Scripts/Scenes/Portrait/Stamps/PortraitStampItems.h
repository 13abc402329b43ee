#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Widgets/Lists/BaseScrollView.h"

namespace Engine {
class Button;
class Image;
class Sprite;
}

namespace Morvek {

// A tab of the stamps' drawer.
class PortraitCategoryItem final : public BaseScrollItem {
    COMPONENT(PortraitCategoryItem, BaseScrollItem)
public:
    void InitializeCategory(int inCategoryId, Ref<Sprite> inSprite);
    void SetAvailable(int inCategoryId); // highlighted when it is its own
    const Observable<int>& OnButtonPressObservable() const { return m_onButtonPressSubject; }

private:
    Ref<Image> m_image;
    Ref<Image> m_greenImage;
    Ref<Button> m_button;
    int m_currentCategoryId = 0;
    Subject<int> m_onButtonPressSubject;
};

// A stamp in the drawer.
class PortraitStampItem final : public BaseScrollItem {
    COMPONENT(PortraitStampItem, BaseScrollItem)
public:
    void InitializeStamp(Ref<Sprite> inSprite, bool inIsPin, std::function<void()> inOnPressed);

private:
    Ref<Image> m_image;
    Ref<GameObject> m_pin;
    Ref<Image> m_pinFace;
    Ref<Button> m_button;
};

// The stamps of one tab.
class PortraitStampScrollView final : public BaseScrollView {
    COMPONENT(PortraitStampScrollView, BaseScrollView)
public:
    // The drawer has another height.
    void UpdateHeight() { onValueChangedScrollRect(); }
};

}
