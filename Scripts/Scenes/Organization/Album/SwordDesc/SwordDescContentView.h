/*
 * Offers a sword's page to an owner, which fills it through Show and hooks its own actions to the
 * buttons and rows that the getters hand out. The view plays and unlocks nothing by itself. Its
 * toggles stay private, and what they do reaches the owner as a single ContentType.
 */
#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Scenes/Organization/Album/SwordDesc/SwordDescRows.h"

namespace Engine {
class Image;
class Toggle;
}

namespace Morvek {

class AlbumSwordData;
class ScrollviewStatusSwordView;
class SwordVoiceActorContent;

// The written side of a sword's page. Three toggles lay voices, music or letters in the place of its description.
class SwordDescContentView final : public Component {
    COMPONENT(SwordDescContentView, Component)
public:
    // The values serve as indices into m_contentRoots, so a new one needs its root at the same
    // place. SwordDesc has no toggle: it is what remains when the other three are off.
    enum class ContentType { SwordDesc, Sogon, Music, Letter };

    // With its description on top.
    void Show(const AlbumSwordData& inSword, Ref<Sprite> inCrest, Ref<Sprite> inLargeCrest);
    // Switches the page object alone. The toggles and the chosen content type are not reset by it.
    void SetContentVisible(bool inIsVisible) const { m_pageGO->SetActive(inIsVisible); }

    // At the end of a frame in which the player has changed it.
    const Observable<ContentType>& OnContentTypeChangedObservable() const { return m_onContentTypeChangedSubject; }
    const Ref<Button>& ProfileVoicePlayButton() const { return m_profileVoicePlayButton; }
    // Show sets only the number of items and the scroll position. What an item says is for the
    // user of this list to write.
    SogonScrollView& SogonList() const { return *m_sogonScrollView; }
    SwordDescRow& MusicListItemView() const { return *m_musicRow; }
    const std::vector<Ref<SwordDescRow>>& LetterListItemViewList() const { return m_letterRows; }

private:
    void lateUpdate() override;
    void showBasicData(const AlbumSwordData& inSword) const;
    void showDescription(const AlbumSwordData& inSword) const;
    void showMusic(const AlbumSwordData& inSword) const;
    void showLetters(const AlbumSwordData& inSword) const;
    void showContent(ContentType inType);

    Ref<GameObject> m_pageGO;
    std::vector<Ref<Sprite>> m_swordRarityIconArray; // by rarity - 1
    Ref<Image> m_crestImage, m_bgCrestImage, m_swordTypeIconBaseImage, m_swordTypeIconTextImage;
    Ref<Text> m_nameText, m_rubyText, m_swordTypeText, m_swordStyleText;
    Ref<GameObject> m_swordStyleCaptionGO;

    Ref<Toggle> m_sogonToggle, m_musicToggle, m_letterToggle;
    std::vector<Ref<GameObject>> m_contentRoots; // by ContentType
    Ref<Text> m_profileVoiceText, m_illustratorText;
    Ref<Button> m_profileVoicePlayButton;
    Ref<ScrollviewStatusSwordView> m_statusSwordView;
    Ref<SwordVoiceActorContent> m_voiceActor;
    Ref<SogonScrollView> m_sogonScrollView;
    Ref<SwordDescRow> m_musicRow;
    // Their number is fixed by the view, and rows without a letter are hidden.
    std::vector<Ref<SwordDescRow>> m_letterRows;

    // Matches toggles that are all off, so nothing is sent until one of them goes on.
    ContentType m_lastActiveContentType = ContentType::SwordDesc;
    Subject<ContentType> m_onContentTypeChangedSubject;
};

}
