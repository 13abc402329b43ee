/*
 * Runs the look of the title: hands button clicks on as streams, swaps pictures and texts, and
 * moves, fades and locks the interface. Two tweens do the moving: m_menuTween slides the upper and
 * lower menu in, and m_titleUITween fades the group that holds the interface. Touches depend on
 * two flags, one set by the caller and one by the tweens; applyTouchRule joins them, so a change
 * to either has to be followed by a call to it. awake has to note the menus' resting places before
 * ResetUIPosition moves them away.
 */
#include "Scripts/Scenes/Loading/LoadingSceneView.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"

namespace Morvek {

using Constants = LoadingSceneConstants;

VIEW(LoadingSceneView, m_downloadButton, m_homeButton, m_portraitButton, m_walkButton, m_twitterButton, m_youtubeButton,
     m_lineButton, m_informationButton, m_settingButton, m_kneelSkipGO, m_kneelSkipToggle, m_switchTitleUIActiveButton,
     m_menuSignGO, m_skipVoiceButton, m_eventBgImage, m_titleLogoImage, m_copyRightText, m_uiCanvasGroup, m_gameStartGO,
     m_downloadGO, m_topUIRT, m_bottomUIRT, m_topUICanvasGroup, m_bottomUICanvasGroup, m_spMenuButton, m_background,
     m_decorationsGO, m_flowerGO, m_kadomatsuGO, m_kadomatsuImageList, m_bannerImage, m_bannerButton)

namespace {

// Changes y alone, so a menu keeps the x it was given in the view.
void placeVertically(RectTransform& inRect, float inPosition)
{
    inRect.SetAnchoredPosition({inRect.AnchoredPosition().x, inPosition});
}

}

void LoadingSceneView::awake()
{
    // Read before ResetUIPosition shifts the menus; read later, the start position would pass for
    // the goal and ShowUIPosition would have nowhere to slide to.
    m_topPosition = m_topUIRT->AnchoredPosition().y;
    m_bottomPosition = m_bottomUIRT->AnchoredPosition().y;
}

const Observable<Unit>& LoadingSceneView::OnClickDownloadButton() const { return m_downloadButton->Clicked(); }
const Observable<Unit>& LoadingSceneView::OnClickHomeButton() const { return m_homeButton->Clicked(); }
const Observable<Unit>& LoadingSceneView::OnClickPortraitButton() const { return m_portraitButton->Clicked(); }
const Observable<Unit>& LoadingSceneView::OnClickWalkButton() const { return m_walkButton->Clicked(); }
const Observable<Unit>& LoadingSceneView::OnClickTwitterButton() const { return m_twitterButton->Clicked(); }
const Observable<Unit>& LoadingSceneView::OnClickYoutubeButton() const { return m_youtubeButton->Clicked(); }
const Observable<Unit>& LoadingSceneView::OnClickLineButton() const { return m_lineButton->Clicked(); }
const Observable<Unit>& LoadingSceneView::OnClickInformationButton() const { return m_informationButton->Clicked(); }
const Observable<Unit>& LoadingSceneView::OnClickSettingButton() const { return m_settingButton->Clicked(); }
const Observable<Unit>& LoadingSceneView::OnClickSwitchUIButton() const
{
    return m_switchTitleUIActiveButton->Clicked();
}
const Observable<Unit>& LoadingSceneView::OnClickSkipVoiceButton() const { return m_skipVoiceButton->Clicked(); }
const Observable<Unit>& LoadingSceneView::OnClickBannerButton() const { return m_bannerButton->Clicked(); }
const Observable<bool>& LoadingSceneView::KneelSkipToggleObservable() const { return m_kneelSkipToggle->Changed(); }

void LoadingSceneView::SetTitleLogo(Ref<Sprite> inSprite) { m_titleLogoImage->SetSprite(inSprite); }
void LoadingSceneView::SetCopyRightText(const std::string& inText) { m_copyRightText->SetText(inText); }

void LoadingSceneView::SetEventBg(Ref<Sprite> inSprite)
{
    m_eventBgImage->SetSprite(inSprite);
    m_eventBgImage->GetGameObject().SetActive(true);
}

void LoadingSceneView::SetKadomatsuSprite(Ref<Sprite> inSprite)
{
    for (const Ref<Image>& image : m_kadomatsuImageList)
        image->SetSprite(inSprite);
}

void LoadingSceneView::SetFlowerOrKadomatsu(bool inIsNewYear)
{
    // Both take the same flag, one of them negated, so exactly one of the two decorations is on
    // after each call.
    m_kadomatsuGO->SetActive(inIsNewYear);
    m_flowerGO->SetActive(!inIsNewYear);
}

void LoadingSceneView::SetBannerButton(Ref<Sprite> inSprite)
{
    m_bannerButton->GetGameObject().SetActive(bool(inSprite));
    m_bannerImage->SetSprite(inSprite);
}

void LoadingSceneView::SetSwitchTitleUiButtonActive(bool inIsActive)
{
    m_switchTitleUIActiveButton->GetGameObject().SetActive(inIsActive);
}
void LoadingSceneView::ShowMenuSign() { m_menuSignGO->SetActive(true); }
void LoadingSceneView::SetSkipButtonActive(bool inIsActive)
{
    m_skipVoiceButton->GetGameObject().SetActive(inIsActive);
}
void LoadingSceneView::SetkneelSkipActive(bool inIsActive) { m_kneelSkipGO->SetActive(inIsActive); }
void LoadingSceneView::SetBacgroundActive(bool inIsActive) { m_background->SetActive(inIsActive); }
void LoadingSceneView::SetDecorationsActive(bool inIsActive) { m_decorationsGO->SetActive(inIsActive); }
void LoadingSceneView::SetkneelSkipToggleIsOn(bool inIsOn) { m_kneelSkipToggle->SetOn(inIsOn); }

void LoadingSceneView::ChangeMenuDisplay(DeviceType inDeviceType)
{
    // Whatever isn't WebGL counts as mobile; on WebGL these five buttons are gone.
    const bool isMobile = inDeviceType != DeviceType::PlatformWebGL;
    for (const Ref<Button>& button :
         {m_twitterButton, m_youtubeButton, m_lineButton, m_informationButton, m_walkButton})
        button->GetGameObject().SetActive(isMobile);
    // Needs all three: a mobile device, the tutorial done up to Summary, and a registered castle
    // name. On WebGL the check ends at the first, without asking the tutorial or the player. The
    // answer is taken at the time of the call, so a later change of the player's state shows only
    // after another call.
    m_spMenuButton->SetActive(isMobile && Tutorial::IsCompletedTo(Tutorial::Step::Summary)
                              && PlayerData::Current().IsCastleNameRegistered());
}

void LoadingSceneView::ChangeStartMenu(MenuType inMenuType)
{
    m_gameStartGO->SetActive(inMenuType == MenuType::GameStart);
    m_downloadGO->SetActive(inMenuType == MenuType::Download);
}

// ---- The menus.

void LoadingSceneView::ResetUIPosition()
{
    // A slide still under way would go on moving the menus after they are placed below, so it is
    // killed first. Its lock on touches is lifted here by hand. Without a running slide the flag
    // stays as it is, for instance set after a finished fade-out.
    if (m_menuTween && m_menuTween->IsActive()) {
        m_menuTween->Kill();
        m_isUiVisibleTransitioning = false;
    }
    placeVertically(*m_topUIRT, Constants::TOP_UI_START_POS);
    placeVertically(*m_bottomUIRT, Constants::BOTTOM_UI_START_POS);
    m_topUICanvasGroup->SetAlpha(0);
    m_bottomUICanvasGroup->SetAlpha(0);
    applyTouchRule();
}

void LoadingSceneView::ShowUIPosition()
{
    constexpr float SECONDS = Constants::UI_TWEEN_TIME;
    // Locks touches while the menus are on the move; the OnComplete below unlocks them.
    setTransitioning(true);
    const Shared<Sequence> slide = Tweens::MakeSequence();
    // The first move is appended and the rest joined to it, so both menus slide and fade in
    // together over the same time.
    slide->Append(Tweens::MoveAnchoredY(*m_topUIRT, m_topPosition, SECONDS)->SetEase(Ease::OutCirc))
        ->Join(Tweens::MoveAnchoredY(*m_bottomUIRT, m_bottomPosition, SECONDS)->SetEase(Ease::OutCirc))
        ->Join(Tweens::Fade(*m_topUICanvasGroup, 1, SECONDS))
        ->Join(Tweens::Fade(*m_bottomUICanvasGroup, 1, SECONDS));
    slide->SetTarget(this)->OnComplete([this] { setTransitioning(false); });
    m_menuTween = slide;
}

// ---- The interface as a whole.

void LoadingSceneView::SetUiAlpha(float inAlpha)
{
    m_uiCanvasGroup->SetAlpha(inAlpha);
    m_uiCanvasGroup->GetGameObject().SetActive(inAlpha > 0); // or menus that slide in unseen would take touches
}

void LoadingSceneView::FadeInUI(float inSeconds)
{
    m_menuSignGO->SetActive(false);
    const Shared<Sequence> tween = Tweens::MakeSequence();
    // A finished fade-out leaves the object inactive, so it has to be switched on before the alpha
    // rises, or the fade would run unseen.
    tween->AppendCallback([this] { m_uiCanvasGroup->GetGameObject().SetActive(true); })
        ->Append(Tweens::Fade(*m_uiCanvasGroup, 1, inSeconds));
    startTitleUITween(tween);
}

void LoadingSceneView::FadeOutUI(float inSeconds)
{
    const Shared<Sequence> tween = Tweens::MakeSequence();
    // The callback comes after the fade in the sequence, so the object vanishes only once alpha
    // has reached 0. The lock set here holds until the next fade or menu slide lifts it.
    tween->Append(Tweens::Fade(*m_uiCanvasGroup, 0, inSeconds))->AppendCallback([this] {
        m_uiCanvasGroup->GetGameObject().SetActive(false);
        setTransitioning(true); // what can't be seen can't be touched
    });
    startTitleUITween(tween);
}

void LoadingSceneView::startTitleUITween(Shared<Sequence> inTween)
{
    // Two fades at once would pull the same alpha in different directions, so the older one goes
    // first. Clearing the flag then undoes the lock of an earlier fade-out: with
    // m_isMainUiClickable true, touches work again as soon as a fade-in starts, not at its end.
    if (m_titleUITween)
        m_titleUITween->Kill();
    setTransitioning(false);
    inTween->SetTarget(this);
    m_titleUITween = inTween;
}

// False before the first fade, and blind to the menu slide, which is kept in m_menuTween.
bool LoadingSceneView::TitleUITweenPlaying() const { return m_titleUITween && m_titleUITween->IsPlaying(); }

void LoadingSceneView::SetMainUIClickable(bool inIsClickable)
{
    m_isMainUiClickable = inIsClickable;
    applyTouchRule();
}

void LoadingSceneView::setTransitioning(bool inIsTransitioning)
{
    m_isUiVisibleTransitioning = inIsTransitioning;
    applyTouchRule();
}

void LoadingSceneView::applyTouchRule()
{
    // True means that the group takes touches. Clickable and not in transition gives true;
    // clickable during a slide gives false, and so does a caller's lock at rest. The null check
    // lets onEnable and onDisable call this without a group.
    if (m_uiCanvasGroup)
        m_uiCanvasGroup->SetBlockingTouches(m_isMainUiClickable && !m_isUiVisibleTransitioning);
}

void LoadingSceneView::HideAllUI()
{
    // Switches off at once, without a fade. The alpha and both touch flags stay as they were.
    m_uiCanvasGroup->GetGameObject().SetActive(false);
    SetSkipButtonActive(false);
    SetSwitchTitleUiButtonActive(false);
}

}
