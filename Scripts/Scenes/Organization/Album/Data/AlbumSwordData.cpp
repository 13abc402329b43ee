/*
 * Joins a sword's master row with the player's album entry and answers what the album shows of it:
 * names, asset paths, graphics, voice, music, letters and anniversary scenes. Most answers are
 * worked out from the tables on each call. The anniversary scenes are instead stored, and are
 * rebuilt when new anniversary data arrives. Lookups that find no row give an empty or false
 * result, so callers need no check of their own.
 */
#include "Scripts/Scenes/Organization/Album/Data/AlbumSwordData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Castle/SwordBgmMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceSwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordStyleMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

namespace {

constexpr int COLLECTION_VOICE = 27;

// Text and clip path both go through here, so they come from the same row.
const VoiceMaster* profileVoiceOf(int inSwordId) { return VoiceMasterTable::GetData(inSwordId, COLLECTION_VOICE, 1); }

bool isAvailable(const AnniversaryVoiceMaster& inVoice, const SwordMaster& inSword)
{
    // Evolution scenes are only for kiwame forms, even if the table links one to another form.
    if (AnniversaryVoiceType(inVoice.Type) == AnniversaryVoiceType::Evolution && !inSword.IsKiwame())
        return false;
    // The scene must be linked to this very sword id, not its base id, and its anniversary must be
    // released.
    return std::ranges::count(AnniversaryVoiceSwordMasterTable::EnumerateBySwordId(inSword.SwordId),
                              inVoice.AnniversaryId, &AnniversaryVoiceSwordMaster::AnniversaryId)
        && AnniversaryVoiceMasterTable::IsReleased(inVoice.AnniversaryId);
}

}

// The entry is copied, so the reply need not be kept, but the row is held by pointer and must
// outlive this object.
AlbumSwordData::AlbumSwordData(const Morvek::SwordMaster& inRow, const ControllerOrganization::Album::RSword* inEntry,
                               const AlbumAnniversaries& inAnniversaries)
    : m_row(&inRow), m_isUnlocked(inEntry)
{
    if (inEntry)
        m_entry = *inEntry;
    UpdateSogonDate(inAnniversaries);
}

// Each flag stands for the two graphics of a pose; the first brings the card too.
std::vector<SwordGraphic> AlbumSwordData::graphicsOf(int inImageFlags)
{
    std::vector<SwordGraphic> graphics;
    for (int kind = 0; kind < AlbumConstants::SWORDGRAPHIC_COUNT; ++kind) {
        // Kinds 0, 1 and 2 give a shift of 0, kinds 3 and 4 a shift of 1, and kinds 11 and 12 a
        // shift of 5. The max keeps the card, kind 0, from going below zero.
        if (inImageFlags & (AlbumImageFlag::Sheathe << (std::max(kind - 1, 0) / 2)))
            graphics.push_back(SwordGraphic(kind));
    }
    return graphics;
}

std::string AlbumSwordData::NameWithSymbol() const
{
    return std::string(m_row->Name) + (m_row->IsKiwame() ? LocalizationKeys::SWORD::TYPE::ULTIMATE_2.Text() : "");
}

std::string AlbumSwordData::SwordTypeName() const
{
    const SwordTypeMaster* const type = SwordTypeMasterTable::GetData(m_row->Type);
    return type ? std::string(type->Name) : "";
}

std::string AlbumSwordData::SwordStyleName() const
{
    return std::string(SwordStyleMasterTable::GetSwordStyleName(m_row->StyleId));
}

bool AlbumSwordData::IsPerfectSwordStyleName() const
{
    const SwordStyleMaster* const style = SwordStyleMasterTable::GetData(m_row->StyleId);
    return style && style->StyleFlag != 0;
}

// Keyed by the base id, so all forms of a sword share one name picture, while the card picture
// below has its own for each form.
std::string AlbumSwordData::CardNameSpritePath() const { return SwordData::GetCardNamePath(SwordBaseId()); }

std::string AlbumSwordData::CardCharaSpritePath() const
{
    return SwordData::GetCardPath(SwordId(), SwordData::CARD_NORMAL);
}

