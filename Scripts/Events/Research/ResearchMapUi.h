#pragma once

#include "Scripts/Events/Research/CommonResearchPartyMapUi.h"

namespace Morvek {

class MemberStatusList;

// The surveys' panel on the earlier map: the same buttons beside the party's cells of that map, its recovery popup, and
// questions in its own words. View: Events/Common/Research/ResearchMapUi.
class ResearchMapUi final : public CommonResearchPartyMapUi {
    COMPONENT(ResearchMapUi, CommonResearchPartyMapUi)
public:
    bool HasOpenPopup() const override;
    // Only wounds let it ask, and then also about burnout.
    Task<bool> ShowContinueWarningProcess(CancellationToken inToken) override;
    Shared<Question> GoingHomeQuestion() const override;
    Shared<Question> RecoverQuestion(ResearchInjury inInjury) const override;
    // Nobody is asked where the sortie begins, since he has just left home.
    Task<bool> AskToLeave(Shared<Question> inQuestion, CancellationToken inToken) override;
    std::string ShortcutQuestion(std::string_view inItemName) const override;

private:
    void setMemberAssetLoad(std::vector<Asset>& ioAssetList) override;
    void buildMembers() override { }
    void showMembers() override;
    std::string diceQuestion() const override;
    bool takesItems(const SwordBaseData& inSword) const override;
    Task<> openRecovery(CancellationToken inToken) override;

    Ref<MemberStatusList> m_partyMemberStatusListClass;
};

}
