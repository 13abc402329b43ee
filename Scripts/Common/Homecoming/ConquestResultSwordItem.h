#pragma once

#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Engine {
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class MorvekMeter;
class MorvekText;
class VisibleAnimator;
struct LevelProgress;

// A row of an expedition's result: a sword, the experience that it has gained and its way to the next level.
class ConquestResultSwordItem final : public ScrollviewSwordItem {
    COMPONENT(ConquestResultSwordItem, ScrollviewSwordItem)

public:
    Task<> Initialize(PartyPlace inParty, CancellationToken inToken); // done when the row is hidden
    Task<> PlayAnimation(CancellationToken inToken);

    void UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList, ArtifactList inArtifactList) override;
    void SetResultData(int inGainedExp); // shows its sword as it was before the gain
    void SetBonusData(Ref<Sprite> inBadge);
    void ShowFace(bool inIsInjured);
    void UpdateExpCounter(const LevelProgress& inProgress, bool inIsLevelUp);

private:
    void setPartyId() override;

    PartyNumber m_party {1};
    Ref<Text> m_levelText, m_needExpText;
    Ref<MorvekText> m_getExpText, m_getExpPlusMarkText;
    Ref<MorvekMeter> m_levelMeter;
    Ref<GameObject> m_levelUpGO, m_levelContentGO, m_recieveExpContentGO;
    Ref<Image> m_bonusImage;
    Ref<VisibleAnimator> m_visibleAnimator;
};

}
