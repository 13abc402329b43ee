#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Scenes/Collection/ObtainCostumeConfirmPopup.h"

namespace Morvek {

class CollectionShowcase;
class CollectionSortScrollViewContent;
class RequiredItemIconAmountView;

// The tab of costumes: the list, the sword that wears the selected one, and its price.
class CostumeContent final : public Component {
    COMPONENT(CostumeContent, Component)
public:
    // The data must outlive the content.
    void Initialize(const CollectionData& inData, Ref<Sprite> inRoom);
    void SetActiveContent(bool inIsActive); // shown, it takes the present data and selects the first offer
    void UpdateContent();                   // the data has changed

    const Observable<ObtainCostumeConfirmPopupData>& OnObtainCostumeObservable() const { return m_onObtainSubject; }

private:
    Task<> select(Shared<CollectionOffer> inOffer, CancellationToken inToken);
    Task<> loadSwordSprite(CancellationToken inToken);
    int kiwameSwordId() const; // -1: none
    void showAmounts() const;
    void showSword(bool inIsKiwame) const;
    bool canObtain() const;
    void openUserItemPopup() const;
    Task<> openConfirmPopup(CancellationToken inToken);

    Ref<CollectionSortScrollViewContent> m_offerList;
    Ref<CollectionShowcase> m_showcase;
    Ref<RequiredItemIconAmountView> m_kobanAmountView, m_ticketAmountView;
    Ref<GameObject> m_costumeChangeButtonGO;
    Ref<Button> m_ubuButton, m_kiwameButton; // the one that is seen names the form that is shown
    Ref<Button> m_obtainButton;

    const CollectionData* m_data = nullptr;
    Shared<CostumeShopData> m_currentCostumeShopData;
    Subject<ObtainCostumeConfirmPopupData> m_onObtainSubject;
};

}
