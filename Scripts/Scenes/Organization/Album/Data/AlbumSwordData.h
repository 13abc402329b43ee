#pragma once

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Scenes/Organization/Album/AlbumConstants.h"

namespace Morvek {

using AlbumAnniversaries = OrderedMap<int, ControllerOrganization::Album::RAnniversary>;

enum class AnniversaryVoiceType { Anniversary = 1, WelcomeBack, Kneel, Evolution };

// A scene in which a sword speaks for an occasion.
struct SwordSogonData {
    enum class SogonState { Locked, LockedUnlockable, Unlocked };
    static constexpr int NO_YEAR = -1;

    int AnniversaryId;
    AnniversaryVoiceType VoiceType;
    std::string Name;
    int Year;
    SogonState State;
};

struct SwordLetterData {
    enum class LetterState { Locked, Unlocked };

    int LetterId; // from 1
    LetterState State;
};

// One form of a sword in the album, whether the player has met it or not.
class AlbumSwordData {
public:
    static constexpr int MAX_LETTER_COUNT = 3;

    struct SecretaryBgm {
        enum class BgmState { Locked, Unlocked };

        std::string Title;
        std::string Composer;
        BgmState State;
        std::string BgmClipPath;
    };

    // A sword without an entry is locked.
    AlbumSwordData(const Morvek::SwordMaster& inRow, const ControllerOrganization::Album::RSword* inEntry,
                   const AlbumAnniversaries& inAnniversaries);

    const Morvek::SwordMaster& SwordMaster() const { return *m_row; }
    int SwordId() const { return m_row->SwordId; }
    int SwordBaseId() const { return m_row->BaseId; }
    bool IsUnlocked() const { return m_isUnlocked; }
    bool IsNew() const { return m_entry.is_new; }
    std::vector<SwordGraphic> UnlockedSwordGraphicList() const { return graphicsOf(m_entry.image_flg); }
    std::vector<SwordGraphic> AllSwordGraphicList() const { return graphicsOf(m_entry.flg_max); }

    std::string NameWithSymbol() const;
    int TokuRank() const { return m_row->IsToku() ? SwordId() - SwordBaseId() - 1 : -1; }
    std::string SwordTypeName() const;
    std::string SwordStyleName() const;
    bool IsPerfectSwordStyleName() const;
    std::string CardNameSpritePath() const;
    std::string CardCharaSpritePath() const;
    std::string CrestSpritePath() const;
    std::string LargeCrestSpritePath() const;

    // Both are empty for a sword that has no such line.
    std::string ProfileVoiceText() const;
    std::string ProfileVoiceClipPath() const;
    std::optional<SecretaryBgm> SecretaryBgmData() const;
    std::vector<SwordLetterData> LetterDataList() const; // none, or MAX_LETTER_COUNT at least

    const std::vector<SwordSogonData>& SogonDataList() const { return m_sogonDataList; }
    void UpdateSogonDate(const AlbumAnniversaries& inAnniversaries);

private:
    static std::vector<SwordGraphic> graphicsOf(int inImageFlags);

    const Morvek::SwordMaster* m_row;
    bool m_isUnlocked;
    ControllerOrganization::Album::RSword m_entry; // all 0 while it is locked
    std::vector<SwordSogonData> m_sogonDataList;
};

}
