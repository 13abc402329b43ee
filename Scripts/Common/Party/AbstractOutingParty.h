#pragma once

#include "Scripts/Base/Localization/TermKey.h"
#include "Scripts/Common/Party/AbstractParty.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Morvek {

class CommonPopupData;
class StartButtonWithWarningIcon;

// The editor of a screen that sends a party somewhere. Its start button follows the shown party, and tells what speaks
// against it.
class AbstractOutingParty : public AbstractParty {
    COMPONENT(AbstractOutingParty, AbstractParty)

public:
    // What an event adds to the rules of who may go.
    struct EventRules {
        bool isEvent = false;
        std::vector<int> restrictSwordIdList;
        int nowField = 0;
    };
    // The dialogs about swords that are nearly burnt out, and about those that are.
    struct BurnoutTerms {
        TermKey title, before, beforeWarning, burnout, burnoutWarning;
    };

    // Those that apply to any of the swords.
    static std::vector<CommonPopupData> BurnoutQuestions(const SwordBaseList& inSwords, const BurnoutTerms& inTerms);
    // Asks them for a party. False after a no, or when the last one is closed without a yes.
    static Task<bool> AskAboutBurnout(PartyPlace inParty, BurnoutTerms inTerms, CancellationToken inToken);

    Task<> InitializeParty(PartyPlace inStartParty, CancellationToken inToken) override;
    void OpenParty();

    // A party that is fit to go.
    const Observable<PartyPlace>& OnPressStartButtonObservable() const { return m_onPressStartButtonSubject; }
    const Observable<Unit>& OnPressReturnButtonObservable() const { return m_onPressReturnButtonSubject; }

protected:
    struct Verdict {
        bool isSendable = false;
        std::vector<std::string> reasons; // without any, a party that can't go has a dead button
    };

    virtual Verdict judge(const PartyHelper::PartyStatusResult& inStatus);
    virtual PartyHelper::Outing outing() const = 0;
    virtual MorvekColorButtonEnum startButtonColor() const = 0;
    virtual void refuse(std::vector<std::string> inReasons); // lists them, if there are any
    void updateStatus() final { updateWarningStatus(); }

    EventRules m_eventRules; // none but on the quest top

private:
    PartyHelper::PartyStatusResult currentStatus() const;
    void updateWarningStatus();
    void onPressStart();

    Ref<StartButtonWithWarningIcon> m_startButtonWithWarningIcon;
    Subject<PartyPlace> m_onPressStartButtonSubject;
    Subject<> m_onPressReturnButtonSubject;
};

}
