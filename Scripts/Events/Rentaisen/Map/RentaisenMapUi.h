#pragma once

#include "Scripts/Events/Rentaisen/Map/RentaisenLineUp.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Scenes/Events/QuestMap/AbstractEventMapUI.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class AudioClip;
class Button;
class Text;
}

namespace Morvek {

class DestroySwordIcon;
class MorvekButton;
class MorvekText;
class RentaisenBonusStageGauge;
class RentaisenData;
class StepAndPoint;
class VisibleAnimator;

// Between two battles of a series: who has fought and who comes next, the counters, and a menu in which the player goes
// on, goes home, helps his party or lets another one take over. QuestMapRentaisenNew leads it.
class RentaisenMapUi final : public AbstractEventMapUI {
    COMPONENT(RentaisenMapUi, AbstractEventMapUI)
public:
    struct PartyChangeButton {
        Ref<MorvekButton> m_button;
        Ref<MorvekText> m_text;
        bool IsSelected = false; // pressed once: the next press decides

        RECORD(PartyChangeButton, m_button, m_text)
    };

    Task<> Initialize(Shared<RentaisenData> inRentaisenData, CancellationToken inToken);
    void SetAssetLoad(std::vector<Asset>& ioAssetList, bool inIsFirstLoad); // before each battle

    Task<> ShowUI(bool inShowPlayerAndEnemy, bool inShowMenu, CancellationToken inToken);
    Task<> HideUI(CancellationToken inToken); // the menu
    Task<> HideAllUI(bool inIsBattle, CancellationToken inToken);
    void HidePlayerAndEnemyForBattle(); // at once
    void UpdateStepAndPoint();
    Task<> CountUpSeasonPoint(CancellationToken inToken);

    const Observable<PartyPlace>& OnPressContinueButtonObservable() const { return m_onPressContinueButtonSubject; }
    const Observable<Unit>& OnPressHomeButtonObservable() const { return m_onPressHomeButtonSubject; }

    Ref<RentaisenBonusStageGauge> BonusStageGaugeClass; // none without a bonus stage

private:
    void awake() override;
    Task<> initializeAssets(CancellationToken inToken);
    void addFaceLoads(std::vector<Asset>& ioAssetList) const;
    void placeGauge(GameObject& inPrefab);
    void updateItemAmount();
    void setMainButtonsActive(bool inIsActive); // or the parties are there
    void setPartyLeaderStatusView();
    Task<> animateShowSwordAndEnemy(CancellationToken inToken);
    Task<> executeMenuEffect(bool inIsShow, bool inIsSkip, CancellationToken inToken);
    Task<> continueProcess(CancellationToken inToken);
    Task<> onPressContinueButton(CancellationToken inToken);
    Task<> openSupply(CancellationToken inToken);

    // ---- Another party, in RentaisenPartyChange.cpp.
    void resetPartySelectButton(std::optional<PartyPlace> inExcept);
    Task<> onPressPartyChangeButton(PartyPlace inParty, CancellationToken inToken);
    Task<> closePartyChange(CancellationToken inToken);
    Task<> partyChange(PartyPlace inParty, CancellationToken inToken);
    Task<> executeChangeBattleParty(PartyPlace inParty, bool inUsesResetItem, CancellationToken inToken);
    Task<> executePopupRessurect(PartyPlace inParty, CancellationToken inToken);
    Task<> startPartyChangeEffect(CancellationToken inToken);
    Task<> playLeaderVoice(Ref<AudioClip> inVoice, CancellationToken inToken);

    Ref<GameObject> m_mainButtonContentGO, m_partyChangeButtonContentGO;
    Ref<Button> m_recoverButton, m_homeButton, m_continueButton, m_partyChangeButton, m_returnButton;
    std::vector<PartyChangeButton> m_partyChangeButtonList; // a party each
    Ref<RectTransform> m_mainTopContentRT;                  // leaves upwards with a pivot of 0
    Ref<GameObject> m_guageParentGO, m_stepAndPointParentGO;
    Ref<GameObject> m_menuContentGO;
    Ref<VisibleAnimator> m_menuVisibleAnimator;
    Ref<Button> m_menuTabButton;
    Ref<RectTransform> m_menuTabArrowRT;
    Ref<Text> m_healNumText, m_ressurectionNumText;
    Ref<GameObject> m_playerContentGO; // all members
    Ref<GameObject> m_partyLeaderSeriousInjuryTextGO;
    Ref<RentaisenLineUp> m_party, m_previewParty, m_enemyParty;
    Ref<DestroySwordIcon> m_destroySwordIcon;

    Shared<RentaisenData> m_rentaisenData;
    Ref<StepAndPoint> m_stepAndPoint;
    RentaisenLineUp::Templates m_playerTemplates, m_enemyTemplates;
    PartyPlace m_startingPartyNo = FIRST_PARTY; // when the panel was last shown
    PartyPlace m_selectedPartyId = FIRST_PARTY;
    bool m_isMenuTabVisible = false;
    Subject<PartyPlace> m_onPressContinueButtonSubject;
    Subject<> m_onPressHomeButtonSubject;
};

}
