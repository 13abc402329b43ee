#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class MorvekMeter;
class MorvekText;
struct ConquestResultPopupArguments;
struct RItemAmount;

// Something that an expedition has brought, and how many.
class ConquestResultIcon final : public Component {
    COMPONENT(ConquestResultIcon, Component)

public:
    void Set(int inCount);
    void Set(const RItemAmount& inItem); // its icon must be loaded

private:
    Ref<Image> m_iconImage;
    Ref<Text> m_numberText;
};

// All of an expedition's result but the swords: the player, where the party was, the grade and the rewards.
class ConquestResultSummary final : public Component {
    COMPONENT(ConquestResultSummary, Component)

public:
    static bool IsOneOfTheFourResources(const RItemAmount& inReward);

    void Show(const ConquestResultPopupArguments& inResult, const std::string& inPartyName);
    void ShowLevelUp(int inLevel, int inMoney);

private:
    void showPlayer();
    void showRewards(const ConquestResultPopupArguments& inResult);

    Ref<Text> m_dorvanLevelText, m_dorvanNameText;
    Ref<MorvekMeter> m_dorvanMeter;
    Ref<Text> m_partyNameText, m_episodeIdText, m_fieldIdText, m_fieldTitleText;
    std::vector<Ref<GameObject>> m_resultGOArray; // by grade
    Ref<MorvekText> m_expPlayer, m_expBase;
    std::vector<Ref<ConquestResultIcon>> m_resourceItemArray, m_rewardItemArray, m_seasonRewardItemArray;
    Ref<GameObject> m_dorvanLevelUpEffectGO;
    Ref<Text> m_dorvanLevelUpText;
};

}
