#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Scenes/Collection/CollectionData.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Engine {
class Button;
}

namespace Morvek {

class CollectionShowcase;
class CollectionSortScrollViewContent;
class ItemIconAmount;

// The tab of the secretaries' music. While it is shown, the selected piece plays over the scene's own music.
class SecretaryBgmContent final : public Component {
    COMPONENT(SecretaryBgmContent, Component)
public:
    void PreInitialize();
    Task<> BundleLoad(CancellationToken inToken); // the instruments' icons
    // The data must outlive the content.
    void Initialize(const CollectionData& inData, Ref<Sprite> inRoom);
    void SetActiveContent(bool inIsActive); // shown, it takes the present data and selects the first piece
    void UpdateContent();                   // the data has changed
    // Something else has stopped the music: the next selection plays its piece, even if it is the same.
    void ForgetPreview() { m_playingSwordId = 0; }

    const Observable<Shared<SecretaryBgmData>>& OnExchangeBgmObservable() const { return m_onExchangeSubject; }

private:
    void onEnable() override { m_bgmPriority.emplace(); }
    void onDisable() override { m_bgmPriority.reset(); }

    Task<> select(Shared<CollectionOffer> inOffer, CancellationToken inToken);
    Task<> present(Shared<SecretaryBgmData> inPiece, CancellationToken inToken); // with its music
    void showInstruments() const;
    bool canExchange() const;
    Task<> openConfirmPopup(CancellationToken inToken);

    Ref<CollectionSortScrollViewContent> m_offerList;
    Ref<CollectionShowcase> m_showcase;
    std::vector<Ref<ItemIconAmount>> m_instruments;
    Ref<Button> m_exchangeButton;

    const CollectionData* m_data = nullptr;
    Shared<SecretaryBgmData> m_selected;
    int m_playingSwordId = 0;
    std::optional<BgmPriorityChangeRequest> m_bgmPriority;
    Subject<Shared<SecretaryBgmData>> m_onExchangeSubject;
};

}
