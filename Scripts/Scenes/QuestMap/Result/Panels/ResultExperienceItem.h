#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultBattleItem.h"

namespace Engine {
class CanvasGroup;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class MorvekMeter;
class MorvekText;
class OneShotAnimator;
struct LevelProgress;

// A row of the experience panel. It has two faces: first what the sword has gained, and then, beside the continue
// popup, the state that it is in.
class ResultExperienceItem final : public AbstractResultBattleItem {
    COMPONENT(ResultExperienceItem, AbstractResultBattleItem)
public:
    static constexpr int NO_GAIN = -1; // for a sword that didn't fight
    static constexpr float FADE_SECONDS = 0.3f;

    void Initialize(PartyPlace inParty, int inSlot, const ScrollviewSwordSettings& inSettings,
                    SwordPartyData& inStore) override;
    void UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList, ArtifactList inArtifactList) override;

    // ---- What it has gained.
    void SetResultData(const SwordBaseData& inSword, int inGetExp); // shows it as it was before
    void SetBonusData(Ref<Sprite> inBadge);
    void SetUsageScore(int inCurrentScore, int inGetScore, bool inShouldPlayRename);
    void SetMvp(bool inIsMvp);
    void UpdateExpCounter(const LevelProgress& inProgress, bool inIsLevelUp);
    bool ShouldPlayUsageScoreRenameEffect() const { return m_shouldPlayUsageScoreRenameEffect; }
    Task<> PlayUsageScoreRenameEffect(CancellationToken inToken);

    // ---- From the one face to the other: at the battle's speed, or at once.
    Task<> PlayEndAnimation(CancellationToken inToken);
    Task<> PlayStartStatusAnimation(CancellationToken inToken);
    void SetExperienceEnd();
    void SetStartStatus();

private:
    using Groups = std::vector<Ref<CanvasGroup>>;
    Groups experienceGroups() const;
    Groups statusGroups() const;
    Task<> fade(const Groups& inGroups, float inAlpha, CancellationToken inToken);
    void showStatusParts();

    Ref<Text> m_swordNameText, m_swordLevelText, m_needExpText, m_skillNameText;
    Ref<MorvekText> m_getExpText, m_getExpPlusMarkText;
    Ref<MorvekMeter> m_levelMeter;
    Ref<GameObject> m_levelUpGO, m_mvpGO;
    Ref<Image> m_bonusImage;
    Ref<Text> m_currentUsageScoreText, m_getUsageScoreText;
    Ref<OneShotAnimator> m_usageScoreEffectAnimator;
    Ref<CanvasGroup> m_levelCanvasGroup, m_recieveCanvasGroup, m_equipCanvasGroup, m_usageScoreCanvasGroup;

    bool m_shouldPlayUsageScoreRenameEffect = false;
    bool m_isExperienceOver = false;
};

}
