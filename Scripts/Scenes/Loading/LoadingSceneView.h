/*
 * Declares the surface through which the title's pictures, menus and fades are steered. Callers
 * subscribe to the streams and push state in through the setters; the view itself decides nothing
 * about what a click leads to. The menus are first put at their start with ResetUIPosition and
 * then slid in with ShowUIPosition, while SetUiAlpha and the two fades act on the interface as a
 * whole.
 */
#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Loading/LoadingSceneConstants.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class Sprite;
class Text;
class Toggle;
}

namespace Morvek {

// All that is seen of the title. The interface lies above the background and the opening movie; its two menus slide in
// from above and below.
class LoadingSceneView final : public Component {
    COMPONENT(LoadingSceneView, Component)
public:
    using MenuType = LoadingSceneConstants::MenuType;
    using DeviceType = LoadingSceneConstants::DeviceType;

    const Observable<Unit>& OnClickDownloadButton() const;
    const Observable<Unit>& OnClickHomeButton() const;
    const Observable<Unit>& OnClickPortraitButton() const;
    const Observable<Unit>& OnClickWalkButton() const;
    const Observable<Unit>& OnClickTwitterButton() const;
    const Observable<Unit>& OnClickYoutubeButton() const;
    const Observable<Unit>& OnClickLineButton() const;
    const Observable<Unit>& OnClickInformationButton() const;
    const Observable<Unit>& OnClickSettingButton() const;
    const Observable<Unit>& OnClickSwitchUIButton() const;
    const Observable<Unit>& OnClickSkipVoiceButton() const;
    const Observable<Unit>& OnClickBannerButton() const;
    // Carries the new state of the toggle, unlike the button streams, which only tell that a click
    // happened.
    const Observable<bool>& KneelSkipToggleObservable() const;

    void SetTitleLogo(Ref<Sprite> inSprite);
    void SetCopyRightText(const std::string& inText);
    void SetEventBg(Ref<Sprite> inSprite);
    void SetKadomatsuSprite(Ref<Sprite> inSprite);
    void SetFlowerOrKadomatsu(bool inIsNewYear);
    void SetBannerButton(Ref<Sprite> inSprite); // gone without a picture

    void SetSwitchTitleUiButtonActive(bool inIsActive);
    void ShowMenuSign(); // that a touch brings the interface, until it comes
    void SetSkipButtonActive(bool inIsActive);
    void SetkneelSkipActive(bool inIsActive);
    void SetBacgroundActive(bool inIsActive);
    void SetDecorationsActive(bool inIsActive);
    void SetkneelSkipToggleIsOn(bool inIsOn);

    // Has to be called again when the tutorial or the castle name has moved on, since it looks at
    // them only once per call.
    void ChangeMenuDisplay(DeviceType inDeviceType);
    // A type other than GameStart or Download hides both start menus.
    void ChangeStartMenu(MenuType inMenuType);

    // Of the upper and the lower menu.
    void ResetUIPosition();
    // Slides from wherever the menus are now to the places noted in awake, so ResetUIPosition
    // belongs before it.
    void ShowUIPosition();

    // Sets the alpha without a tween; 0 also switches the object off, 0.1 leaves it on.
    void SetUiAlpha(float inAlpha);
    // Replaces a running fade, as FadeOutUI does.
    void FadeInUI(float inSeconds);
    void FadeOutUI(float inSeconds);
    bool TitleUITweenPlaying() const;
    // The wish is kept, so true given during a menu slide takes effect when the slide is over.
    void SetMainUIClickable(bool inIsClickable);
    void HideAllUI();

protected:
    void awake() override;
    // The touch rule is set anew on both changes, so the group matches the flags.
    void onEnable() override { applyTouchRule(); }
    void onDisable() override { applyTouchRule(); }

private:
    void applyTouchRule();
    void setTransitioning(bool inIsTransitioning);
    // Every fade of the interface has to start through this, so that only one is kept at a time.
    void startTitleUITween(Shared<Sequence> inTween);

    Ref<Button> m_downloadButton;
    Ref<Button> m_homeButton;
    Ref<Button> m_portraitButton;
    Ref<Button> m_walkButton;
    Ref<Button> m_twitterButton;
    Ref<Button> m_youtubeButton;
    Ref<Button> m_lineButton;
    Ref<Button> m_informationButton;
    Ref<Button> m_settingButton;
    Ref<GameObject> m_kneelSkipGO;
    Ref<Toggle> m_kneelSkipToggle;
    Ref<Button> m_switchTitleUIActiveButton;
    Ref<GameObject> m_menuSignGO;
    Ref<Button> m_skipVoiceButton;
    Ref<Image> m_eventBgImage;
    Ref<Image> m_titleLogoImage;
    Ref<Text> m_copyRightText;
    // Holds the alpha of the interface and the switch for its touches.
    Ref<CanvasGroup> m_uiCanvasGroup;
    Ref<GameObject> m_gameStartGO;
    Ref<GameObject> m_downloadGO;
    Ref<RectTransform> m_topUIRT;
    Ref<RectTransform> m_bottomUIRT;
    Ref<CanvasGroup> m_topUICanvasGroup;
    Ref<CanvasGroup> m_bottomUICanvasGroup;
    Ref<GameObject> m_spMenuButton; // there once the tutorial is over
    Ref<GameObject> m_background;
    Ref<GameObject> m_decorationsGO;
    Ref<GameObject> m_flowerGO;
    Ref<GameObject> m_kadomatsuGO;
    // All of them get the same sprite.
    std::vector<Ref<Image>> m_kadomatsuImageList;
    Ref<Image> m_bannerImage;
    Ref<Button> m_bannerButton;

    float m_topPosition = 0, m_bottomPosition = 0; // where the menus lie in the view
    Shared<Tween> m_titleUITween;                  // the last fade of the whole interface
    // The last slide of the two menus; ResetUIPosition kills it if it is still active.
    Shared<Tween> m_menuTween;
    // Changed only by SetMainUIClickable; no tween touches it.
    bool m_isMainUiClickable = true;
    // True during a menu slide and after a finished fade-out; the start of a fade clears it.
    bool m_isUiVisibleTransitioning = false;
};

}
