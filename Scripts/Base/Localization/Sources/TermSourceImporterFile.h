#pragma once

#include "Scripts/Base/Localization/Sources/TermSourceCsvImporterBase.h"

namespace Morvek {

// From a file on the device.
class TermSourceImporterFile final : public TermSourceCsvImporterBase {
protected:
    Task<Shared<ITermSource>> loadTermSource() override;
};

}
