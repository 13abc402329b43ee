/*
 * Sends the requests for the record book and for the player's name, castle name and introduction.
 * Index stores the swords and means it receives, and the two name edits store the new name once
 * the reply is there. The checks, the introduction and the two calls for voices and new swords
 * store nothing here.
 */
#include "Scripts/Api/Repository/Castle/OrganizationApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/OrganizationApi.h"

namespace Morvek {

Task<OrganizationIndexApi> OrganizationApiRepository::Index(CancellationToken inToken)
{
    auto reply = co_await Post<OrganizationIndexApi>("/organization/index", inToken);
    // The sword part must be in the reply, as it is read without a test. It carries the means as
    // well as the swords, hence its two uses; BookMeans takes only the fields that its type has.
    BookMeans(*reply.sword);
    PlayerData::Current().SwordPartyData->UpdateData(*reply.sword);
    co_return reply;
}

Task<OrganizationCheckNameApi> OrganizationApiRepository::CheckName(std::string inUserName, CancellationToken inToken)
{
    // The name is moved into the form, since nothing here needs it afterwards.
    return Post<OrganizationCheckNameApi>("/organization/checkname", inToken, {{USER_NAME, std::move(inUserName)}});
}

Task<OrganizationEditNameApi> OrganizationApiRepository::EditName(std::string inUserName, CancellationToken inToken)
{
    // Copies the name into the form, unlike CheckName: it is needed again after the reply. Moving
    // it here would leave the player's name with whatever the move left behind.
    auto reply = co_await Post<OrganizationEditNameApi>("/organization/editname", inToken, {{USER_NAME, inUserName}});
    // If the request throws, this isn't reached and the old name stays.
    PlayerData::Current().UserName = std::move(inUserName);
    co_return reply;
}

Task<OrganizationCheckCastleNameApi> OrganizationApiRepository::CheckCastleName(std::string inCastleName,
                                                                                CancellationToken inToken)
{
    return Post<OrganizationCheckCastleNameApi>("/organization/checkcastlename", inToken,
                                                {{CASTLE_NAME, std::move(inCastleName)}});
}

Task<OrganizationEditCastleNameApi> OrganizationApiRepository::EditCastleName(std::string inCastleName,
                                                                              CancellationToken inToken)
{
    // Copied for the same reason as in EditName; the move comes only with the last use.
    auto reply = co_await Post<OrganizationEditCastleNameApi>("/organization/editcastlename", inToken,
                                                              {{CASTLE_NAME, inCastleName}});
    // Goes through a method, where EditName writes the field directly.
    PlayerData::Current().UpdateCastleName(std::move(inCastleName));
    co_return reply;
}

Task<OrganizationEditIntroductionApi> OrganizationApiRepository::EditIntroduction(std::string inIntroduction,
                                                                                  CancellationToken inToken)
{
    // The new text isn't put into the player's data here, so a caller that shows it must keep it.
    return Post<OrganizationEditIntroductionApi>("/organization/editintroduction", inToken,
                                                 {{INTRODUCTION, std::move(inIntroduction)}});
}

Task<OrganizationOpenVoiceApi> OrganizationApiRepository::OpenVoice(int inAnniversaryId, int inSwordId,
                                                                    CancellationToken inToken)
{
    return PostLocked<OrganizationOpenVoiceApi>("/organization/openvoice", inToken,
                                                {{"anniversary_id", inAnniversaryId}, {"sword_id", inSwordId}});
}

Task<OrganizationCheckNewApi> OrganizationApiRepository::CheckNew(int inSwordId, CancellationToken inToken)
{
    return PostLocked<OrganizationCheckNewApi>("/organization/checknew", inToken, {{"sword_id", inSwordId}});
}

}
