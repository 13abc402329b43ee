#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class RectTransform;
class Sprite;
class Text;
}

namespace Morvek {

class MemberStatusList;
enum class Recovered;

// The menu that an event's map shows between two steps: the party, the board's picture, and the ways on, home and to
// the recovery. It asks before somebody badly hurt goes on, and before the way home; what a choice does, the map
// decides. ReturnSystem makes one: GetNewForwardMenu. Its view: MapParts/ForwardMenu.
class ForwardMenu final : public Component {
    COMPONENT(ForwardMenu, Component)
public:
    // Heights of the buttons, for Show.
    static constexpr float CENTER_POSITION = 0;
    static constexpr float UNDER_POSITION = -46;
    static constexpr float TREASURE_UNDER_POSITION = -55;

    void Initialize(); // once, before the first Show

    // Done when it has slid in. Without a height, the buttons stand where the view has them.
    Task<> Show(std::optional<float> inPositionY, CancellationToken inToken);
    const Observable<Unit>& ForwardSubject() const { return m_forwardSubject; } // when it has slid out, if it does
    const Observable<Unit>& ReturnSubject() const { return m_returnSubject; }
    const Observable<Unit>& RecoverSubject() const { return m_recoverSubject; }

    bool isScrollOut = true;   // before the party goes on; else the map hides the menu, and what it borrows fades in
    std::string ReturnWarning; // what the question before the way home adds

    // ---- What it shows.
    void UpdatePartyStatus(); // somebody has recovered
    void SetScreenshot(Ref<Sprite> inScreenshot);
    void SetMenuBG(Ref<Sprite> inBackground);
    void SetOsakaContinueButtonText();

    // ---- Panels of an event.
    GameObject& InstantiateMenuContentGo(GameObject& inPrefab); // a copy beside the buttons
    // From the map, until the menu is hidden, or ReturnUI. isScrollOut must be set by then. What lies along the lower
    // edge needs so much room there.
    void BorrowUI(GameObject& inPanel, float inRoomBelow = 0);
    void ReturnUI();

    // The members as the store has them by now, after a recovery. Any press of a button ends the effects at once.
    Task<> PlayRecoverEffect(Recovered inWhat, CancellationToken inToken);

private:
    struct BorrowedPanel {
        Ref<GameObject> panel, parent;
        int siblingIndex = 0;
    };

    void SetInteractable(bool inIsInteractable);
    void hideContents();
    Task<> slideColumns(bool inIsShown, CancellationToken inToken);
    Task<> onForward(CancellationToken inToken);
    Task<> onReturn(CancellationToken inToken);
    void onPartyRecover();
    Task<bool> confirmInjury(CancellationToken inToken);
    void skipRecoverAnimation() { m_recovering.Cancel(); }

    Ref<RectTransform> m_columnsRT, m_menuContentRT, m_forwardContentRT, m_partyContentRT;
    Ref<Button> m_continueButton, m_partyRecoverButton, m_returnButton;
    Ref<Text> m_continueButtonText;
    Ref<MemberStatusList> m_members;
    Ref<GameObject> m_overwrapUIHolder;
    Ref<CanvasGroup> m_fadeUIHolderCG, m_blackLayerCG;
    Ref<GameObject> m_screenShotParentGO;
    Ref<Image> m_screenShotImg, m_menuBgImage;
    float m_fadeEffectTime = 0.25f;
    float m_menuContentsHidePos = 0, m_menuContentsShowPos = 0;
    float m_partyContentsHidePos = 0, m_partyContentsShowPos = 0;

    float m_initMenuButtonYPosition = 0;
    bool m_isFirstInjuryAdv = true;
    std::vector<BorrowedPanel> m_borrowed;
    CancellationSource m_recovering;
    Subject<> m_forwardSubject, m_returnSubject, m_recoverSubject;
};

}
