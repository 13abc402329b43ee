#pragma once

#include "Scripts/Common/Supply/SupplyItem.h"
#include "Scripts/Common/Supply/SupplyPopupArguments.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekFatigueMeter;
class MorvekLifeMeter;
class MorvekMeter;
class OneShotAnimator;
class ScrollviewBattleEquipView;
class ScrollviewIconView;
class SwordHelper;
class ThumContentController;
struct REquip;
struct RSwordAndEquip;
struct SupplyAddExpApi;

// One sword of the supply popup, with a panel for each tab: its fatigue, its level, or its health and soldiers. It
// knows which items would help it, shows what the selected one would do, and plays what one has done.
class SupplySwordItem final : public Component {
    COMPONENT(SupplySwordItem, Component)
public:
    using Tab = SupplyPopupArguments::Tab;
    enum class FatigueButtonType { None, Single, Party };

    // Once. Only the recovery tab needs the soldiers' template.
    void Initialize(int inSlotIndex, ScrollviewIconView& inIconTemplate, ThumContentController& inThumbnailTemplate,
                    ScrollviewBattleEquipView* inBattleEquipTemplate);
    // No sword is an empty place; without a party it has no label.
    void UpdateData(std::optional<PartyPlace> inParty, Shared<SwordBaseData> inSword, Tab inTab,
                    FatigueButtonType inFatigueButtonType, std::optional<EquipBaseList> inEquipList);
    const Shared<SwordBaseData>& Sword() const { return m_swordData; }

    // ---- The selected item, which may be none. The first two also tell whether the row's button can be pressed.
    void UpdateDataByFatigueItem(Shared<SupplyItem> inItem);
    void UpdateDataBySingleKonpeitouItem(const SupplyItem* inItem);
    bool IsFatigueItemAvailableToUse(const SupplyItem* inItem) const;
    bool IsRecoverItemAvailableToUse(const SupplyItem* inItem) const;
    bool IsBurnout() const;

    const Observable<Unit>& OnPressSingleSelectButtonObservable() const;
    // While a fatigue item is shown, the sword has become rested by itself.
    const Observable<Unit>& OnFatigueRecoveredObservable() const { return m_onFatigueRecoveredSubject; }

    // ---- From the sword's record to the reply's values, in SupplySwordItemAnimations.cpp. Storing them is the
    // caller's.
    Task<> DoSingleFatigueAnimation(int inFatigue, SwordData::FatigueType inType, CancellationToken inToken);
    Task<> DoSingleKonpeitouAnimation(Ref<Button> inSkipButton, SupplyAddExpApi inReply, CancellationToken inToken);
    Task<> DoSingleRecoverAnimation(RSwordAndEquip inSword, OrderedMap<int, REquip> inEquipment,
                                    CancellationToken inToken);

private:
    void showSword();
    void showFatigue();
    void showFatigueValue(int inFatigue, SwordData::FatigueType inType);
    void showFatiguePreview(const SupplyItem& inItem);
    void showLevel(int64_t inExp);
    void showHp(int inHp, int inHpMax);
    Task<> updateFatigue(Shared<SupplyItem> inItem, CancellationToken inToken);
    void stopFatigueWatcher() { m_fatigueTokenSource.Cancel(); }
    int currentFatigue() const;

    Task<> countOneLevel(int64_t inFromExp, int64_t inStep, float inSeconds, CancellationToken inToken);
    Task<> playBlueAddExpAnimation(int64_t inExp, CancellationToken inToken);
    Task<> recoverSoldiers(int inSlot, Shared<EquipBaseData> inEquip, int inSoldier, CancellationToken inToken);

    Ref<SwordHelper> m_swordHolder;
    Ref<Text> m_swordNameText;
    Ref<Button> m_singleButton;

    Ref<GameObject> m_fatigueContentObject;
    Ref<Text> m_fatigueTypeText, m_fatigueStatsText;
    Ref<MorvekFatigueMeter> m_fatigueMeter;

    Ref<GameObject> m_konpeitouContentObject, m_konpeitouLevelUpEffectObject;
    Ref<Text> m_konpeitouSwordLevelText, m_konpeitouNeedExpText, m_konpeitouGetExpText;
    Ref<MorvekMeter> m_konpeitouLevelMeter;

    Ref<GameObject> m_recoveryContentObject;
    Ref<MorvekLifeMeter> m_recoverySwordHpMeter;
    Ref<Text> m_recoveryHpText;

    float m_fatigueWhiteColorTime = 0.15f;
    float m_konpeitouExpRolldownAnimationTime = 2.5f; // for the first level; each further one is quicker
    float m_konpeitouGetExpShowTime = 0.5f, m_konpeitouGetExpHideTime = 0.5f, m_konpeitouGetExpMoveYTime = 0.5f;
    float m_konpeitouGetExpWaitBeforeHideTime = 1;
    float m_konpeitouGetExpMoveYPixel = 4;

    int m_slotIndex = 0;
    Shared<SwordBaseData> m_swordData;
    EquipBaseList m_equipDataList;
    CancellationSource m_fatigueTokenSource;
    Subject<> m_onFatigueRecoveredSubject;
};

}
