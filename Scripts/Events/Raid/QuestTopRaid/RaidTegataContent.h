#pragma once

#include "Scripts/Earlier/EventTop/DefensiveBattleTegataContent.h"
#include "Scripts/Earlier/EventTop/EventItemUseToggle.h"
#include "Scripts/Earlier/QuestTop/Party/PartyStatus.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyScrollController.h"

// What the raid's top varies of the parts that it shares with the earlier event tops.
namespace Morvek {

class RaidTegataContent final : public DefensiveBattleTegataContent {
    COMPONENT(RaidTegataContent, DefensiveBattleTegataContent)
public:
    // True for each window that opens, false for each that closes.
    const Observable<bool>& OpenClosePopupObservable() const { return m_openClosePopupSubject; }

private:
    void showPopup(GameObject& ioPopup) override;
    void hidePopup(GameObject& ioPopup) override;
    void setEventAssetLoad(std::vector<Asset>& ioAssetList) override;

    Subject<bool> m_openClosePopupSubject;
};

// Descriptions are written for paper. On the raid's dark ground, one of their colours gives way to another.
class RaidEventItemUseToggle final : public EventItemUseToggle {
    COMPONENT(RaidEventItemUseToggle, EventItemUseToggle)
private:
    std::string processString(std::string inDescription) const override;

    Color m_oldColor, m_newColor;
};

class RaidPartyStatus final : public PartyStatus {
    COMPONENT(RaidPartyStatus, PartyStatus)
private:
    Color m_noLeaderNoticeColor() const override;
    Color m_cannotSupportColor() const override;
};

class RaidQuestTopPartyScrollController final : public QuestTopPartyScrollController {
    COMPONENT(RaidQuestTopPartyScrollController, QuestTopPartyScrollController)
public:
    PartyHelper::Outing Outing() const override { return PartyHelper::Outing::Raid; }

private:
    std::string getArrowAssetPath() const override;
};

}
