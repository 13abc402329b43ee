#pragma once

#include "Scripts/Earlier/EventTop/AbstractQuestTopContent.h"

namespace Morvek {

class IPartyStatusCheckable;

// The selected field of the running event, beside the event's own top, and the way to the parties. View:
// EventQuestTopCommonContent.
class EventQuestTopCommonContent final : public AbstractQuestTopContent {
    COMPONENT(EventQuestTopCommonContent, AbstractQuestTopContent)
public:
    void Initialize(int inFieldId, QuestTopPartyScrollController* inParties, const SallyApi::REvent& inEvent) override;
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    void SetPartyStatusChecker(Shared<IPartyStatusCheckable> inChecker);

    void UpdateFieldInfo(int inFieldId) override;
    void UpdateFieldInfo(int inFieldId, int inEventLayerId) override; // the second layer has a name of its own
    void UpdateLevelIconByEventLayerId(int inLayerId) override;
    // Those of the field, unless told otherwise: a row of any table of conditions.
    void ShowConditions(const auto& inRow) { showConditions(inRow.Time, inRow.Location, inRow.Weather); }

    // A party is out already: the button leads back to it, and the event's top hears its clicks.
    void ChangePartySelectToResumeButton() override;
    void InvalidPartyViewScroll() override { m_isValidPartyViewScroll = false; }

private:
    using Codes = std::span<const int>;
    void showConditions(Codes inTime, Codes inLocation, Codes inWeather);
    void showDifficulty(int inDifficulty);

    Ref<Image> m_ground; // that of the event's tab, or a plain one
    Ref<Text> m_fieldNameText, m_timeText, m_locationText, m_weatherText;
    Ref<GameObject> m_bossDefeatCount;
    Ref<Text> m_bossDefeatCountText;
    std::vector<Ref<Image>> m_levelIconImageArray, m_itemIconArray;
    Ref<GameObject> m_findsGO; // around the latter
    Ref<Sprite> m_levelIconInactiveSprite;

    int m_eventFieldId = 1;
    Ref<Sprite> m_levelIconActiveSprite; // which the view shows
    bool m_isValidPartyViewScroll = true;
    SallyApi::REvent m_sallyEventData;
    Shared<IPartyStatusCheckable> m_partyStatusChecker;
};

}
