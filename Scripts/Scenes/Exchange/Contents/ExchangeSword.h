/*
 * Declares the exchange panel that lists swords as cards, together with its row and its scroll
 * view. The scene model's selected left tab picks one of the album lists, one filter and one order
 * serve the whole panel, and the selected position leads to a sword, its exchange entry and the
 * details shown for it. The lists have to be added before a card can be shown or selected.
 */
#pragma once

#include "Scripts/Scenes/Exchange/Contents/AbstractExchangeContent.h"
#include "Scripts/Scenes/Organization/Album/CardList/SwordCardScrollViewItem.h"
#include "Scripts/Scenes/Organization/Album/Data/AlbumData.h"
#include "Scripts/System/Requests/RequestSpinner.h"

namespace Engine {
class Button;
}

namespace Morvek {

class ScrollviewSortAscDesc;
class SwordVoiceActorContent;

// A card as the album has it, with its price.
class ExchangeSwordCardScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(ExchangeSwordCardScrollViewItem, AbstractScrollViewGenericsItem)
public:
    // Both accessors dereference their Ref, so the row's children must be bound before they are
    // read.
    SwordCardScrollViewItem& Card() const { return *m_card; }
    ExchangeListViewSeal& Seal() const { return *m_seal; }
    void SetSelected(bool inIsSelected) { m_selectedFrameGO->SetActive(inIsSelected); }

private:
    Ref<SwordCardScrollViewItem> m_card;
    Ref<ExchangeListViewSeal> m_seal;
    Ref<GameObject> m_selectedFrameGO;
};

class ExchangeSwordCardScrollView final : public AbstractScrollViewGenerics<ExchangeSwordCardScrollViewItem> {
    COMPONENT(ExchangeSwordCardScrollView, AbstractScrollview)
};

// The swords on offer, filtered and ordered as in the album. The selected one says what he will say on joining.
class ExchangeSword final : public AbstractExchangeContent {
    COMPONENT(ExchangeSword, AbstractExchangeContent)
public:
    void ChangeLeftTab() override;

private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onFirstActive(CancellationToken inToken) override;
    Task<> onInactive(CancellationToken inToken) override;
    void onDestroy() override;
    void addSwordList(LeftTabType inTab);

    // The tab's number is the index: Walk reads list 0 and LimitedTime list 1. at() throws when
    // that list has not been added, so the lists have to be stored in enum order.
    AlbumData& swords() const { return *m_swordLists.at(size_t(sceneModel().SelectedLeftTab)); }
    const AlbumSwordData* selectedSword() const;
    // Takes a reference, so a pointer from selectedSword() has to be non-null before it is
    // dereferenced for this.
    Entry entryOf(const AlbumSwordData& inSword) const;
    void showCards(); // from the top, with the first one selected
    void onCardRefresh(const Ref<ExchangeSwordCardScrollViewItem>& inRow);
    void prefetch(const AlbumSwordData* inSword) const;
    void select(int inIndex);
    void showSword(const AlbumSwordData* inSword);

    void reverseOrder();
    Task<> chooseFilter(CancellationToken inToken);
    Task<> playVoice(CancellationToken inToken); // once the screen has started and the fox has left

    Ref<ExchangeSwordCardScrollView> m_swordCardScrollView;
    Ref<Button> m_showConditionButton, m_playVoiceButton;
    Ref<ScrollviewSortAscDesc> m_sortAscDesc;
    Ref<Text> m_swordNameText, m_swordTypeText, m_swordStyleText, m_illustratorText;
    Ref<GameObject> m_swordInfo, m_swordStyleCaptionGO;
    Ref<SwordVoiceActorContent> m_voiceActorContent;

    // Held by pointer so that a reference from swords() stays valid when another list is appended
    // and the vector reallocates.
    std::vector<std::unique_ptr<AlbumData>> m_swordLists; // by LeftTabType
    int m_filterFlags = AlbumData::DEFAULT_FILTER_FLAGS;
    AlbumData::Order m_sortOrder = AlbumData::Order::Ascending;
    // A position in the list, unlike the contents id that ExchangeSceneModel::SelectItem takes.
    int m_selectedIndex = ExchangeSceneModel::LIST_INDEX_TOP;
    Shared<AsyncAssetLoadController> m_loader;
    std::optional<RequestSpinner> m_spinner;
};

}
