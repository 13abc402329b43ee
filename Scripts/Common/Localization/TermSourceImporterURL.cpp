/*
 * Fetches a term file over HTTP, waits for the answer and parses its body as CSV.
 */
#include "Scripts/Common/Localization/TermSourceImporterURL.h"

#include "Engine/Net/WebTransfer.h"
#include "Scripts/Common/System/MorvekException.h"

namespace Morvek {

Task<Shared<ITermSource>> TermSourceImporterURL::loadTermSource()
{
    const std::string url = parseURL(Parameters().resource_path);
    const Shared<WebTransfer> request = WebTransfer::Get(url);
    co_await request->Send();
    // Checked before parsing, so that an error page is never read as terms. Other successes, such
    // as 204, are refused too.
    if (request->ResponseCode() != 200)
        throw RequestException(
            request->ResponseCode(),
            Format("ダウンロード失敗（{}）：{}\n{}", request->ResponseCode(), url, request->Error()));
    co_return parse(AsText(request->Body()), CsvHeaderMode::NoHeader);
}

}
