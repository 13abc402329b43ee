#include "Scripts/Battle/Result/Setters/ResultEvent.h"

#include "Scripts/Api/Repository/Records/SallyEventReturnApi.h"
#include "Scripts/Api/Repository/SallyApiRepository.h"

namespace Morvek {

Task<> ResultEvent::HomeSallyProcess(CancellationToken inToken)
{
    if (!m_arguments->Finish().is_finish) // otherwise the battle has ended the sortie already
        co_await SallyApiRepository::SallyEventReturn(inToken);
}

}
