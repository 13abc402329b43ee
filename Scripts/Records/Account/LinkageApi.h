/*
 * Describes the replies used to make a guest account and to take an account over to another
 * device. The structs only hold data, with fields named like the keys of the reply and listed
 * again in RECORD.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The numbers belong to the replies and leave out 4, so they must not be renumbered. A result left
// at its default reads as Success, which is 0.
enum class LinkageResult {
    Success = 0,
    Password = 1,
    AccountLockedDaily = 2,
    AccountLocked = 3,
    TimeExpired = 5,
    PcAlreadyLinked = 6,
    SameUserId = 7,
    NullName = 99, // set by the client: the account to take over has no name
};

// /sp/guest
struct SpGuestApi {
    // A number here, but text in LinkageGuestApi and LinkageTakeOverApi.
    int sp_id = 0;
    std::string passwd;

    RECORD(SpGuestApi, sp_id, passwd)
};

struct LinkageGuestApi {
    std::string sp_id;
    std::string passwd;

    RECORD(LinkageGuestApi, sp_id, passwd)
};

// /sp/takeovercode
struct LinkageTakeOverCodeApi {
    std::string cooperation_id;
    std::string cooperation_passwd;
    std::string now;
    std::string limit_at;

    RECORD(LinkageTakeOverCodeApi, cooperation_id, cooperation_passwd, now, limit_at)
};

// /sp/takeoverconf
struct LinkageTakeOverConfirmApi {
    LinkageResult coop_result {};
    bool is_auth = false;
    std::string src_name;
    int src_level = 0;
    std::string dst_name;
    int dst_level = 0;

    RECORD(LinkageTakeOverConfirmApi, coop_result, is_auth, src_name, src_level, dst_name, dst_level)
};

// /sp/takeover
struct LinkageTakeOverApi {
    LinkageResult coop_result {};
    bool is_auth = false;
    std::string sp_id;
    std::string passwd;

    RECORD(LinkageTakeOverApi, coop_result, is_auth, sp_id, passwd)
};

}
