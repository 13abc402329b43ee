#include "Scripts/Common/Localization/TermSourceImporterURL.h"

#include "Engine/Net/WebTransfer.h"
#include "Scripts/Common/System/MorvekException.h"

namespace Morvek {

Task<Shared<ITermSource>> TermSourceImporterURL::Load(TermSourceImportParameters inParameters)
{
    const Shared<WebTransfer> request = WebTransfer::Get(inParameters.resource_path);
    co_await request->Send();
    if (request->ResponseCode() != 200)
        throw RequestException(request->ResponseCode(),
                               Format("ダウンロード失敗（{}）：{}\n{}", request->ResponseCode(),
                                      inParameters.resource_path, request->Error()));
    inParameters.header_mode = CsvHeaderMode::NoHeader;
    co_return parse(AsText(request->Body()), inParameters);
}

}
