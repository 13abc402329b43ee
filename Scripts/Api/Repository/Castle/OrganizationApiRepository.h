/*
 * Declares the requests for the record book and the player's texts, with the form keys they share.
 * Names have separate calls for checking and for editing, and the edits don't call the checks
 * themselves. All methods are static, and their replies are forward declared.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct OrganizationCheckCastleNameApi;
struct OrganizationCheckNameApi;
struct OrganizationCheckNewApi;
struct OrganizationEditCastleNameApi;
struct OrganizationEditIntroductionApi;
struct OrganizationEditNameApi;
struct OrganizationIndexApi;
struct OrganizationOpenVoiceApi;

// The record book, and the texts in which the player speaks.
class OrganizationApiRepository {
public:
    // The check and the edit of a name send it under the same key.
    static constexpr const char* USER_NAME = "user_name";
    static constexpr const char* CASTLE_NAME = "castle_name";
    static constexpr const char* INTRODUCTION = "introduction";

    // Needs the player's store of swords, which it updates from the reply.
    static Task<OrganizationIndexApi> Index(CancellationToken inToken);
    // Stores nothing, so EditName must follow for the name to change.
    static Task<OrganizationCheckNameApi> CheckName(std::string inUserName, CancellationToken inToken);
    static Task<OrganizationEditNameApi> EditName(std::string inUserName, CancellationToken inToken);
    static Task<OrganizationCheckCastleNameApi> CheckCastleName(std::string inCastleName, CancellationToken inToken);
    // On success the player's data has the new castle name when the task ends.
    static Task<OrganizationEditCastleNameApi> EditCastleName(std::string inCastleName, CancellationToken inToken);
    // Checks it too.
    static Task<OrganizationEditIntroductionApi> EditIntroduction(std::string inIntroduction,
                                                                  CancellationToken inToken);
    static Task<OrganizationOpenVoiceApi> OpenVoice(int inAnniversaryId, int inSwordId, CancellationToken inToken);
    static Task<OrganizationCheckNewApi> CheckNew(int inSwordId, CancellationToken inToken);
};

}
