/*
 * Fills the page with one sword's texts and pictures and decides which of the four content roots
 * is seen. Show writes everything in one go, turns the toggles off and lays the description open.
 * From then on lateUpdate compares the toggles with the type last shown, and hands a difference
 * first to showContent and then to the subject. Both paths meet in m_lastActiveContentType, which
 * is why Show itself sends no event.
 */
#include "Scripts/Scenes/Organization/Album/SwordDesc/SwordDescContentView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusSwordView.h"
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/Scenes/Organization/Album/Data/AlbumSwordData.h"
#include "Scripts/Widgets/StatusCells/SwordVoiceActorContent.h"

namespace Morvek {

VIEW(SwordDescContentView, m_pageGO, m_swordRarityIconArray, m_crestImage, m_bgCrestImage, m_swordTypeIconBaseImage,
     m_swordTypeIconTextImage, m_nameText, m_rubyText, m_swordTypeText, m_swordStyleText, m_swordStyleCaptionGO,
     m_sogonToggle, m_musicToggle, m_letterToggle, m_contentRoots, m_profileVoiceText, m_illustratorText,
     m_profileVoicePlayButton, m_statusSwordView, m_voiceActor, m_sogonScrollView, m_musicRow, m_letterRows)

namespace {

// Without a sprite the whole object goes off, so the picture of the sword shown before can't stay
// behind.
void showIfAny(Image& outImage, Ref<Sprite> inSprite)
{
    outImage.SetSprite(inSprite);
    outImage.GetGameObject().SetActive(bool(inSprite));
}

// Numbers count from 1, so 3 gives element 2. Zero, a negative number or one past the end gives
// null, which showIfAny turns into a hidden image.
Ref<Sprite> numbered(const std::vector<Ref<Sprite>>& inSprites, int inNumber)
{
    return inNumber >= 1 && inNumber <= int(inSprites.size()) ? inSprites[size_t(inNumber - 1)] : nullptr;
}

}

void SwordDescContentView::Show(const AlbumSwordData& inSword, Ref<Sprite> inCrest, Ref<Sprite> inLargeCrest)
{
    showIfAny(*m_crestImage, inCrest);
    showIfAny(*m_bgCrestImage, inLargeCrest);
    showBasicData(inSword);
    showDescription(inSword);
    showMusic(inSword);
    showLetters(inSword);
    // All three off stands for the description. A toggle left on from the sword before would be
    // read by the next lateUpdate and bring its content back.
    for (const Ref<Toggle>& toggle : {m_sogonToggle, m_musicToggle, m_letterToggle})
        toggle->SetOnWithoutNotify(false);
    showContent(ContentType::SwordDesc);
    // The count goes first, so that the position applies to this sword's list and not to the
    // length of the last one.
    m_sogonScrollView->SetItemCount(int(inSword.SogonDataList().size()));
    m_sogonScrollView->SetVerticalNormalizedPosition(1);
}

void SwordDescContentView::showBasicData(const AlbumSwordData& inSword) const
{
    const SwordMaster& row = inSword.SwordMaster();
    showIfAny(*m_swordTypeIconBaseImage, numbered(m_swordRarityIconArray, row.Rarity));
    showIfAny(*m_swordTypeIconTextImage, numbered(CardInfoSprite::Current().SwordTypeNameList, row.Type));
    m_nameText->SetText(inSword.NameWithSymbol());
    m_rubyText->SetText(row.Alias);
    m_swordTypeText->SetText(inSword.SwordTypeName());
    m_swordStyleText->SetText(inSword.SwordStyleName());
    m_swordStyleCaptionGO->SetActive(inSword.IsPerfectSwordStyleName());
}

void SwordDescContentView::showDescription(const AlbumSwordData& inSword) const
{
    constexpr float JAPANESE_SPACING = -5;
    const bool isJapanese = MorvekLocalizeUtils::IsJapaneseLanguage();
    m_profileVoiceText->SetText(inSword.ProfileVoiceText());
    m_statusSwordView->Initialize();
    m_statusSwordView->SetData(inSword.SwordMaster());
    // Japanese keeps a fixed size with tighter letters, the other languages shrink or grow to fit
    // at normal spacing. Both settings are written on each call, so neither is left over from
    // another language.
    m_illustratorText->SetAutoSizing(!isJapanese);
    m_illustratorText->SetCharacterSpacing(isJapanese ? JAPANESE_SPACING : 0);
    m_illustratorText->SetText(inSword.SwordMaster().Artist);
    m_voiceActor->Set(std::string(inSword.SwordMaster().VoiceActor));
}

void SwordDescContentView::showMusic(const AlbumSwordData& inSword) const
{
    // Music that is unavailable and a sword without any end the same way: the toggle is hidden,
    // and the row is locked and emptied of the last sword's texts.
    const auto music = MorvekSpecifics::IsSecretaryMusicAvailable() ? inSword.SecretaryBgmData() : std::nullopt;
    m_musicToggle->GetGameObject().SetActive(music.has_value());
    m_musicRow->SetUnlocked(music && music->State == AlbumSwordData::SecretaryBgm::BgmState::Unlocked);
    m_musicRow->SetTexts(music ? music->Title : "", music ? music->Composer : "");
}

void SwordDescContentView::showLetters(const AlbumSwordData& inSword) const
{
    const std::vector<SwordLetterData> letters = inSword.LetterDataList();
    for (size_t i = 0; i < m_letterRows.size(); ++i) {
        m_letterRows[i]->GetGameObject().SetActive(i < letters.size());
        // The index is tested before the letter is read. With two letters and three rows, the
        // third row is hidden and also set to locked.
        m_letterRows[i]->SetUnlocked(i < letters.size() && letters[i].State == SwordLetterData::LetterState::Unlocked);
    }
    m_letterToggle->GetGameObject().SetActive(!letters.empty());
}

// Once a frame, since one toggle going on sends another off.
void SwordDescContentView::lateUpdate()
{
    using enum ContentType;
    // The order decides when two toggles are on in the same frame: voices win over music, and
    // music over letters.
    const ContentType type = m_sogonToggle->IsOn() ? Sogon
        : m_musicToggle->IsOn()                    ? Music
        : m_letterToggle->IsOn()                   ? Letter
                                                   : SwordDesc;
    if (type == m_lastActiveContentType)
        return;
    // The roots are switched before the event goes out, so a listener finds the new content
    // already active.
    showContent(type);
    m_onContentTypeChangedSubject.Send(type);
}

void SwordDescContentView::showContent(ContentType inType)
{
    m_lastActiveContentType = inType;
    // A root's index is read as a ContentType, so the roots must be in the order of the enum: root
    // 2 is the one for Music.
    for (size_t i = 0; i < m_contentRoots.size(); ++i)
        m_contentRoots[i]->SetActive(ContentType(i) == inType);
}

}
