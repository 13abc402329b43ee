#pragma once

#include "Scripts/Earlier/Formation/ReplaceablePartyScrollController.h"
#include "Scripts/Earlier/QuestTop/Party/PartyStatusCheckers.h"
#include "Scripts/Player/Sortie/PartyHelper.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class QuestTopPartyPageType;
class SwordPartyStatusViewController;
struct PageDataParty;

// The party panel of the earlier quest top and of the raid's. It slides in over the screen, shows a party on each page,
// and asks the checker that it was shown with whether that party may set out. View: UI/Quest/SortieParties.
class QuestTopPartyScrollController : public ReplaceablePartyScrollController {
    COMPONENT(QuestTopPartyScrollController, ReplaceablePartyScrollController)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    void InitializePageViewer() override; // on the party that was chosen last
    void InitStatus() override;

    void Show(Shared<IPartyStatusCheckable> inPartyStatusChecker);
    void Hide(); // going back does so, too
    bool IsShown() const { return m_isShown; }
    virtual PartyHelper::Outing Outing() const { return PartyHelper::Outing::EarlierSortie; }
    void HideFlickArrow() { UpdateArrowStatus(false); }

    const ObservableValue<bool>& IsSelectPartySally() const { return m_isSelectPartySally; } // the shown party may go
    const Observable<Unit>& OnUpdatePageObservable() const { return m_updatePageSubject; }
    const Observable<Unit>& PartyViewScrollOnCompleteObservable() const { return m_scrollCompleteSubject; }

private:
    bool m_canUseDragAndDrop() const override { return true; }

    void updateParty();
    void checkParty();
    void showTabs();
    QuestTopPartyPageType& page(int inSlot) const;
    Task<> slide(bool inIsIn, CancellationToken inToken);

    Ref<RectTransform> m_formationWrapperRT;
    Ref<GameObject> m_formationBgGO;
    Ref<SwordPartyStatusViewController> m_swordPartyStatusViewController;
    Ref<Button> m_statusChangeBtn;
    Ref<Text> m_statusWarningText;

    float m_partyViewDistance = 0; // from the place where it waits
    bool m_isShown = false;
    int m_backActionId = 0;
    Shared<IPartyStatusCheckable> m_partyStatusChecker;
    ObservableValue<bool> m_isSelectPartySally;
    Subject<> m_updatePageSubject, m_scrollCompleteSubject;
};

}