std::string AlbumSwordData::CrestSpritePath() const
{
    return SwordData::GetCrestPath(SwordBaseId()) + AlbumConstants::CREST_FILENAME_IMAGE_S_SUFFIX;
}

std::string AlbumSwordData::LargeCrestSpritePath() const
{
    return SwordData::GetCrestPath(SwordBaseId()) + AlbumConstants::CREST_FILENAME_IMAGE_L_SUFFIX;
}

std::string AlbumSwordData::ProfileVoiceText() const
{
    const VoiceMaster* const voice = profileVoiceOf(SwordId());
    return voice ? std::string(voice->Message) : "";
}

std::string AlbumSwordData::ProfileVoiceClipPath() const
{
    const VoiceMaster* const voice = profileVoiceOf(SwordId());
    if (!voice)
        return {};
    // A toku form takes its clip from under the base sword's id, though its voice row was looked
    // up by its own id.
    return VoicePathUtil::GetVoicePathFromFileName(VoicePathUtil::ALBUM, m_row->IsToku() ? SwordBaseId() : SwordId(),
                                                   voice->FileName);
}

std::optional<AlbumSwordData::SecretaryBgm> AlbumSwordData::SecretaryBgmData() const
{
    // No value means that the sword has no music at all, while Locked means that it has some the
    // player has not opened. The check must stay ahead of the lookup, whose result is
    // dereferenced.
    if (!Contains(SwordBgmMasterTable::GetAllSwordId(), SwordBaseId()))
        return std::nullopt;
    const SwordBgmMaster& music = *SwordBgmMasterTable::GetData(SwordBaseId());
    return SecretaryBgm {std::string(music.Name),
                         LocalizationKeys::SCENE::ORGANIZATION::ALBUM_SWORDDESC_TEXT_MUSIC.Text()
                             + std::string(music.MusicComposer),
                         m_entry.is_bgm ? SecretaryBgm::BgmState::Unlocked : SecretaryBgm::BgmState::Locked,
                         AssetPathUtil::GetSecretaryBGMPath(music.BgmId)};
}

std::vector<SwordLetterData> AlbumSwordData::LetterDataList() const
{
    using enum SwordLetterData::LetterState;
    std::vector<SwordLetterData> letters;
    // A locked sword has no letters. An unlocked one with none received still lists them, as
    // locked, if the master table says they are open.
    if (!m_isUnlocked || (m_entry.letter < 1 && !SwordMasterTable::IsLetterOpen(SwordId())))
        return letters;
    // With 2 letters the list has 3 entries, the last one locked; with 5 it has 5, all unlocked;
    // with 250 it stops at 100.
    const int count = std::clamp(m_entry.letter, MAX_LETTER_COUNT, 100); // a reply may say any number
    for (int id = 1; id <= count; ++id)
        letters.push_back({id, id <= m_entry.letter ? Unlocked : Locked});
    return letters;
}

void AlbumSwordData::UpdateSogonDate(const AlbumAnniversaries& inAnniversaries)
{
    using enum SwordSogonData::SogonState;
    // Emptied first so that a repeated call replaces the scenes and does not add them twice.
    // References into the old list are no longer valid afterwards.
    m_sogonDataList.clear();
    for (const AnniversaryVoiceMaster* voice : AnniversaryVoiceMasterTable::GetAllByOrder()) {
        const auto* const told = inAnniversaries.Find(voice->AnniversaryId);
        // Scenes the server did not mention are left out, not shown as locked.
        if (!told || !isAvailable(*voice, *m_row))
            continue;
        const auto type = AnniversaryVoiceType(voice->Type);
        // Matters only if the sword is not in the open list; one that is counts as unlocked
        // whatever is_valid says.
        const auto locked = told->is_valid ? LockedUnlockable : Locked;
        m_sogonDataList.push_back(
            {voice->AnniversaryId, type, std::string(voice->Name),
             type == AnniversaryVoiceType::Anniversary ? voice->OrderNum : SwordSogonData::NO_YEAR,
             std::ranges::count(told->open, SwordId()) ? Unlocked : locked});
    }
}

}
