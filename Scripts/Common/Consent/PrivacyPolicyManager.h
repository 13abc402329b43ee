#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Documents that a player agrees to; together as flags.
enum class PolicyType { None = 0, UserAgreement = 1, PrivacyPolicy = 2 };
constexpr PolicyType operator|(PolicyType inA, PolicyType inB) { return PolicyType(int(inA) | int(inB)); }
constexpr bool Has(PolicyType inPolicies, PolicyType inOne) { return (int(inPolicies) & int(inOne)) != 0; }

// Which version of the terms and of the privacy policy the player has agreed to on this device, and which ones hold
// now. Nothing is told to the attribution service while an agreement is outstanding.
class PrivacyPolicyManager {
public:
    static constexpr const char* ACCEPTED_POLICY_VERSION_KEY = "policy_version";
    static constexpr const char* ACCEPTED_USER_AGREEMENT_VERSION_KEY = "user_agreement_version";
    static constexpr int POLICY_VERSION_NONE = -2; // never agreed to

    static Task<> Initialize(int inServerPolicyVersion, int inServerUserAgreementVersion,
                             CancellationToken inToken = {});
    // Asks for what is outstanding. False when that is nothing.
    static Task<bool> ShowPrivacyPolicyIfNeeded(bool inIsNewUser, CancellationToken inToken);
    // Calls back when it is also decided about the attribution service.
    static void AcceptServerPrivacyPolicy(PolicyType inPolicies, std::function<void()> inOnComplete);
    static void ResetPrivacyPolicyAccepted(PolicyType inPolicies);

    static bool IsInitialized();
    static bool CanShowPrivacyPolicyOnPlatform(); // a page around the game asks for itself
    static int ServerPolicyVersion();
    static int ClientPolicyVersion();
    static int ServerUserAgreementVersion();
    static int ClientUserAgreementVersion();
    static bool IsPolicyAgreementNeeded();
    static bool IsUserAgreementNeeded();
    static bool IsAnyAgreementNeeded() { return IsPolicyAgreementNeeded() || IsUserAgreementNeeded(); }

private:
    static PolicyType choosePolicies(bool inIsNewUser);
    static void setAccepted(PolicyType inPolicies, int inPolicyVersion, int inUserAgreementVersion);
    static void throwIfNotInitialized();
};

}
