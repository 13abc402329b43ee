/*
 * Fetches a term file over the network and checks the answer before parsing its body.
 * loadTermSource sets m_request, which handleError and onDownloadComplete read, so it has to run
 * first.
 */
#include "Scripts/Base/Localization/Sources/TermSourceImporterURL.h"

#include "Scripts/Base/Logger/MorvekException.h"

namespace Morvek {

Task<Shared<ITermSource>> TermSourceImporterURL::loadTermSource()
{
    m_request = WebTransfer::Get(parseURL(Parameters().resource_path));
    co_await m_request->Send();
    co_return onDownloadComplete();
}

void TermSourceImporterURL::handleError() const
{
    const int status = m_request->ResponseCode();
    // The status alone isn't enough: a 200 whose transfer didn't end in Success throws too.
    if (status != 200 || m_request->GetResult() != WebTransfer::Result::Success)
        throw RequestException(
            status,
            Format("ダウンロード失敗（{}）：{}\n{}", status, parseURL(Parameters().resource_path), m_request->Error()));
}

Shared<ITermSource> TermSourceImporterURL::onDownloadComplete() const
{
    handleError();
    return parse(AsText(m_request->Body()), CsvHeaderMode::NoHeader);
}

}
