/*
 * Runs the settings popup from waking to closing. On waking it records the choices that the server
 * keeps, and onInitialize then sets up tabs, start page and buttons from the arguments and the
 * player's state. While it is open, the choices change in PlayerData and not here. onClose
 * compares PlayerData with the record, sends the choices if they differ, and only afterwards tells
 * its listeners.
 */
#include "Scripts/Popups/Settings/SettingsPopup.h"

#include "Scripts/Api/Repository/Account/UserApiRepository.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Popups/Settings/DataSettingTab.h"
#include "Scripts/Popups/Settings/SettingsPopupView.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(SettingsPopup, m_view)

const Observable<Unit>& SettingsPopup::OnDownloadAllObservable() const
{
    return m_view->DataTab().OnClickDownloadAllButtonObservable();
}

const Observable<Unit>& SettingsPopup::OnCacheClearObservable() const
{
    return m_view->DataTab().OnClickCacheClearButtonObservable();
}

const Observable<Unit>& SettingsPopup::OnWalkCacheClearObservable() const
{
    return m_view->DataTab().OnClickWalkCacheClearButtonObservable();
}

const Observable<Unit>& SettingsPopup::OnDeleteUserDataObservable() const
{
    return m_view->DataTab().OnClickDeleteUserDataButtonObservable();
}

SettingsPopup::Choices SettingsPopup::Choices::Current()
{
    const PlayerData& player = PlayerData::Current();
    return {player.secretary_bgm_flg, player.ClothesType, player.IsVisibleFirstSword};
}

Task<> SettingsPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    // Opened without arguments, it is the normal settings on the sound page.
    if (!inArguments)
        inArguments = Make<Arguments>(SettingsType::Normal, StartPageType::Sound);
    hideTabs(inArguments->SettingsType);
    const StartPageType page = inArguments->StartPageType;
    if (page < StartPageType::Sound || page > StartPageType::Data)
        throw std::out_of_range("No such page of the settings");
    // The enum's value is used as the tab's index, so Secretary selects tab 1 and Data tab 3.
    m_view->SetSelectedTabIndex(int(page));

    // Plain arguments give null here, and the download button is then left as it is.
    const auto* const atLoading = dynamic_cast<ArgumentsAtLoading*>(inArguments.Get());
    if (atLoading && !atLoading->IsDownloadableAllAssets)
        m_view->DataTab().DisableDownloadAllButton();
    const PlayerData& player = PlayerData::Current();
    // The secretary's tab can be used only while the injury worked out from his hit points is
    // below medium.
    m_view->SetInteractableSecretarySettingTab(SwordData::GetInjury(player.secretary_hp, player.secretary_hp_max)
                                               < SwordData::MEDIUM_INJURY);
    return {};
}

void SettingsPopup::hideTabs(SettingsType inType)
{
    if (inType < SettingsType::Normal || inType > SettingsType::SoundAndDataSetting)
        throw std::out_of_range("No such type of settings");
    // The sound tab is not touched by any type. OnlySoundSetting fails all three tests, so it
    // hides the other three tabs.
    m_view->SetEnabledSecretarySettingTab(inType == SettingsType::Normal);
    m_view->SetEnabledSystemSettingTab(inType == SettingsType::Normal);
    m_view->SetEnabledDataSettingTab(inType == SettingsType::SoundAndDataSetting);
}

Task<> SettingsPopup::onClose(bool, CancellationToken inToken)
{
    const Choices choices = Choices::Current();
    // The comparison is with the state on waking, so a choice that was changed and then changed
    // back costs no request.
    if (choices == m_choicesWhenOpen)
        co_return;
    {
        // Held across the wait for the server and released at the end of this block, before the
        // listeners below are called. If the request throws, they are not called.
        const InputLock lock;
        const UserSettingApi reply = co_await UserApiRepository::Setting(
            choices.secretaryMusicFlag, choices.clothesType, choices.isVisibleFirstSword, inToken);
        // The music's id comes from the reply, as the popup sends only the flag.
        PlayerData::Current().secretary_bgm_id = reply.secretary_bgm_id;
    }
    if (choices.clothesType != m_choicesWhenOpen.clothesType)
        m_onClothesTypeChangedSubject.Send(choices.clothesType);
    if (choices.isVisibleFirstSword != m_choicesWhenOpen.isVisibleFirstSword)
        m_onVisibleFirstSwordChangedSubject.Send();
}

}
