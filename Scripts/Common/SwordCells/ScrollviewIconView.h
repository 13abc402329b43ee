#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Engine {
class AudioClip;
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

class FightingSwordData;
class IconAreaSettings;
class MorvekButton;
class MorvekFatigueMeter;
class MorvekLifeMeter;
class MorvekMeter;
class SwordHelper;
struct SwordMaster;

// The icon area of a sword cell: lock, party label, thumbnail, name, levels and meters in a row. Each area may be left
// out of the view, or switched off by its owner. Views: UI/Scrollview/IconArea/.
class ScrollviewIconView final : public Component {
    COMPONENT(ScrollviewIconView, Component)
public:
    enum class LockEnum { Unlocked, Locked, LockedWithFavorite };
    using SwordGetter = std::function<Shared<SwordBaseData>()>; // asked at each press; none for an empty cell

    // ---- Its areas.
    void InitializeLock(bool inIsShown); // also hides the bubble's button, until SetSpeechBubble
    void InitializePartyId(bool inIsShown, bool inIsLeaderFrameOnly = false);
    void InitializeMeter(bool inIsShown);
    void InitializeAmulet(bool inIsShown);
    void InitializeStats(bool inIsShown);
    void InitializeHorseArtifact(bool inIsShown);
    void InitializeThumbnail(bool inIsShown);
    void InitializeThumbnail(SwordHelper& ioCell, ThumContentController& inPrefab); // builds it, as the cell's

    // ---- Its sword.
    void SetData(const SwordBaseData& inSword, const IconAreaSettings& inSettings);
    void SetCompositionData(const SwordBaseData& inSword); // without the party frame
    void SetUnionData(const SwordBaseData& inSword);       // name and levels alone
    void ClearIconUI(const IconAreaSettings& inSettings);
    void SetFatigue(const SwordBaseData& inSword); // cheap while it stays the same
    void SetHp(int inHp, int inHpMax) { setHp(float(inHp), float(inHpMax)); }
    void UpdateHpData(const FightingSwordData& inSword); // at the end of a turn
    // With soldiers it lets their effects begin first.
    Task<> PlayHpGaugeRecoverAnimation(int inHpBefore, int inHpAfter, int inHpMax, bool inHasEquip,
                                       CancellationToken inToken);

    // ---- Its marks.
    void SetSecretary(bool inIsSecretary);
    void SetCanShowLock(const SwordBaseData& inSword);
    void HideLock(); // for an empty cell; the area keeps its room
    void SetPartyId(const std::string& inText);
    void SetAmulet(const SwordBaseData* inSword);
    void SetUsageScoreIconActive(bool inIsShown);
    void SetHorseIcon(Ref<Sprite> inSprite);
    void SetArtifactIcon(int inSlot, Ref<Sprite> inSprite); // from 1

    // ---- Its two buttons, each bound once.
    void SetLockButton(ScrollviewSwordSettings::LockRequest inLockAction, SwordGetter inSword);
    const Observable<LockEnum>& UpdateLockObservable() const { return m_updateLockSubject; }
    // The bubble leads on to the supply popup, which works on the given store. The limiting area may be none.
    void SetSpeechBubble(ScrollviewSpeechBubble& inPrefab, Ref<RectTransform> inLimitedRT, SwordPartyData& inStore,
                         SwordGetter inSword);
    void UpdateSpeechBubbleButtonForParty(); // after areas were switched on or off

    OptionalRef<CanvasGroup> StatsCanvasGroup, MeterCanvasGroup, HorseArtifactCanvasGroup;
    OptionalRef<MorvekLifeMeter> SwordHpMeter;

private:
    struct BubbleBinding {
        Ref<ScrollviewSpeechBubble> prefab;
        Ref<RectTransform> limitedRT;
        SwordPartyData* store = nullptr;
        SwordGetter sword;
    };

    void setHp(float inHp, float inHpMax);
    void setPartyFrame(bool inIsLeader, const IconAreaSettings& inSettings);
    void showLock(int inProtect);
    void playSe(LockEnum inState) const;
    Task<> changeProtection(CancellationToken inToken);
    Task<> openSpeechBubble(CancellationToken inToken);

    OptionalRef<GameObject> m_thumbnailGO;
    OptionalRef<GameObject> m_statsGO;
    OptionalRef<Text> m_swordNameText, m_swordLevelText, m_falroLevelText, m_swordHpText, m_swordFatigueText;
    OptionalRef<GameObject> m_lockGO, m_lockUnlockedGO, m_lockLockedGO, m_lockLockedAndFavoriteGO;
    OptionalRef<MorvekButton> m_lockButton;
    OptionalRef<AudioClip> m_unlockSeClip, m_lockedSeClip, m_lockedWithFavoriteSeClip;
    OptionalRef<Image> m_partyTextImage;
    OptionalRef<Text> m_partyText;
    OptionalRef<Image> m_partyDot;
    OptionalRef<GameObject> m_meterGO;
    OptionalRef<MorvekMeter> m_swordLevelMeter, m_falroLevelMeter;
    OptionalRef<MorvekFatigueMeter> m_fatigueMeter;
    OptionalRef<GameObject> m_amuletGO, m_amuletNormalGO, m_amuletKiwameGO;
    OptionalRef<GameObject> m_horseArtifactGO;
    OptionalRef<Image> m_horseIconImage;
    std::vector<Ref<Image>> m_artifactIconImageArray;
    OptionalRef<GameObject> m_secretaryIconGO, m_usageScoreIconGO;
    OptionalRef<MorvekButton> m_speechBubbleButton;

    bool m_isLeaderFrameIconOnly = false;
    std::optional<std::pair<int, SwordData::FatigueType>> m_writtenFatigue;
    ScrollviewSwordSettings::LockRequest m_lockAction;
    SwordGetter m_lockSword;
    Subject<LockEnum> m_updateLockSubject;
    BubbleBinding m_bubble;
};

}
