#pragma once

#include "Scripts/Common/Localization/TermSourceCsvImporterBase.h"

namespace Morvek {

// What it fetches has no header, whatever the parameters say. Another answer than 200 is a RequestException.
class TermSourceImporterURL final : public TermSourceCsvImporterBase {
public:
    Task<Shared<ITermSource>> Load(TermSourceImportParameters inParameters) override;
};

}
