/*
 * Keeps the server's and the device's version numbers for two documents in one shared state and
 * treats a document as outstanding while the device's number is the lower. Initialize fills that
 * state and has to come before asking or accepting. ShowPrivacyPolicyIfNeeded opens the popup,
 * which hands the player's answer back through AcceptServerPrivacyPolicy. Tracking starts in
 * Initialize when nothing is outstanding, otherwise on acceptance.
 */
#include "Scripts/Common/Consent/PrivacyPolicyManager.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Static.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Consent/PrivacyPolicyPopup.h"
#include "Scripts/Common/Tracking/DataTrackingManager.h"
#include "Scripts/Common/Tracking/PlatformAdvertisement.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

// Before Initialize both sides are 0, and 0 < 0 reads as "nothing needed". The getters don't
// throw, so IsInitialized tells a real answer from this default.
struct State {
    bool isInitialized = false;
    int serverPolicyVersion = 0;
    int clientPolicyVersion = 0;
    int serverUserAgreementVersion = 0;
    int clientUserAgreementVersion = 0;
};
Static<State> s_state;

}

bool PrivacyPolicyManager::IsInitialized() { return s_state->isInitialized; }
bool PrivacyPolicyManager::CanShowPrivacyPolicyOnPlatform() { return !DeviceData::IsPlatformWebGL(); }
int PrivacyPolicyManager::ServerPolicyVersion() { return s_state->serverPolicyVersion; }
int PrivacyPolicyManager::ClientPolicyVersion() { return s_state->clientPolicyVersion; }
int PrivacyPolicyManager::ServerUserAgreementVersion() { return s_state->serverUserAgreementVersion; }
int PrivacyPolicyManager::ClientUserAgreementVersion() { return s_state->clientUserAgreementVersion; }
// A device number above the server's doesn't ask again: 4 < 3 is false.
bool PrivacyPolicyManager::IsPolicyAgreementNeeded() { return ClientPolicyVersion() < ServerPolicyVersion(); }

bool PrivacyPolicyManager::IsUserAgreementNeeded()
{
    return ClientUserAgreementVersion() < ServerUserAgreementVersion();
}

void PrivacyPolicyManager::throwIfNotInitialized()
{
    if (!s_state->isInitialized)
        throw std::logic_error("[PrivacyPolicyManager]: 初期化が未完了の状態なので、利用できません。初期化するには、"
                               "PrivacyPolicyManager.Initialize()を呼び出してください");
}

Task<> PrivacyPolicyManager::Initialize(int inServerPolicyVersion, int inServerUserAgreementVersion,
                                        CancellationToken inToken)
{
    // Where the policy is unavailable the server side becomes -2. A device that never agreed also
    // holds -2, so the policy can't become outstanding there.
    s_state->serverPolicyVersion =
        MorvekSpecifics::IsPrivacyPolicyUnAvailable() ? POLICY_VERSION_NONE : inServerPolicyVersion;
    s_state->serverUserAgreementVersion = inServerUserAgreementVersion;
    s_state->clientPolicyVersion = SaveUtill::GetInt(ACCEPTED_POLICY_VERSION_KEY, POLICY_VERSION_NONE);
    s_state->clientUserAgreementVersion = SaveUtill::GetInt(ACCEPTED_USER_AGREEMENT_VERSION_KEY, POLICY_VERSION_NONE);
    // Set before the waits below, so the popup can be asked for while tracking is still being
    // settled.
    s_state->isInitialized = true;
    // With an agreement outstanding, tracking is left to AcceptServerPrivacyPolicy.
    if (IsAnyAgreementNeeded())
        co_return;
    if (!DeviceData::IsPlatformIOS()
        && !(co_await PlatformAdvertisement::RequestAdvertisement(inToken)).IsTrackingEnabled)
        co_return;
    // The flag is shared because a cancelled wait can end this coroutine before the callback
    // writes to it.
    const auto isStarted = std::make_shared<bool>(false);
    DataTrackingManager::InitializeAndStartTracking([isStarted] { *isStarted = true; });
    co_await WaitUntil([isStarted] { return *isStarted; }, inToken);
}

PolicyType PrivacyPolicyManager::choosePolicies(bool inIsNewUser)
{
    // A new user gets the document even when its versions match. With terms 1 of 2 and policy 3 of
    // 3, a returning player sees the terms alone, a new one sees both.
    const PolicyType terms = inIsNewUser || IsUserAgreementNeeded() ? PolicyType::UserAgreement : PolicyType::None;
    if (MorvekSpecifics::IsPrivacyPolicyUnAvailable())
        return terms;
    return inIsNewUser || IsPolicyAgreementNeeded() ? terms | PolicyType::PrivacyPolicy : terms;
}

Task<bool> PrivacyPolicyManager::ShowPrivacyPolicyIfNeeded(bool inIsNewUser, CancellationToken inToken)
{
    // Comes before the check for initialization, so this platform gets false even if Initialize
    // has not run.
    if (!CanShowPrivacyPolicyOnPlatform())
        co_return false;
    throwIfNotInitialized();
    // Holds for new users too: inIsNewUser widens the choice of documents but doesn't open the
    // popup by itself.
    if (!IsAnyAgreementNeeded())
        co_return false;
    const auto arguments = Make<PrivacyPolicyPopup::Arguments>(choosePolicies(inIsNewUser));
    const std::string path =
        AssetPathUtil::GetResourcesPopupPath(AssetData::Common::WebviewPopup::PRIVACY_POLICY_PATH, true);
    co_await PopupManager::Instance()
        ->Create<PrivacyPolicyPopup>(*Resources::Load<GameObject>(path), arguments, inToken,
                                     {.mustBeCloseByClickingBehind = false})
        .UntilClosed(inToken);
    // Tells that the popup was shown; the accepted versions were already stored by the popup's own
    // call to AcceptServerPrivacyPolicy.
    co_return true;
}

// Writes each chosen document to both the saved value and the state, so the IsNeeded checks change
// at once without another Initialize. A document without its flag keeps its version.
void PrivacyPolicyManager::setAccepted(PolicyType inPolicies, int inPolicyVersion, int inUserAgreementVersion)
{
    if (Has(inPolicies, PolicyType::UserAgreement)) {
        SaveUtill::SetInt(ACCEPTED_USER_AGREEMENT_VERSION_KEY, inUserAgreementVersion);
        s_state->clientUserAgreementVersion = inUserAgreementVersion;
    }
    if (Has(inPolicies, PolicyType::PrivacyPolicy)) {
        SaveUtill::SetInt(ACCEPTED_POLICY_VERSION_KEY, inPolicyVersion);
        s_state->clientPolicyVersion = inPolicyVersion;
    }
    SaveUtill::Save();
}

void PrivacyPolicyManager::AcceptServerPrivacyPolicy(PolicyType inPolicies, std::function<void()> inOnComplete)
{
    throwIfNotInitialized();
    // Stores the server's number instead of a plain yes, so a later rise from 3 to 4 asks again.
    setAccepted(inPolicies, s_state->serverPolicyVersion, s_state->serverUserAgreementVersion);
    DataTrackingManager::InitializeAndStartTracking(std::move(inOnComplete));
}

void PrivacyPolicyManager::ResetPrivacyPolicyAccepted(PolicyType inPolicies)
{
    // Writes the same -2 that Initialize reads when no value is saved.
    setAccepted(inPolicies, POLICY_VERSION_NONE, POLICY_VERSION_NONE);
}

}
