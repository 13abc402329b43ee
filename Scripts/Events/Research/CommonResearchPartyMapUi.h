#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Events/Research/ResearchCommonPopup.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Scenes/Events/QuestMap/AbstractEventMapUI.h"

namespace Engine {
class Button;
}

namespace Morvek {

class Asset;
class BattleSwordHelper;
class DestroySwordIcon;
class HexagonButton;
class MorvekOrientationButton;
class ResearchData;
class SwordBaseData;
class VisibleAnimator;

// Who must be healed before the party goes on: its leader always, and at some moments everybody.
enum class ResearchInjury { Leader, MemberBeforeBattle, MemberBeforeNextStage, MemberAfterMineSweep };

// The panel of every survey: the party, and a menu to throw dice, heal, rest or go home. It asks the player, and tells
// the map what was chosen; it decides nothing itself. ResearchMapUi is the one of the earlier map.
// View: Events/Common/Research/CommonResearchPartyUi.
class CommonResearchPartyMapUi : public AbstractEventMapUI {
    COMPONENT(CommonResearchPartyMapUi, AbstractEventMapUI)
public:
    using Question = ResearchCommonPopup::Arguments;

    Task<> Initialize(Shared<ResearchData> inResearchData, CancellationToken inToken); // hidden when it is done
    Task<> ShowUI(bool inOpensMenu, CancellationToken inToken);
    Task<> HideUI(CancellationToken inToken);
    bool IsSelectActionUiActive = false; // the menu is open
    virtual bool HasOpenPopup() const;   // something that the menu has opened

    Task<> ShowDicePopup(CancellationToken inToken);
    // True when nothing speaks against another step, or the player goes on all the same.
    virtual Task<bool> ShowContinueWarningProcess(CancellationToken inToken);
    // Asks until those who must be healed are. Who declines goes home, and this never ends.
    Task<> CreateRecoverWarningPopup(ResearchInjury inInjury, CancellationToken inToken);
    // Both tell where the next survey begins, and what becomes of the steps that are left.
    virtual Shared<Question> GoingHomeQuestion() const;
    virtual Shared<Question> RecoverQuestion(ResearchInjury inInjury) const;
    virtual std::string ShortcutQuestion(std::string_view inItemName) const;               // at a gate
    virtual Task<bool> AskToLeave(Shared<Question> inQuestion, CancellationToken inToken); // at a checkpoint

    void BeforeMapStartFlowWhenReturningToMap();
    void UpdateSwordData(); // nothing while it is hidden
    void AfterCloseFirstTipsCallback() { m_mainButtonMaskGO->SetActive(false); }

    // By the swords as they are now, also while the panel is hidden.
    bool IsLeaderInjured() const;
    bool IsPartySeriousInjured() const;

    const Observable<Unit>& OnPressHomeButtonObservable() const { return m_onPressHomeButtonSubject; }
    const Observable<bool>& OnUseDiceObservable() const { return m_onUseDiceSubject; } // true: the one that was bought
    const Observable<Unit>& OnBreakObservable() const { return m_onBreakSubject; }

protected:
    void awake() override;

    // ---- What the earlier map's has of its own.
    virtual void setMemberAssetLoad(std::vector<Asset>& ioAssetList);
    virtual void buildMembers();
    virtual void showMembers();
    virtual std::string diceQuestion() const;
    // Whoever takes none can't be healed on the map, so that his injury asks for no recovery.
    virtual bool takesItems(const SwordBaseData& inSword) const { return true; }
    virtual Task<> openRecovery(CancellationToken inToken);

    static PartyPlace party();
    std::string cureName() const;
    std::string restartStage() const; // where the next sortie begins if this one is left now
    ResearchData& research() const { return *m_researchData; }

private:
    void showMember(size_t inSlot, SwordBaseData& ioSword);
    void setDiceButton();
    bool isSeriouslyInjured(const Shared<SwordBaseData>& inSword) const;
    bool isInWay(ResearchInjury inInjury) const;
    ResearchCommonPopup::AppendContentData fateOfSteps() const; // if the party goes home now
    Task<> showMenu(bool inIsOpen, CancellationToken inToken);
    Task<> confirmGoingHome(CancellationToken inToken);

    // ---- The menu.
    float m_selectActionEffectTime = 0.2f;
    float m_selectActionHideXPosition = 0, m_selectActionShowXPositon = 0; // of the party
    Ref<Button> m_selectActionUiBgButton;
    Ref<HexagonButton> m_recoverButton, m_homeButton, m_breakButton, m_mainDiceButton;
    Ref<GameObject> m_menuContentGO;
    Ref<VisibleAnimator> m_menuVisibleAnimator;
    Ref<Button> m_menuTabButton;
    float m_menuTabX = 0; // beside the party
    Ref<RectTransform> m_menuTabArrowRT;
    Ref<GameObject> m_mainButtonMaskGO; // until the first tips are read

    // ---- The party.
    Ref<GameObject> m_playerContentGO;
    std::vector<Ref<GameObject>> m_swordInstanceGOArray; // a place for each slot
    Ref<DestroySwordIcon> m_destroySwordIcon;
    Ref<MorvekOrientationButton> m_orientationButton;

    struct {
        Ref<GameObject> member, thumbnail, equipIcon;
    } m_templates;
    std::vector<Ref<BattleSwordHelper>> m_swordHelperList;

    Shared<ResearchData> m_researchData;
    bool m_isFirstInjuryAdv = true; // the leader hasn't spoken of wounds since the last battle
    Subject<> m_onPressHomeButtonSubject;
    Subject<bool> m_onUseDiceSubject;
    Subject<> m_onBreakSubject;
};

}
