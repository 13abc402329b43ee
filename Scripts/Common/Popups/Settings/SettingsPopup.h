#pragma once

#include "Scripts/Common/Popups/AbstractPopup.h"

namespace Morvek {

struct SettingsPopupArguments : AbstractPopupArguments { };

// The title's: it alone can download and clear.
struct SettingsPopupArgumentsAtLoading final : SettingsPopupArguments {
    explicit SettingsPopupArgumentsAtLoading(bool inIsDownloadableAllAssets)
        : IsDownloadableAllAssets(inIsDownloadableAllAssets)
    {
    }
    bool IsDownloadableAllAssets;
};

// What the player can set. So far it holds the care of downloaded data, which it leaves to whoever listens.
class SettingsPopup final : public AbstractPopupWith<SettingsPopupArguments> {
    COMPONENT(SettingsPopup, AbstractPopup)
public:
    using Arguments = SettingsPopupArguments;
    using ArgumentsAtLoading = SettingsPopupArgumentsAtLoading;

    const Observable<Unit>& OnDownloadAllObservable() const;
    const Observable<Unit>& OnCacheClearObservable() const;
    const Observable<Unit>& OnWalkCacheClearObservable() const;
    const Observable<Unit>& OnDeleteUserDataObservable() const;

private:
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    Ref<Button> m_downloadAllButton;
    Ref<Button> m_cacheClearButton;
    Ref<Button> m_walkCacheClearButton;
    Ref<Button> m_deleteUserDataButton;
};

}
