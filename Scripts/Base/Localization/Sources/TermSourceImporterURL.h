#pragma once

#include "Engine/Net/WebTransfer.h"
#include "Scripts/Base/Localization/Sources/TermSourceCsvImporterBase.h"

namespace Morvek {

// What it fetches has no header, whatever the parameters say. Another answer than 200 is a RequestException.
class TermSourceImporterURL : public TermSourceCsvImporterBase {
protected:
    Task<Shared<ITermSource>> loadTermSource() override;
    // The address to fetch for a resource path.
    virtual std::string parseURL(std::string inURL) const { return inURL; }
    // Throws unless a whole answer with the status 200 has come.
    virtual void handleError() const;
    virtual Shared<ITermSource> onDownloadComplete() const;

private:
    Shared<WebTransfer> m_request;
};

}
