#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Trade/ExchangeApi.h"
#include "Scripts/Scenes/Exchange/ExchangeSceneArguments.h"

namespace Morvek {

// What the exchange counter offers, which of it the player has selected, and its guides.
class ExchangeSceneModel final : public Counted {
public:
    using Entry = ControllerExchange::RExchangeItemInfo;
    static constexpr int UNSELECTED_INDEX = -1, LIST_INDEX_TOP = 0;

    Task<> CallIndexApi(CancellationToken inToken);
    Task<ExchangeBuyApi> CallExchangeApi(CancellationToken inToken); // for the selected entry
    const ExchangeIndexApi& IndexApiResponse() const { return m_indexApiResponse; }
    const Observable<ExchangeIndexApi>& OnIndexApiCalledObservable() const { return m_onIndexApiCalledSubject; }

    // These when the counter has their tabs, else the first ones.
    Shared<ExchangeSceneArguments> ValidationArgs(Shared<ExchangeSceneArguments> inArguments) const;
    bool HasLeftTab(LeftTabType inTab) const { return sealExchangeData(inTab); }
    std::vector<Entry> Entries(LeftTabType inLeftTab, TopTabType inTopTab) const; // in the order of their keys
    std::optional<DateTime> LimitedExchangeCloseDateTime() const;

    LeftTabType SelectedLeftTab = LeftTabType::Walk;
    TopTabType SelectedContentTab = TopTabType::Sword;

    // The shown panel tells what is selected in it: a contents id, or UNSELECTED_INDEX.
    void SelectItem(int inContentsId);
    std::optional<Entry> SelectedEntry() const; // none also while the panel of another tab is still to select
    const Observable<Unit>& OnSelectedItemChangedObservable() const { return m_selectedItemChangedSubject; }

    bool IsSceneInitializing = true;
    bool IsPlayingGuide() const; // or one is still due for the selected left tab
    Task<> CheckAndPlayGuide(CancellationToken inToken);

private:
    const ControllerExchange::RSealExchangeData* sealExchangeData(LeftTabType inTab) const;
    std::vector<RGuide> pendingGuides() const;

    ExchangeIndexApi m_indexApiResponse;
    Subject<ExchangeIndexApi> m_onIndexApiCalledSubject;
    int m_selectedItemContentId = UNSELECTED_INDEX;
    Subject<> m_selectedItemChangedSubject;
    std::set<GuideCategory> m_playedGuides;
    bool m_isFoxSpeaking = false;
};

}
