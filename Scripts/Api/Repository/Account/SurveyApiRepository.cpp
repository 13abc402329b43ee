/*
 * Posts one number and nine texts as numbered survey fields, with touches blocked.
 */
#include "Scripts/Api/Repository/Account/SurveyApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"

namespace Morvek {

Task<> SurveyApiRepository::Collect(int inSurveyValue1, const std::array<std::string, 9>& inOthers,
                                    CancellationToken inToken)
{
    Form form {{"survey_value_1", inSurveyValue1}};
    // The number took survey_value_1, so index 0 becomes survey_value_2 and index 8
    // survey_value_10.
    for (size_t i = 0; i < inOthers.size(); ++i)
        form.Add(Format("survey_value_{}", i + 2), inOthers[i]);
    return PostLocked("/survey/collect", inToken, std::move(form));
}

}
