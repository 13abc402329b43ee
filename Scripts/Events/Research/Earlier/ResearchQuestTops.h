#pragma once

#include "Scripts/Earlier/EventTop/AbstractEventQuestTop.h"
#include "Scripts/MasterData/EventConst.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

class EventItemContent;
class EventRewardPopup;
class MorvekOrientationButton;

// The stage that a survey has reached, with the dice that are left for it.
class ResearchQuestTopCommonContent final : public Component {
    COMPONENT(ResearchQuestTopCommonContent, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent);
    void Initialize(const SallyApi::REvent& inEvent, std::string inLink);

private:
    Ref<MorvekOrientationButton> m_tipsButton;
    Ref<Image> m_fieldImage;
    Ref<Text> m_fieldText, m_recoveryTimeText, m_descriptionText;
    Ref<GameObject> m_fieldClearIconGO;
    std::vector<Ref<GameObject>> m_diceIconArray;
};

// The base of the surveys' tops on the earlier quest top. A survey always goes to the present field. While a party is
// out for it, the panel's button leads back to that party. Today's are AbstractQuestTopResearch.
class AbstractResearchQuestTop : public AbstractEventQuestTop {
    COMPONENT(AbstractResearchQuestTop, AbstractEventQuestTop)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const Host& inHost) override;
    void AddEventSallyParam(FormFields& ioFields) const override;

protected:
    virtual std::string m_linkId() const = 0;
    virtual int researchType() const = 0;                    // one of EventConst's RESEARCH types
    virtual int getRestrictMemberCount() const { return 0; } // any number

    int m_nowField = 1;

private:
    void onEnable() override;
    void showStage(const Host& inHost) const;
    void offerResume(const Host& inHost);
    void updateItemAmount();

    Ref<ResearchQuestTopCommonContent> m_researchQuestTopCommonContent;
    Ref<EventItemContent> m_itemContent;
    Ref<EventRewardPopup> m_eventRewardPopup;
    Ref<Button> m_openRewardPopupButton, m_purchaseButton;
    Ref<QuestTopPartyScrollController> m_parties; // while one of them is out
};

class JurakudaiQuestTop final : public AbstractResearchQuestTop {
    COMPONENT(JurakudaiQuestTop, AbstractResearchQuestTop)
public:
    void Initialize(const Host& inHost) override;

private:
    std::string m_linkId() const override;
    int researchType() const override { return EventConst::RESEARCH_JURAKUDAI_TYPE; }

    Ref<Text> m_enemyBreakCountText;
};

// The first fields of these two take five swords, as long as somebody joins them there.
class TosaQuestTop final : public AbstractResearchQuestTop {
    COMPONENT(TosaQuestTop, AbstractResearchQuestTop)
private:
    static constexpr int RESTRICT_FIELD_ID = 1, RESTRICT_MEMBER_COUNT = 5;
    std::string m_linkId() const override;
    int researchType() const override { return EventConst::RESEARCH_TOSA_TYPE; }
    int getRestrictMemberCount() const override { return m_nowField <= RESTRICT_FIELD_ID ? RESTRICT_MEMBER_COUNT : 0; }
};

class TempoEdoQuestTop final : public AbstractResearchQuestTop {
    COMPONENT(TempoEdoQuestTop, AbstractResearchQuestTop)
private:
    static constexpr int RESTRICT_FIELD_ID = 2, RESTRICT_MEMBER_COUNT = 5;
    std::string m_linkId() const override;
    int researchType() const override { return EventConst::RESEARCH_TEMPO_EDO_TYPE; }
    int getRestrictMemberCount() const override { return m_nowField <= RESTRICT_FIELD_ID ? RESTRICT_MEMBER_COUNT : 0; }
};

class KumamotoQuestTop final : public AbstractResearchQuestTop {
    COMPONENT(KumamotoQuestTop, AbstractResearchQuestTop)
private:
    std::string m_linkId() const override;
    int researchType() const override { return EventConst::RESEARCH_KUMAMOTO_TYPE; }
};

class KofuQuestTop final : public AbstractResearchQuestTop {
    COMPONENT(KofuQuestTop, AbstractResearchQuestTop)
private:
    std::string m_linkId() const override;
    int researchType() const override { return EventConst::RESEARCH_KOFU_TYPE; }
};

}
