/*
 * Declares the controller of the bar over the map, which stands between the view with its buttons,
 * the secretary, the sparrow and the services of the walk. Others see it as ITopUI, while its
 * owner also calls Initialize, RefreshSparrow and Dispose and listens for the end of the day.
 * Presses are first noted and then acted on from update, not in the callback that brings them.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/Common/WalkPopupInfo.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Pins/IPinController.h"
#include "Scripts/Scenes/Walk/TopUI/ISecretaryContents.h"
#include "Scripts/Scenes/Walk/TopUI/ITopUI.h"
#include "Scripts/Scenes/Walk/TopUI/ITopUISparrow.h"
#include "Scripts/Scenes/Walk/TopUI/TopUIView.h"

namespace Morvek {

class TopUI final : public Component, public ITopUI {
    COMPONENT(TopUI, Component)
public:
    Task<> Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken);
    Task<> RefreshSparrow(CancellationToken inToken); // on a new day
    void Dispose() override;

    // Comes straight from the view, without the wait for the next frame that the other buttons
    // have.
    const Observable<Unit>& OnSkipObservable() const override { return m_topUIView->SkipObservable(); }
    // These two give out references, so they may be called only while the parts exist.
    ISecretaryContents& Secretary() const override { return *m_secretaryContents; }
    ITopUISparrow& Sparrow() const override { return *m_topSparrow; }
    void SetSkipButtonActive(bool inIsActive) override;
    void SetUiActive(bool inIsActive) override;

    // A press has found that the day is over: the walk must begin anew.
    const Observable<Unit>& DateChangeObservable() const { return m_dateChangeSubject; }

protected:
    void update() override;

private:
    IWalkModel& model() const;
    void subscribe();
    void showPinCount(const PinData& inPins);

    // The way of a press: note keeps it, press readies the sparrow and the sound, act chooses the
    // answer, actToday takes what needs the current day.
    void note(TopUIButtonTypes inType);
    void press(TopUIButtonTypes inType);
    void playButtonSe(TopUIButtonTypes inType) const;
    void act(TopUIButtonTypes inType);
    void actToday(TopUIButtonTypes inType);
    void tellDateChange();

    Task<> openPopup(WalkPopupInfo::Info<IWalkServicePopup> inInfo, CancellationToken inToken);
    Task<> resetCompass(CancellationToken inToken);
    Task<> moveToCurrentLocation(CancellationToken inToken);
    Task<> placePin(CancellationToken inToken);
    Task<> playSparrowTutorial(CancellationToken inToken);
    Task<> clickSparrow(CancellationToken inToken);
    void goToShop();

    Ref<TopUIView> m_topUIView;
    Ref<ITopUISecretary> m_secretaryContents;
    Ref<ITopUISparrowSlot> m_topSparrow;
    // Empty until Initialize; model() can't be used before.
    Shared<IServiceLocator> m_serviceLocator;
    // Made anew by Initialize and cancelled by Dispose. The tasks below get its token.
    CancellationSource m_tokenSource;
    Subject<> m_dateChangeSubject;
    std::optional<TopUIButtonTypes> m_pressed; // waits whether another press follows at once
    // The frame of the noted press. It means something only while m_pressed holds a value.
    int64_t m_pressFrame = 0;
};

}
