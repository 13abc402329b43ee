#pragma once

#include "Scripts/Common/Supply/SupplySwordItem.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

class MorvekOrientationButton;
class MorvekTab;
class ScrollviewSupply;
class SimpleAudioComponent;
struct AbstractSupplyItemApi;

// Where items are used on a party or on one sword: food against fatigue, candy for experience, and in some events a
// salve for wounds. The player picks an item at the right; the rows at the left show whom it would help.
// PopupInfoConstants::Supply::SUPPLY_MAIN.
class SupplyPopup final : public AbstractPopupWith<SupplyPopupArguments> {
    COMPONENT(SupplyPopup, AbstractPopup)

public:
    // Once, as it closes, if a record of the store has changed meanwhile.
    const Observable<Unit>& OnSupplyCloseWithChangeObservable() const { return m_onSupplyCloseWithChangeSubject; }
    // A salve was used, or an item bought.
    const Observable<Unit>& OnSupplyUpdateItemObservable() const { return m_onSupplyUpdateItemSubject; }

protected:
    Task<> onInitialize(Shared<SupplyPopupArguments> inArguments, CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;

private:
    using Tab = SupplyPopupArguments::Tab;
    using FatigueButtonType = SupplySwordItem::FatigueButtonType;
    using Records = OrderedMap<int, RSupplyItem>;

    // ---- Opening.
    Task<Records> requestItems(CancellationToken inToken);
    Task<> loadAssets(Records inItems, CancellationToken inToken);
    void setupSwords();
    void setupResponse(const Records& inItems);
    void setupStartStatus();
    void listen();
    bool isSingle() const { return m_arguments->CurrentSwordSerialId > 0; }
    bool offers(Tab inTab) const;

    // ---- What is shown.
    void showTab();
    void updateDataByTabSettings();
    void setLayout(bool inIsWide);
    SupplyTabData& currentTabData();
    void updateSwordParty();
    void updateSwordPartyByItem();
    void updateViewItem(int inConsumableId);
    bool isAnyBurnout() const;

    // ---- Using an item, in SupplyPopupActions.cpp.
    Task<> pressSingleButton(Ref<SupplySwordItem> inRow, CancellationToken inToken);
    Task<> pressPartyButton(CancellationToken inToken);
    Finally beginUse(); // no button can be pressed until its end
    Task<> singleFatigueProcess(Ref<SupplySwordItem> inRow, Shared<SupplyItem> inItem, CancellationToken inToken);
    Task<> partyFatigueProcess(Shared<SupplyItem> inItem, CancellationToken inToken);
    Task<> openKonpeitouPopup(Ref<SupplySwordItem> inRow, Shared<SupplyItem> inItem, CancellationToken inToken);
    Task<> useKonpeitouProcess(Ref<SupplySwordItem> inRow, Shared<SupplyItem> inItem, int inAmount,
                               CancellationToken inToken);
    Task<> rankUpProcess(int inAfterSwordId, CancellationToken inToken);
    Task<> partyRecoverProcess(Shared<SupplyItem> inItem, CancellationToken inToken);
    void refreshAmount(SupplyItem& ioItem);
    void storeRaisedSword();
    Task<> playJingle(CancellationToken inToken);
    Task<> playSwordVoice(int inSwordId, int inCategory, CancellationToken inToken);
    void stopSound();

    Ref<SupplySwordItem> m_swordTemplate; // the first row
    Ref<MorvekTab> m_morvekTab, m_fatigueMorvekTab;
    Ref<Text> m_listTitleText;
    Ref<Button> m_fatiguePartyButton, m_konpeitouSkipButton;
    Ref<ScrollviewSupply> m_scrollview;
    Ref<GameObject> m_shopButtonObject;
    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<RectTransform> m_sizeLeftContentRT, m_sizeRightContentRT, m_sizeArrowContentRT;
    float m_sizeMainDifference = 120, m_sizeArrowDifference = 20, m_sizeBuyButtonDifference = 66; // on the recovery tab

    float m_leftWidth = 0, m_rightWidth = 0, m_arrowWidth = 0, m_buyButtonWidth = 0; // as the view has them
    Ref<ThumContentController> m_saveThumbnailTemplateComponent;
    Ref<ScrollviewIconView> m_saveIconTemplateComponent;
    Ref<ScrollviewBattleEquipView> m_battleEquipTemplateComponent;

    SwordPartyData* m_swordPartyData = nullptr;
    Tab m_currentTabType = Tab::Fatigue;
    FatigueButtonType m_fatigueButtonType = FatigueButtonType::Single;
    SupplyTabData m_fatiguePartyData, m_fatigueSingleData, m_konpeitouData, m_recoveryData;
    Shared<SupplyItem> m_currentItemSelected;
    std::vector<Ref<SupplySwordItem>> m_supplySwordItemList;
    bool m_isUsingItem = false;
    Maybe<RSwordAndEquip> m_raisedSword; // stored when its growth has been shown, or when the popup closes before
    bool m_isSwordUpdateAvailable = false;
    Ref<SimpleAudioComponent> m_sound; // the last jingle or voice
    Subject<> m_onSupplyCloseWithChangeSubject, m_onSupplyUpdateItemSubject;
};

}
