/*
 * Posts the progress of the guide with touches blocked. Nothing of the replies is read, so a
 * finished task says only that the request went through.
 */
#include "Scripts/Api/Repository/Account/GuideApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"

namespace Morvek {

Task<> GuideApiRepository::Update(int inEventId, int inSituation, int inGuideFlg, CancellationToken inToken)
{
    return PostLocked("/guide/update", inToken,
                      {{"event_id", inEventId}, {"situation", inSituation}, {"guide_flg", inGuideFlg}});
}

Task<> GuideApiRepository::Record(int inGuideNo, CancellationToken inToken)
{
    return PostLocked("/guide/record", inToken, {{"guide_no", inGuideNo}});
}

}
