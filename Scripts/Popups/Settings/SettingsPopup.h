#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

class SettingsPopupView;

enum class SettingsType { Normal, OnlySoundSetting, SoundAndDataSetting }; // Normal has all tabs but the data's
enum class StartPageType { Sound, Secretary, System, Data };               // in the order of the tabs

struct SettingsPopupArguments : AbstractPopupArguments {
    SettingsPopupArguments(Morvek::SettingsType inSettingsType, Morvek::StartPageType inStartPageType)
        : SettingsType(inSettingsType), StartPageType(inStartPageType)
    {
    }

    Morvek::SettingsType SettingsType;
    Morvek::StartPageType StartPageType;
};

// The title's: it alone can download and clear.
struct SettingsPopupArgumentsAtLoading final : SettingsPopupArguments {
    explicit SettingsPopupArgumentsAtLoading(bool inIsDownloadableAllAssets)
        : SettingsPopupArguments(Morvek::SettingsType::SoundAndDataSetting, Morvek::StartPageType::Sound),
          IsDownloadableAllAssets(inIsDownloadableAllAssets)
    {
    }

    bool IsDownloadableAllAssets;
};

// What the player can set, on four tabs. The tabs write into the player's state at once; what the server keeps of it is
// sent when the popup closes, if it has changed. SettingsPopupManager opens it.
class SettingsPopup final : public AbstractPopupWith<SettingsPopupArguments> {
    COMPONENT(SettingsPopup, AbstractPopup)
public:
    using Arguments = SettingsPopupArguments;
    using ArgumentsAtLoading = SettingsPopupArgumentsAtLoading;

    // While it closes, after the server has taken the change.
    const Observable<int>& OnClothesTypeChangedObservable() const { return m_onClothesTypeChangedSubject; }
    const Observable<Unit>& OnVisibleFirstSwordChangedObservable() const { return m_onVisibleFirstSwordChangedSubject; }

    // The buttons of the data tab do nothing by themselves.
    const Observable<Unit>& OnDownloadAllObservable() const;
    const Observable<Unit>& OnCacheClearObservable() const;
    const Observable<Unit>& OnWalkCacheClearObservable() const;
    const Observable<Unit>& OnDeleteUserDataObservable() const;

private:
    // What the server keeps.
    struct Choices {
        bool secretaryMusicFlag = false;
        int clothesType = 0;
        bool isVisibleFirstSword = false;

        static Choices Current();
        bool operator==(const Choices&) const = default;
    };

    void onAwake() override { m_choicesWhenOpen = Choices::Current(); }
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;
    void hideTabs(SettingsType inType);

    Ref<SettingsPopupView> m_view;
    Subject<int> m_onClothesTypeChangedSubject;
    Subject<> m_onVisibleFirstSwordChangedSubject;
    Choices m_choicesWhenOpen;
};

}
