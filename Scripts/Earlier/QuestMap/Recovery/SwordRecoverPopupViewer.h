/*
 * Declares the popup component that offers recovery items and applies the chosen one. Its owner
 * calls Initialize once, then ShowPopup for each opening, and listens to CloseObservable, which
 * sends after the window has been hidden. The private tasks answer the buttons, and all of them
 * work on the arguments and the item chosen during the current opening.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupArguments.h"

namespace Engine {
class Button;
class Text;
class ToggleGroup;
}

namespace Morvek {

class PopupUseItem;
class SwordRecoverPopupItem;
class SwordRecoverPopupMember;
class SwordRecoverPopupParty;
class VisibleAnimator;

// Food and salve on the earlier map, for one sword or for the party. SwordRecoverPopupManager opens it. View:
// Effects/SwordRecovery/SwordRecoverPopup.
class SwordRecoverPopupViewer final : public Component {
    COMPONENT(SwordRecoverPopupViewer, Component)
public:
    Task<> Initialize(CancellationToken inToken); // once; it stays hidden
    Task<> ShowPopup(Shared<SwordRecoverPopupArguments> inArguments, CancellationToken inToken);
    const Observable<Unit>& CloseObservable() const { return m_closeSubject; }

private:
    Task<> initializeItemList(CancellationToken inToken);
    void chooseItem(const Ref<SwordRecoverPopupItem>& inItem);
    void showItem();
    void updateConfirmItem();
    Task<> executeAllRecover(CancellationToken inToken);
    Task<> executeSingleRecover(Ref<SwordRecoverPopupMember> inMember, CancellationToken inToken);
    Task<> executeSwordRecover(int inTargetId, CancellationToken inToken);
    // Takes either recovery reply, on the map or off it, and is defined in the source file because
    // only that file calls it.
    void book(const auto& inReply) const;
    Task<> close(CancellationToken inToken);

    Ref<SwordRecoverPopupParty> m_partyClass;
    Ref<PopupUseItem> m_itemConfirmClass;
    Ref<GameObject> m_itemsGround;
    Ref<ToggleGroup> m_itemListParentToggleGroup;
    Ref<SwordRecoverPopupItem> m_itemClassPrefab;
    Ref<Button> m_popupCloseBtn;
    Ref<Text> m_noItemWarningText, m_foodText;
    Ref<VisibleAnimator> m_window;

    Shared<SwordRecoverPopupArguments> m_arguments;
    std::vector<Ref<SwordRecoverPopupItem>> m_itemList;
    // Null while the list is being rebuilt and when there are no items; otherwise one of
    // m_itemList.
    Ref<SwordRecoverPopupItem> m_selectedItem;
    Subject<> m_closeSubject;
};

}
