#pragma once

#include "Scripts/Base/IDisposable.h"
#include "Scripts/Scenes/Walk/Common/AbstractWalkPopup.h"
#include "Scripts/Scenes/Walk/Common/WalkPopupInfo.h"

namespace Morvek {

// Makes the walk's popups, which are not those of the rest of the game:
//     const auto popup = co_await popups.Create(WalkPopupInfo::WARNING, inToken);
//     popup->Initialize(m_serviceLocator);
//     co_await popup->Open(WalkWarningPopup::WarningType::NoEntry, inToken);
//     co_await popup->OnCloseAsync(inToken);
// A popup is hidden until it is opened, and destroyed when it has closed.
class IPopupManager : public IDisposable {
public:
    virtual bool HasPopup() const = 0; // also one that is not open yet

    template<class T>
    Task<Ref<T>> Create(const WalkPopupInfo::Info<T>& inInfo, CancellationToken inToken)
    {
        return as<T>(create(inInfo.Path(), PlaceType::PreFade, std::move(inToken)));
    }
    // The same above the screen's fade.
    template<class T>
    Task<Ref<T>> CreateFront(const WalkPopupInfo::Info<T>& inInfo, CancellationToken inToken)
    {
        return as<T>(create(inInfo.Path(), PlaceType::FrontFade, std::move(inToken)));
    }

protected:
    enum class PlaceType { PreFade, FrontFade };
    virtual Task<Ref<AbstractWalkPopup>> create(std::string inPath, PlaceType inPlace, CancellationToken inToken) = 0;

private:
    template<class T>
    static Task<Ref<T>> as(Task<Ref<AbstractWalkPopup>> inPopup)
    {
        return Then<Ref<T>>(Untyped(inPopup),
                            [inPopup] { return Ref<T>(dynamic_cast<T*>(inPopup.State()->result->Get())); });
    }
};

}
