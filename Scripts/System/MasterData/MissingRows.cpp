/*
 * Logs a failed search in a master table as a warning and hands the same text to ExceptionSender
 * as a client exception.
 */
#include "Engine/Core/Log.h"
#include "Scripts/MasterData/MasterTable.h"
#include "Scripts/System/Errors/ExceptionSender.h"

namespace Morvek {

static constexpr int NOT_FOUND_CODE = 3000;
// {0} is the table's path, {1} the calling method and {2} the detail.
static constexpr const char* FAILED_SEARCH_MASTER_DATA_MESSAGE_FORMAT =
    "{0}::{1}() において、マスタの検索に失敗しました。/ {2}";

void MasterTable::ReportMissing(std::string_view inDetail, const char* inCallerMemberName) const
{
    const std::string path = Format("Scripts/MasterData/MasterTable/{}Table", Name());
    const std::string message = Format(FAILED_SEARCH_MASTER_DATA_MESSAGE_FORMAT, path, inCallerMemberName, inDetail);
    Log::Warning(message);
    ExceptionSender::Throw(ClientException(NOT_FOUND_CODE, message));
}

}
